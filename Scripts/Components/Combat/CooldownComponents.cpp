#include "Scripts/Components/Combat/CooldownComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable CooldownComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&CooldownComponent::value>()};
    return rows;
}

}   // namespace Components
