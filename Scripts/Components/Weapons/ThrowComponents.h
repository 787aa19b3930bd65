// The throw of a grenade.
#pragma once

#include "Scripts/Components/Movement/DeviationCurvesCollection.h"
#include "engine/scene/SceneObject.h"
#include "framework/core/Component.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

namespace Components {

class ThrowPowerComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Power = 0;
};

class Direction2DComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override { SetDirection(direction); }
    void SetDirection(glm::vec2 newDirection);
    glm::vec2 DirectionNormalized{0};   // zero when the direction is too short

private:
    glm::vec2 direction{0};
};

// ---- the flight, from the hand of the hero to a point that goes along with the tower -----------------------

class MovingByGrenadeGlobalSystemTagComponent final : public BaseComponent {};   // as long as it lasts

class MovingStateInfoComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Start(const glm::vec3& from, SceneObject& target, int blocksCount);   // a taller tower takes longer
    glm::vec3 Advance(float seconds);                                          // gives where it is then
    bool IsOver() const { return currentTime >= duration; }

private:
    float defaultDuration = 0, addDurationPerBlock = 0.1f;   // seconds
    DeviationCurvesCollection movingCurvesCollection;

    glm::vec3 startPosition{0}, lastTargetPosition{0};
    Handle<SceneObject> target;   // when it is gone, its last place holds
    float currentTime = 0, duration = 0;
};

}   // namespace Components
