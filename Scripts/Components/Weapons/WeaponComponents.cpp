#include "Scripts/Components/Weapons/WeaponComponents.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable WeaponTagComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&WeaponTagComponent::WeaponId>()};
    return rows;
}

FieldTable RotationAngleLimitsComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&RotationAngleLimitsComponent::AngleLimits>()};
    return rows;
}

FieldTable AOERadiusComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&AOERadiusComponent::radius>()};
    return rows;
}

FieldTable RadiusComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&RadiusComponent::Radius>()};
    return rows;
}

FieldTable ColliderAbilityHolderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ColliderAbilityHolderComponent::passiveAbility>()};
    return rows;
}

FieldTable DamageMultiplierComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&DamageMultiplierComponent::multiplier>()};
    return rows;
}

}   // namespace Components
