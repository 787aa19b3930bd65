// Drives what touches the colliders of its object along their surface, like a conveyor belt.
#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/scene/Layers.h"

namespace engine {

class SurfaceEffector final : public BehaviourOf<SurfaceEffector> {
public:
    static foundation::FieldTable Fields();

    LayerMask mask;   // the layers that it drives
    float speed = 0;
    float forceScale = 1;   // share of the missing speed that one step may make up, as far as friction holds
};

}   // namespace engine
