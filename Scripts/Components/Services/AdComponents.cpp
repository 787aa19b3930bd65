/*
 * Exposes the placement's private identifier as the component's one field.
 */
#include "Scripts/Components/Services/AdComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable RewardPlacementComponent::Fields() { return foundation::TableOf<&RewardPlacementComponent::id>(); }

}   // namespace Components
