#include "Scripts/Components/Abilities/AbilityComponents.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable AdditionalAbilityIndexComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&AdditionalAbilityIndexComponent::additionalAbilityIdentifiers>()};
    return rows;
}

void AdditionalAbilityIndexComponent::Init() {
    AdditionalIndeces.insert(AdditionalIndeces.end(), additionalAbilityIdentifiers.begin(),
                             additionalAbilityIdentifiers.end());
}

FieldTable AbilityProjectileHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&AbilityProjectileHolderComponent::Projectile>()};
    return rows;
}

FieldTable ActiveAbilityHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ActiveAbilityHolderComponent::abilities>()};
    return rows;
}

void ActiveAbilityHolderComponent::Init() {
    for (const auto& ability : abilities) ActiveAbilitiesIndexes.push_back(ability->ContainerIndex());
}

}   // namespace Components
