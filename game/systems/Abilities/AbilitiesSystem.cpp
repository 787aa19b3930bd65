/*
 * Passes a request for an ability by index on to the ability entity found in the holder, as an
 * ExecuteAbilityCommand. An unknown index only logs a warning.
 */
#include "game/systems/Abilities/AbilitiesSystem.h"

#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void AbilitiesSystem::CommandReact(const ExecuteAbilityByIDCommand& command) {
    if (Entity* const ability = abilitiesHolderComponent->IndexToAbility.Find(command.AbilityIndex))
        ability->Command(
            ExecuteAbilityCommand{command.Target, command.Owner, command.Enable, command.IgnorePredicates});
    else
        VOSKDebug::LogWarning(Owner->ID + " doesnt have ability with index " + std::to_string(command.AbilityIndex));
}

}   // namespace Systems
