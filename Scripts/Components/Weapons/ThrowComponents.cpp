/*
 * Describes a throw by its power and its direction, whose unit vector is recomputed whenever the
 * direction is set.
 */
#include "Scripts/Components/Weapons/ThrowComponents.h"

#include "foundation/Fields.h"

#include <glm/geometric.hpp>

namespace Components {

FieldTable ThrowPowerComponent::Fields() { return foundation::TableOf<&ThrowPowerComponent::Power>(); }

FieldTable Direction2DComponent::Fields() { return foundation::TableOf<&Direction2DComponent::direction>(); }

void Direction2DComponent::SetDirection(glm::vec2 newDirection) {
    direction = newDirection;
    const float length = glm::length(direction);
    // (3, 4) has length 5 and gives (0.6, 0.8); a near-zero vector gives zero instead of a
    // division by almost nothing.
    DirectionNormalized = length > 1e-5f ? direction / length : glm::vec2(0);
}

}   // namespace Components
