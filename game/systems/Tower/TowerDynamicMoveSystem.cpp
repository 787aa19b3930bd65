/*
 * Finds the tower's rigid body, passes each velocity on to it and lets go of it on reset; without
 * a body Roll does nothing.
 */
#include "game/systems/Tower/TowerDynamicMoveSystem.h"

#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void TowerDynamicMoveSystem::InitAfterView() { body = Actor ? Actor->TryGetComponent<RigidBody>() : nullptr; }

void TowerDynamicMoveSystem::Reset() {
    BaseTowerMoveSystem::Reset();
    body = {};
}

void TowerDynamicMoveSystem::Roll(glm::vec2 velocity) {
    if (body) body->SetVelocity(velocity);
}

}   // namespace Systems
