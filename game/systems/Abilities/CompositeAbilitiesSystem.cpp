/*
 * Passes each command on to the abilities held in its AbilitiesHolderComponent: Execute reaches
 * every part, while a passive command reaches only the tagged ones, as an ordinary execute command
 * without a target.
 */
#include "game/systems/Abilities/CompositeAbilitiesSystem.h"

#include "Scripts/Components/Abilities/AbilityComponents.h"

namespace Systems {

void CompositeAbilitiesSystem::Execute(Entity* owner, Entity* target, bool enable) {
    abilitiesHolder->ForEachAbility([&](Entity& ability) { ExecuteOn(ability, {target, owner, enable}); });
}

void CompositeAbilitiesSystem::CommandReact(const ExecutePassiveAbilityCommand& command) {
    abilitiesHolder->ForEachAbility([&](Entity& ability) {
        if (ability.ContainsMask<PassiveAbilityTag>()) ExecuteOn(ability, {nullptr, command.Owner, command.Enabled});
    });
}

// The owner is set before each command, so parts name the composite's own owner, or the composite
// itself without an AbilityOwnerComponent.
void CompositeAbilitiesSystem::ExecuteOn(Entity& ability, const ExecuteAbilityCommand& command) {
    const auto* const owner = Owner->GetComponent<AbilityOwnerComponent>();
    ability.GetOrAddComponent<AbilityOwnerComponent>().AbilityOwner = owner ? owner->AbilityOwner : Owner;
    ability.Command(command);
}

}   // namespace Systems
