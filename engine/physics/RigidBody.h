// Moves its object, and with it all colliders there and below, by velocity, forces and gravity.
#pragma once

#include "engine/scene/Behaviour.h"

#include <glm/vec2.hpp>

class b2Body;

namespace engine {

class RigidBody final : public BehaviourOf<RigidBody> {
public:
    const glm::vec2& Velocity() const { return velocity; }
    void SetVelocity(const glm::vec2& newVelocity);
    glm::vec2 Position() const;   // the transform's
    void SetPosition(const glm::vec2& position);
    float Mass() const { return mass; }

    // A kinematic body goes on at its velocity, whatever pushes it.
    bool IsKinematic() const { return isKinematic; }
    void SetKinematic(bool kinematic) { isKinematic = kinematic; }

    // Forces and impulses act at the body's centre.
    void AddForce(const glm::vec2& newForce);   // throughout the next step
    void AddImpulse(const glm::vec2& impulse);

    void OnEnabled() override;
    void OnDisabled() override;
    static foundation::FieldTable Fields();

private:
    friend class Simulation;
    bool IsFinite(const glm::vec2& value, std::string_view what) const;   // logs an error if not

    bool isKinematic = false, hasFixedRotation = false;
    float mass = 1, gravityScale = 1, drag = 0;
    glm::vec2 velocity{0}, force{0};

    b2Body* body = nullptr;      // created only for a dynamic body or one with a solid collider
    glm::vec2 lastPosition{0};   // position and angle at the start of the last step
    float lastAngle = 0;
};

}   // namespace engine
