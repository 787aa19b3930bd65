#pragma once

#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Rotates its object at a constant speed.
class RotatorMonoComponent final : public BehaviourOf<RotatorMonoComponent> {
public:
    static FieldTable Fields();
    void OnFrame() override;
    void Rotate(float degrees);

private:
    float speed = 0;   // degrees per second
};

}   // namespace Components
