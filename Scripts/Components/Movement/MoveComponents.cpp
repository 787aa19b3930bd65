/*
 * Gives the field tables of two movement components; the base speed is listed with a lower bound
 * of 0.
 */
#include "Scripts/Components/Movement/MoveComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable MoveSpeedComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&MoveSpeedComponent::baseValue, 0>>();
}

FieldTable MoveDirectionComponent::Fields() { return foundation::TableOf<&MoveDirectionComponent::direction>(); }

}   // namespace Components
