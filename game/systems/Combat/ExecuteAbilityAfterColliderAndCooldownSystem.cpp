/*
 * Chains two reactions through the cooldown tag: a ground contact adds it, and its removal
 * executes the ability.
 */
#include "game/systems/Combat/ExecuteAbilityAfterColliderAndCooldownSystem.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/GameFlow/Views/RoadMonoComponent.h"
#include "game/systems/Combat/Cooldowns.h"

namespace Systems {

void ExecuteAbilityAfterColliderAndCooldownSystem::CommandReact(const Collision2dCommand& command) {
    const auto& other = command.Collision.other;
    // Contacts during a running cooldown are ignored: StartCooldown would reset the time, and a
    // bouncing entity would keep delaying its ability.
    if (other && other->Object().Get<GroundTagMonoComponent>() && !Owner->ContainsMask<OnCooldownTagComponent>())
        StartCooldown(*Owner, cooldown->Value());
}

void ExecuteAbilityAfterColliderAndCooldownSystem::CommandReact(
    const RemoveComponentReactLocalCommand<OnCooldownTagComponent>&) {
    Owner->Command(ExecuteAbilityCommand{.Enabled = true});
}

}   // namespace Systems
