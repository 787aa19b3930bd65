/*
 * Lists the data fields of the ability components and, in Init, turns identifiers and container
 * references into the plain numbers by which abilities are looked up.
 */
#include "Scripts/Components/Abilities/AbilityComponents.h"

#include "foundation/Fields.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Components {

// Goes up one step only, to the direct owner. An entity with no living owner, or with a
// RunhostTransformComponent, is returned itself, so there is always a result.
const Entity& EntityOnField(const Entity& entity) {
    const auto* const ability = entity.GetComponent<AbilityOwnerComponent>();
    const Entity* const owner = ability ? ability->AbilityOwner.Get() : nullptr;
    return owner && !entity.ContainsMask<RunhostTransformComponent>() ? *owner : entity;
}

FieldTable AdditionalAbilityIndexComponent::Fields() {
    return foundation::TableOf<&AdditionalAbilityIndexComponent::additionalAbilityIdentifiers>();
}

// Appends to AdditionalIndeces, which is empty until now; a holder must register these numbers
// after this has run.
void AdditionalAbilityIndexComponent::Init() {
    AdditionalIndeces.insert(AdditionalIndeces.end(), additionalAbilityIdentifiers.begin(),
                             additionalAbilityIdentifiers.end());
}

FieldTable AbilityProjectileHolderComponent::Fields() {
    return foundation::TableOf<&AbilityProjectileHolderComponent::Projectile>();
}

// The error names the entity, so that the faulty data can be found.
const ActorContainer& AbilityProjectileHolderComponent::Container() const {
    if (!Projectile)
        throw foundation::DataError(Owner->NameInLog() +
                                    " needs a container with AbilityProjectileHolderComponent.Projectile");
    return *Projectile;
}

FieldTable ActiveAbilityHolderComponent::Fields() {
    return foundation::TableOf<&ActiveAbilityHolderComponent::abilities>();
}

// Keeps the order of the list, one index for each entry.
void ActiveAbilityHolderComponent::Init() {
    for (const auto& ability : abilities) ActiveAbilitiesIndexes.push_back(ability->ContainerIndex());
}

FieldTable ColliderAbilityHolderComponent::Fields() {
    return foundation::TableOf<&ColliderAbilityHolderComponent::passiveAbility>();
}

}   // namespace Components
