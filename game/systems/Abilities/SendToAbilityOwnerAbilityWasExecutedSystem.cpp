/*
 * Passes the command on unchanged to the ability's owner, and drops it when there is none.
 */
#include "game/systems/Abilities/SendToAbilityOwnerAbilityWasExecutedSystem.h"

namespace Systems {

void SendToAbilityOwnerAbilityWasExecutedSystem::CommandReact(const AbilityWasExecutedCommand& command) {
    if (Entity* const owner = abilityOwner->AbilityOwner.Get()) owner->Command(command);
}

}   // namespace Systems
