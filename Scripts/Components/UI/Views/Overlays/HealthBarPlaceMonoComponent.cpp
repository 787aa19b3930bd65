/*
 * Makes the size of a unit's health bar, 1 by default, a data field of its view.
 */
#include "Scripts/Components/UI/Views/Overlays/HealthBarPlaceMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable HealthBarPlaceMonoComponent::Fields() {
    return foundation::TableOf<&HealthBarPlaceMonoComponent::HpBarScale>();
}

}   // namespace Components
