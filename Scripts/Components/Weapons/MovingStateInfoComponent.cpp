/*
 * Computes a flight along curves towards a target that may move. Start fixes the origin and the
 * duration, and each Advance adds time and returns the next position.
 */
#include "Scripts/Components/Weapons/MovingStateInfoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable MovingStateInfoComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&MovingStateInfoComponent::defaultDuration, 0>,
                               foundation::AtLeast<&MovingStateInfoComponent::addDurationPerBlock, 0>,
                               &MovingStateInfoComponent::movingCurvesCollection>();
}

void MovingStateInfoComponent::Start(const glm::vec3& from, SceneObject& to, int blocksCount) {
    startPosition = from;
    target = &to;
    // Read at once, so that there is an end point even if the target is gone before the first
    // Advance.
    lastTargetPosition = to.GetTransform().Position();
    currentTime = 0;
    // With the initial values, 5 blocks give 0 + 0.1 * 5 = 0.5 seconds.
    duration = defaultDuration + addDurationPerBlock * static_cast<float>(blocksCount);
}

glm::vec3 MovingStateInfoComponent::Advance(float seconds) {
    currentTime += seconds;
    if (target) lastTargetPosition = target->GetTransform().Position();
    // A flight without duration is complete at once, which also avoids a division by zero.
    const float progress = duration > 0 ? currentTime / duration : 1;
    return movingCurvesCollection.GetValueByCurves(progress, startPosition, lastTargetPosition);
}

}   // namespace Components
