/*
 * Turns each execute command into a world command that spawns the effect. The command's content is
 * not read, so switching off shows it too.
 */
#include "game/systems/Abilities/SimpleAbilityFXSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

void SimpleAbilityFXSystem::CommandReact(const ExecuteAbilityCommand&) {
    EntityManager::Default().Command(SpawnFXToCoordCommand{fx->FxId, GetPosition(EntityOnField(*Owner))});
}

}   // namespace Systems
