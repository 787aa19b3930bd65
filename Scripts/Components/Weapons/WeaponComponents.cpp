#include "Scripts/Components/Weapons/WeaponComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable WeaponTagComponent::Fields() { return foundation::TableOf<&WeaponTagComponent::WeaponId>(); }

FieldTable RotationAngleLimitsComponent::Fields() {
    return foundation::TableOf<&RotationAngleLimitsComponent::AngleLimits>();
}

}   // namespace Components
