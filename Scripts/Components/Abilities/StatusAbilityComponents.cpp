/*
 * Describes the settings of abilities that modify a counter of their target; a derived class names
 * the counter through StatusIdentifier.
 */
#include "Scripts/Components/Abilities/StatusAbilityComponents.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable StatusAbilityConfigComponent::Fields() {
    return foundation::TableOf<&StatusAbilityConfigComponent::FloatModifier,
                               foundation::AtLeast<&StatusAbilityConfigComponent::TimeOfSlowDown, 0>>();
}

// BaseFields brings in the modifier and the duration from the base class; without it this table
// would hold only Delay and IsUnique.
FieldTable SlowDownConfigComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&SlowDownConfigComponent::Delay, 0>,
                               &SlowDownConfigComponent::IsUnique,
                               foundation::BaseFields<SlowDownConfigComponent, StatusAbilityConfigComponent>>();
}

std::int32_t SlowDownConfigComponent::StatusIdentifier() const { return Identifiers::MoveSpeed; }

}   // namespace Components
