#include "Scripts/Components/Combat/HealthComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable HealthComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&HealthComponent::baseValue>()};
    return rows;
}

}   // namespace Components
