#pragma once

#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// When the column sinks, the picture of a block follows it by falling, and lands with the squash that is set up on the
// same object. The block itself is in its new place at once.
class LandingMonoComponent final : public BehaviourOf<LandingMonoComponent> {
public:
    void OnStart() override;
    void OnLateFrame() override;
    int ExecutionOrder() const override { return 100; }   // after the column was laid out

private:
    float Ground() const;   // the world y at which the picture rests

    glm::vec3 place{0};
    float ground = 0;
    float height = 0, speed = 0;   // the height above the ground, and the falling speed
};

}   // namespace Components
