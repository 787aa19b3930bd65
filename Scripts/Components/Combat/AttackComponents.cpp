/*
 * Lists the data fields of the components that hold attack values: damage, speed, durations, range
 * and radii. Apart from SimpleDamageComponent, each table has a single number with a lower limit
 * of 0, and 0 itself is allowed.
 */
#include "Scripts/Components/Combat/AttackComponents.h"

#include "foundation/PackedFields.h"

namespace Components {

FieldTable DamageComponent::Fields() { return foundation::TableOf<foundation::AtLeast<&DamageComponent::value, 0>>(); }

FieldTable AttackSpeedComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&AttackSpeedComponent::attackSpeed, 0>>();
}

FieldTable AttackDurationComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&AttackDurationComponent::value, 0>>();
}

FieldTable TimeBetweenAttackComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&TimeBetweenAttackComponent::value, 0>>();
}

FieldTable AttackRangeComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&AttackRangeComponent::value, 0>>();
}

// Renamed ties the lower-case members to the names "Value", "Id" and "SubId" in the data, so a
// member can be renamed without touching the data. No lower limit is set here.
FieldTable SimpleDamageComponent::Fields() {
    return foundation::TableOf<&SimpleDamageComponent::Dmg, &SimpleDamageComponent::DmgType,
                               foundation::Renamed<&SimpleDamageComponent::value, "Value">,
                               foundation::Renamed<&SimpleDamageComponent::id, "Id">,
                               foundation::Renamed<&SimpleDamageComponent::subId, "SubId">>();
}

FieldTable AOERadiusComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&AOERadiusComponent::radius, 0>>();
}

FieldTable RadiusComponent::Fields() {
    // The inner 0 is the lower limit, the outer 0 the key of the field.
    return foundation::TableOf<foundation::Keyed<foundation::AtLeast<&RadiusComponent::Radius, 0>, 0>>();
}

}   // namespace Components
