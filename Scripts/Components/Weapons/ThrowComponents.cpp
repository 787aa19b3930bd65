#include "Scripts/Components/Weapons/ThrowComponents.h"

#include "foundation/Fields.h"

#include <glm/geometric.hpp>

namespace Components {

FieldTable ThrowPowerComponent::Fields() { return foundation::TableOf<&ThrowPowerComponent::Power>(); }

FieldTable Direction2DComponent::Fields() { return foundation::TableOf<&Direction2DComponent::direction>(); }

void Direction2DComponent::SetDirection(glm::vec2 newDirection) {
    direction = newDirection;
    const float length = glm::length(direction);
    DirectionNormalized = length > 1e-5f ? direction / length : glm::vec2(0);
}

FieldTable MovingStateInfoComponent::Fields() {
    return foundation::TableOf<&MovingStateInfoComponent::defaultDuration,
                               &MovingStateInfoComponent::addDurationPerBlock,
                               &MovingStateInfoComponent::movingCurvesCollection>();
}

void MovingStateInfoComponent::Start(const glm::vec3& from, SceneObject& to, int blocksCount) {
    startPosition = from;
    target = &to;
    lastTargetPosition = to.GetTransform().Position();
    currentTime = 0;
    duration = defaultDuration + addDurationPerBlock * static_cast<float>(blocksCount);
}

glm::vec3 MovingStateInfoComponent::Advance(float seconds) {
    currentTime += seconds;
    if (target) lastTargetPosition = target->GetTransform().Position();
    const float progress = duration > 0 ? currentTime / duration : 1;
    return movingCurvesCollection.GetValueByCurves(progress, startPosition, lastTargetPosition);
}

}   // namespace Components
