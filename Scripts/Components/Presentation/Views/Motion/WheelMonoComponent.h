#pragma once

#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// A wheel that WheelAnimationSystem turns.
class WheelMonoComponent final : public BehaviourOf<WheelMonoComponent> {
public:
    static FieldTable Fields();
    float Radius() const { return radius; }
    void RotateWheel(float degrees);
    void UpdateWheel();   // takes the radius from the renderer's bounds

private:
    float radius = 0.5f;
};

}   // namespace Components
