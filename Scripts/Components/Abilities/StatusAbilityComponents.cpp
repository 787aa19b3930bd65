#include "Scripts/Components/Abilities/StatusAbilityComponents.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable StatusAbilityConfigComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&StatusAbilityConfigComponent::FloatModifier>(),
                                        Field<&StatusAbilityConfigComponent::TimeOfSlowDown>()};
    return rows;
}

FieldTable SlowDownConfigComponent::Fields() {
    static constexpr FieldRow rows[] = {
        Field<&SlowDownConfigComponent::Delay>(), Field<&SlowDownConfigComponent::IsUnique>(),
        foundation::BaseFields<SlowDownConfigComponent, StatusAbilityConfigComponent>()};
    return rows;
}

std::int32_t SlowDownConfigComponent::StatusIdentifier() const { return Identifiers::MoveSpeed; }

}   // namespace Components
