#include "Scripts/Components/Weapons/WeaponComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable WeaponTagComponent::Fields() { return foundation::TableOf<&WeaponTagComponent::WeaponId>(); }

FieldTable RotationAngleLimitsComponent::Fields() {
    return foundation::TableOf<&RotationAngleLimitsComponent::AngleLimits>();
}

FieldTable AOERadiusComponent::Fields() { return foundation::TableOf<&AOERadiusComponent::radius>(); }

FieldTable RadiusComponent::Fields() { return foundation::TableOf<&RadiusComponent::Radius>(); }

FieldTable ColliderAbilityHolderComponent::Fields() {
    return foundation::TableOf<&ColliderAbilityHolderComponent::passiveAbility>();
}

FieldTable DamageMultiplierComponent::Fields() { return foundation::TableOf<&DamageMultiplierComponent::multiplier>(); }

}   // namespace Components
