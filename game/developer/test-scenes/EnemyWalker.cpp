/*
 * Drives a rigid body left up to SpeedLimit, choosing in each Move between a braking impulse and a
 * steady force. OnCreated must come first, because it sets the body.
 */
#include "game/developer/test-scenes/EnemyWalker.h"

#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <cmath>

namespace Developer {

FieldTable EnemyWalker::Fields() {
    return foundation::TableOf<&EnemyWalker::SpeedLimit, &EnemyWalker::Dir, &EnemyWalker::ForceStat>();
}

void EnemyWalker::OnCreated() { body = &Object().GetOrAdd<RigidBody>(); }

glm::vec2 EnemyWalker::Move() {
    const glm::vec2 velocity = GetVelocity();
    // With SpeedLimit 3, a velocity.x of -5 gives 2 and brakes; -1 gives -2, a lack of 2.
    const float overflow = -velocity.x - std::abs(SpeedLimit);
    if (overflow > 0) {
        AddForce({overflow * ForceStat, 0}, ForceMode::Impulse);
    } else {
        const float lack = std::min(-overflow, 100.0f);
        // The multiplication by mass below makes heavy and light bodies accelerate alike.
        const glm::vec2 acceleration{Dir * ForceStat - 0.5f * lack * lack, 0.25f * SpeedLimit * ForceStat};
        AddForce(acceleration * body->Mass(), ForceMode::Force);
    }
    return velocity;
}

void EnemyWalker::AddForce(glm::vec2 force, ForceMode mode) {
    if (mode == ForceMode::Impulse)
        body->AddImpulse(force);
    else
        body->AddForce(force);
}

}   // namespace Developer
