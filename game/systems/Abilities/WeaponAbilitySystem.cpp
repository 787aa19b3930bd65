/*
 * Brings a weapon's abilities up and routes execute commands to them by type index. Loading comes
 * first, in InitSystem, then InitAbilities, and only then is the weapon told that they are ready.
 */
#include "game/systems/Abilities/WeaponAbilitySystem.h"

#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Systems {

void WeaponAbilitySystem::AfterEntityInit() {
    abilities->InitAbilities();
    Owner->Command(AbilitiesReadyCommand{});
}

void WeaponAbilitySystem::CommandReact(const ExecuteAbilityByTypeCommand& command) {
    Entity* const ability = abilities->TypeIndexToAbility.Find(command.TypeIndex);
    // An unknown type ends here, so neither weapon nor carrier is told.
    if (!ability)
        return VOSKDebug::LogWarning(Owner->ID + " doesnt have ability with type " + std::to_string(command.TypeIndex));

    ability->Command(ExecuteAbilityCommand{command.Target, command.Owner, command.Enable, command.IgnorePredicates});
    Owner->Command(AfterCommand<ExecuteAbilityByTypeCommand>{command});
    const auto* const carrier = Owner->GetComponent<WeaponOwnerComponent>();
    // A weapon without a carrier still executes its abilities.
    if (Entity* const owner = carrier ? carrier->WeaponOwner.Get() : nullptr)
        owner->Command(WeaponExecutedAbilityCommand{command.TypeIndex});
}

}   // namespace Systems
