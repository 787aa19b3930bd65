/*
 * Registers base health as a data field, at least 0, together with an empty saved record.
 */
#include "Scripts/Components/Combat/HealthComponent.h"

#include "foundation/SavedFields.h"

namespace Components {

FieldTable HealthComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&HealthComponent::baseValue, 0>, foundation::EmptySavedRecord>();
}

}   // namespace Components
