// The space that an object takes up. Triggers report contacts, solid colliders push one another as well.
//
// A collider moves, turns and grows with its transform. It belongs to the body on its object or on the nearest one
// above, and stands still without any. Its own object's layer decides what it collides with.
#pragma once

#include "engine/physics/Shape.h"
#include "engine/scene/Behaviour.h"

class b2Fixture;

namespace engine {

class RigidBody;

class Collider : public Behaviour {
public:
    // Shape and bounds follow the current transform.
    const Shape& WorldShape() const;
    const Bounds& WorldBounds() const { return WorldShape().bounds; }
    RigidBody* Body() const;
    std::uint32_t Number() const { return number; }   // a serial number, renewed each time the collider is enabled

    void OnEnabled() override;
    void OnDisabled() override;
    static foundation::FieldTable Fields();   // for the tables of derived types

    bool isTrigger = false;
    bool usesEffector = false;   // the SurfaceEffector on its object drives what touches it
    float friction = 0.4f, bounce = 0;
    glm::vec2 offset{0};
    void Changed() { seenVersion = -1; }   // to be called after a change of its size or offset

protected:
    // From the collider's own plane to the world's.
    struct Plane {
        glm::vec2 origin, right, up;
        glm::vec2 ToWorld(const glm::vec2& point) const { return origin + right * point.x + up * point.y; }
    };
    virtual Shape MakeShape(const Plane& plane) const = 0;

private:
    friend class Physics;
    friend class Simulation;

    mutable Shape shape;
    mutable std::int64_t seenVersion = -1;   // the transform's version when `shape` was cached

    std::uint32_t number = 0;

    b2Fixture* fixture = nullptr;   // solid colliders only; fixtureShape is in the body's space
    Shape fixtureShape;
};

class BoxCollider final : public BehaviourOf<BoxCollider, Collider> {
public:
    static foundation::FieldTable Fields();
    glm::vec2 size{1};

private:
    Shape MakeShape(const Plane& plane) const override;
};

class CircleCollider final : public BehaviourOf<CircleCollider, Collider> {
public:
    static foundation::FieldTable Fields();
    float radius = 0.5f;

private:
    Shape MakeShape(const Plane& plane) const override;
};

class PolygonCollider final : public BehaviourOf<PolygonCollider, Collider> {
public:
    static foundation::FieldTable Fields();
    Shape outline;   // convex, in data a list of 3 to 8 points

private:
    Shape MakeShape(const Plane& plane) const override;
};

class CapsuleCollider final : public BehaviourOf<CapsuleCollider, Collider> {
public:
    static foundation::FieldTable Fields();
    glm::vec2 size{0.5f, 1};
    bool isLying = false;   // round at its left and right ends instead of above and below

private:
    Shape MakeShape(const Plane& plane) const override;
};

// The argument of the collision hooks. Trigger hooks get the other collider directly.
class Contact {
public:
    Handle<Collider> other;   // null when it was destroyed
};

}   // namespace engine
