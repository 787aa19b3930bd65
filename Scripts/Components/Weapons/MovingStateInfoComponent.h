#pragma once

#include "Scripts/Components/Movement/DeviationCurvesCollection.h"
#include "engine/scene/SceneObject.h"
#include "framework/core/Component.h"

#include <glm/vec3.hpp>

namespace Components {

/// [Projectiles, Movement] The flight of a grenade along curves, from the hero's hand to a point that moves with the
/// tower.
class MovingStateInfoComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Start(const glm::vec3& from, SceneObject& target, int blocksCount);   // a taller tower takes longer
    glm::vec3 Advance(float seconds);                                          // returns the new position
    bool IsOver() const { return currentTime >= duration; }

private:
    float defaultDuration = 0, addDurationPerBlock = 0.1f;   // seconds
    DeviationCurvesCollection movingCurvesCollection;

    glm::vec3 startPosition{0}, lastTargetPosition{0};
    Handle<SceneObject> target;   // if it is destroyed, lastTargetPosition is used
    float currentTime = 0, duration = 0;
};

}   // namespace Components
