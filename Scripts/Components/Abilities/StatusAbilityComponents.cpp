#include "Scripts/Components/Abilities/StatusAbilityComponents.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable StatusAbilityConfigComponent::Fields() {
    return foundation::TableOf<&StatusAbilityConfigComponent::FloatModifier,
                               &StatusAbilityConfigComponent::TimeOfSlowDown>();
}

FieldTable SlowDownConfigComponent::Fields() {
    return foundation::TableOf<&SlowDownConfigComponent::Delay, &SlowDownConfigComponent::IsUnique,
                               foundation::BaseFields<SlowDownConfigComponent, StatusAbilityConfigComponent>>();
}

std::int32_t SlowDownConfigComponent::StatusIdentifier() const { return Identifiers::MoveSpeed; }

}   // namespace Components
