#include "Scripts/Components/Movement/MoveComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable MoveSpeedComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&MoveSpeedComponent::baseValue>()};
    return rows;
}

FieldTable MoveDirectionComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&MoveDirectionComponent::direction>()};
    return rows;
}

}   // namespace Components
