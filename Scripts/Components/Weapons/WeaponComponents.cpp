/*
 * Lists the data fields of three weapon components, one field each; a member added to one of them
 * joins its table only when named here.
 */
#include "Scripts/Components/Weapons/WeaponComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable WeaponComponent::Fields() { return foundation::TableOf<&WeaponComponent::Weapon>(); }

FieldTable WeaponTagComponent::Fields() { return foundation::TableOf<&WeaponTagComponent::WeaponId>(); }

FieldTable RotationAngleLimitsComponent::Fields() {
    return foundation::TableOf<&RotationAngleLimitsComponent::AngleLimits>();
}

}   // namespace Components
