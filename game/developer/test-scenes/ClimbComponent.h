#pragma once

#include "engine/physics/Collider.h"
#include "engine/physics/SurfaceEffector.h"
#include "game/developer/Names.h"

namespace Developer {

// Wraps a capsule in a slightly larger one whose surface moves, and so carries bodies of the same layer over it.
class ClimbComponent final : public BehaviourOf<ClimbComponent> {
public:
    void EffectorState(bool isNeeded) { _isClimbNeed = isNeeded; }
    void Init(Collider& collider);   // does nothing unless climbing is needed
    void ReverseSurfaceEffector(bool isReverse);

private:
    static constexpr float _defaultEffectorSpeed = -10, _reverseEffectorSpeed = 20;

    Handle<SurfaceEffector> effector;
    bool _isClimbNeed = false;
};

}   // namespace Developer
