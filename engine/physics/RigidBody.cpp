/*
 * Keeps velocity, force and mass as plain values that the simulation reads before a step and
 * updates after it. The setters never touch Box2D, so what they change reaches it with the next
 * step.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <cmath>

namespace engine {

foundation::FieldTable RigidBody::Fields() {
    return foundation::TableOf<foundation::Renamed<&RigidBody::isKinematic, "kinematic">,
                               foundation::Renamed<&RigidBody::hasFixedRotation, "fixedRotation">,
                               foundation::Within<&RigidBody::mass, 0.0001, 1000000>,
                               foundation::Within<&RigidBody::gravityScale, -1000, 1000>,
                               foundation::AtLeast<&RigidBody::drag, 0>>();
}

void RigidBody::OnEnabled() { Physics::Current().Add(*this); }

void RigidBody::OnDisabled() {
    Physics::Current().Remove(*this);
    // Forces that no step has used yet are dropped here; the velocity is kept for the next
    // enabling.
    force = {0, 0};
}

glm::vec2 RigidBody::Position() const { return GetTransform().Position(); }

void RigidBody::SetPosition(const glm::vec2& position) {
    // Physics is flat, so the object keeps its own z.
    if (IsFinite(position, "position")) GetTransform().SetPosition({position, GetTransform().Position().z});
}

void RigidBody::SetVelocity(const glm::vec2& newVelocity) {
    if (IsFinite(newVelocity, "velocity")) velocity = newVelocity;
}

void RigidBody::AddForce(const glm::vec2& newForce) {
    // Forces add up until the simulation hands over the sum and clears it.
    if (!isKinematic && IsFinite(newForce, "force")) force += newForce;
}

void RigidBody::AddImpulse(const glm::vec2& impulse) {
    // An impulse of 6 on a mass of 2 adds 3 to the velocity at once. Going through SetVelocity
    // refuses a result that is not finite.
    if (!isKinematic) SetVelocity(velocity + impulse / mass);
}

// Box2D asserts on infinite and NaN values.
bool RigidBody::IsFinite(const glm::vec2& value, std::string_view what) const {
    const bool isFinite = std::isfinite(value.x) && std::isfinite(value.y);
    if (!isFinite)
        foundation::Log::Error("keeps its " + std::string(what) + ": the new one is not finite", Object().NameInLog());
    return isFinite;
}

}   // namespace engine
