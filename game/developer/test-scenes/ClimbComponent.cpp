/*
 * Adds a larger capsule and a surface effector to the collider's object, provided that
 * EffectorState(true) was called before Init.
 */
#include "game/developer/test-scenes/ClimbComponent.h"

#include "engine/scene/SceneObject.h"

namespace Developer {

void ClimbComponent::Init(Collider& collider) {
    if (!_isClimbNeed) return;
    const auto* const inner = dynamic_cast<const CapsuleCollider*>(&collider);
    if (!inner) return Log::Error("climbing needs a CapsuleCollider", Object().NameInLog());

    auto& outer = collider.Object().Add<CapsuleCollider>();
    outer.isLying = inner->isLying;
    // A size of 1 by 2 becomes 1.1 by 2.2.
    outer.size = inner->size * 1.1f;
    outer.offset = inner->offset;
    outer.usesEffector = true;
    outer.Changed();

    effector = &collider.Object().Add<SurfaceEffector>();
    // The mask has one bit for each layer, so layer 3 gives 8.
    effector->mask.bits = 1u << Object().Layer();
    effector->speed = _defaultEffectorSpeed;
    effector->forceScale = 0.1f;
}

void ClimbComponent::ReverseSurfaceEffector(bool isReverse) {
    // Until Init has succeeded there is no effector, and the call does nothing.
    if (effector) effector->speed = isReverse ? _reverseEffectorSpeed : _defaultEffectorSpeed;
}

}   // namespace Developer
