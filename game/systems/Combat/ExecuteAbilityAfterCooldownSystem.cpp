/*
 * Links initialisation to the ability through the cooldown tag, whose removal is the signal to
 * execute.
 */
#include "game/systems/Combat/ExecuteAbilityAfterCooldownSystem.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/GameFlow/Views/RoadMonoComponent.h"
#include "game/systems/Combat/Cooldowns.h"

namespace Systems {

void ExecuteAbilityAfterCooldownSystem::InitSystem() { StartCooldown(*Owner, cooldown->Value()); }

// Nothing here starts the cooldown again, but one started by other code on this entity would
// execute the ability again when it ends.
void ExecuteAbilityAfterCooldownSystem::CommandReact(const RemoveComponentReactLocalCommand<OnCooldownTagComponent>&) {
    Owner->Command(ExecuteAbilityCommand{.Enabled = true});
}

}   // namespace Systems
