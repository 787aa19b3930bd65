#include "Scripts/Components/Combat/HealthComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable HealthComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&HealthComponent::baseValue, 0>>();
}

}   // namespace Components
