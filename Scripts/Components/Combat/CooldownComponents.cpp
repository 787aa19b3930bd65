/*
 * Registers a cooldown's length as a data field with a lower bound of zero.
 */
#include "Scripts/Components/Combat/CooldownComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable CooldownComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&CooldownComponent::value, 0>>();
}

}   // namespace Components
