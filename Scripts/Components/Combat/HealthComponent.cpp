#include "Scripts/Components/Combat/HealthComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable HealthComponent::Fields() { return foundation::TableOf<&HealthComponent::baseValue>(); }

}   // namespace Components
