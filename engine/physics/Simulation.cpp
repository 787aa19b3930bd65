/*
 * Keeps a Box2D world in line with the game's bodies and colliders. Each step copies transforms,
 * velocities and forces in, renews the fixtures that no longer fit, steps the world and adds the
 * resulting movement to the transforms. Bodies and colliders hold pointers to their Box2D
 * counterparts, so whatever goes away must pass through Forget, which clears them.
 */
#include "engine/physics/Simulation.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SurfaceEffector.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"

#include <box2d/b2_body.h>
#include <box2d/b2_circle_shape.h>
#include <box2d/b2_contact.h>
#include <box2d/b2_fixture.h>
#include <box2d/b2_polygon_shape.h>
#include <box2d/b2_world.h>
#include <box2d/b2_world_callbacks.h>

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

b2Vec2 ToBox2D(const glm::vec2& vector) { return {vector.x, vector.y}; }
glm::vec2 FromBox2D(const b2Vec2& vector) { return {vector.x, vector.y}; }

// Relies on CreateFixture having stored the collider's address in the user data.
Collider& ColliderOf(const b2Fixture* fixture) {
    return *reinterpret_cast<Collider*>(const_cast<b2Fixture*>(fixture)->GetUserData().pointer);
}

// Seen from a body that moves, its colliders keep their shapes but for rounding.
bool AreAlike(const Shape& a, const Shape& b) {
    constexpr float rounding = 1e-3f;
    if (a.count != b.count || std::abs(a.radius - b.radius) > rounding) return false;
    for (int i = 0; i < a.count; ++i)
        if (glm::distance(a.corners[i], b.corners[i]) > rounding) return false;
    return true;
}

// Box2D has no capsules: their round ends become three sides each.
b2PolygonShape PolygonOf(const Shape& shape) {
    // For a capsule lying along x, the far end gets points at -90, -30, 30 and 90 degrees and the
    // near end the same turned by 180. These are eight in all, as many as a Box2D polygon may
    // have. A shape with a radius needs two corners here; circles are handled by CreateFixture.
    std::array<b2Vec2, 8> points;
    int count = 0;
    if (shape.radius == 0) {
        for (; count < shape.count; ++count) points[count] = ToBox2D(shape.corners[count]);
    } else {
        const glm::vec2 along = shape.corners[1] - shape.corners[0];
        const float angle = std::atan2(along.y, along.x);
        for (; count < 8; ++count) {
            const bool isFarEnd = count < 4;
            const float direction = angle + (count % 4 - 1.5f) * b2_pi / 3 + (isFarEnd ? 0 : b2_pi);
            points[count] = ToBox2D(shape.corners[isFarEnd ? 1 : 0] +
                                    shape.radius * glm::vec2(std::cos(direction), std::sin(direction)));
        }
    }
    b2PolygonShape polygon;
    polygon.Set(points.data(), count);
    return polygon;
}

b2Fixture* CreateFixture(b2Body& carrier, Collider& collider, const Shape& shape) {
    // Both shapes are declared outside the branches because the definition points to one of them
    // until CreateFixture has cloned it.
    b2CircleShape circle;
    b2PolygonShape polygon;
    b2FixtureDef definition;
    if (shape.count == 1) {
        circle.m_p = ToBox2D(shape.corners[0]);
        circle.m_radius = shape.radius;
        definition.shape = &circle;
    } else {
        polygon = PolygonOf(shape);
        definition.shape = &polygon;
    }
    // The density only gives the fixtures a mass to start from; TellMass scales it to the body's
    // own.
    definition.density = 1;
    definition.friction = collider.friction;
    definition.restitution = collider.bounce;
    definition.userData.pointer = reinterpret_cast<std::uintptr_t>(&collider);
    return carrier.CreateFixture(&definition);
}

}   // namespace

// Called by Box2D during its step: as a filter it decides by layer which fixtures may meet, as a
// listener it sets the belt speed of each contact before it is solved.
class Simulation::Rules final : public b2ContactFilter, public b2ContactListener {
    // The group index holds the layer: Box2D's own masks have room for 16 only.
    bool ShouldCollide(b2Fixture* a, b2Fixture* b) override {
        return Layers::Meet(a->GetFilterData().groupIndex, b->GetFilterData().groupIndex);
    }

    void PreSolve(b2Contact* contact, const b2Manifold*) override {
        const Collider &a = ColliderOf(contact->GetFixtureA()), &b = ColliderOf(contact->GetFixtureB());
        // Box2D keeps the tangent speed with the contact, so a belt that has been switched off
        // would go on driving without this reset.
        contact->SetTangentSpeed(0);
        Drive(*contact, a, b);
        Drive(*contact, b, a);
    }

    static void Drive(b2Contact& contact, const Collider& surface, const Collider& other) {
        if (!surface.usesEffector) return;
        const auto* effector = surface.Object().Get<SurfaceEffector>();
        if (!effector || !effector->IsActive() || !effector->mask.Has(other.Object().Layer())) return;
        b2WorldManifold manifold;
        contact.GetWorldManifold(&manifold);
        // The normal points from A to B. If the belt is B instead of A, both the normal and the
        // velocity difference change sign, so the speed along the surface means the same either
        // way.
        const b2Vec2 along = b2Cross(manifold.normal, 1.0f);
        const float speed = b2Dot(contact.GetFixtureB()->GetBody()->GetLinearVelocity() -
                                      contact.GetFixtureA()->GetBody()->GetLinearVelocity(),
                                  along);
        // At a speed of 1, with 5 wanted and a force scale of 0.25, the contact aims for 2 in this
        // step.
        contact.SetTangentSpeed(speed + (effector->speed - speed) * effector->forceScale);
    }
};

Simulation::Simulation(const glm::vec2& gravity) : rules(new Rules), world(new b2World(ToBox2D(gravity))) {
    // The world holds bare pointers to the rules. They are declared before it in the class and so
    // outlive it.
    world->SetContactFilter(rules.get());
    world->SetContactListener(rules.get());
    world->SetAllowSleeping(false);   // the game moves the ground from under resting bodies
    const b2BodyDef staticBody;
    // By default a body is static and stands at the origin unturned, so shapes on the ground keep
    // their world coordinates.
    ground = world->CreateBody(&staticBody);
}

Simulation::~Simulation() = default;

// The order matters: bodies need their transforms before colliders are placed relative to them,
// and masses come after the fixtures that would reset them.
void Simulation::Step(const std::vector<RigidBody*>& bodies, const std::vector<Collider*>& colliders, float seconds) {
    for (RigidBody* body : bodies) {
        Transform& transform = body->GetTransform();
        // Values that are not finite must not reach Box2D, so the body returns to where its last
        // step began, with z at 0.
        if (!body->IsFinite(transform.Position(), "position")) transform.SetPosition({body->lastPosition, 0});
        body->lastPosition = transform.Position();
        if (body->body || !body->isKinematic) Tell(*body);
    }
    // A collider that has become a trigger still goes through Tell once, to lose its fixture.
    for (Collider* collider : colliders)
        if (!collider->isTrigger || collider->fixture) Tell(*collider);
    for (RigidBody* body : bodies) TellMass(*body);
    world->Step(seconds, 8, 3);
    for (RigidBody* body : bodies) Follow(*body, seconds);
}

void Simulation::Tell(RigidBody& body) {
    // Gravity scale, drag and fixed rotation are read only here, when the Box2D body is made.
    if (!body.body) {
        b2BodyDef definition;
        definition.gravityScale = body.gravityScale;
        definition.linearDamping = body.drag;
        definition.fixedRotation = body.hasFixedRotation;
        body.body = world->CreateBody(&definition);
    }
    const glm::mat4& matrix = body.GetTransform().Matrix();
    // The first column of the matrix is the object's x axis, and its direction gives the turn
    // about z. If that is not finite, the last angle stays.
    if (const float angle = std::atan2(matrix[0].y, matrix[0].x); std::isfinite(angle)) body.lastAngle = angle;
    body.body->SetTransform(ToBox2D(body.lastPosition), body.lastAngle);
    // A new body starts out static, and Box2D ignores velocity and force on static bodies, so the
    // type must come first.
    body.body->SetType(body.isKinematic ? b2_kinematicBody : b2_dynamicBody);
    body.body->SetLinearVelocity(ToBox2D(body.velocity));
    body.body->ApplyForceToCenter(ToBox2D(body.force), true);
    // Cleared so that the force acts in one step only.
    body.force = {0, 0};
}

// Box2D recomputes the mass whenever a fixture changes, so the authored mass must be set again.
void Simulation::TellMass(RigidBody& body) {
    if (!body.body || body.isKinematic || body.body->GetMass() == body.mass) return;
    b2MassData data;
    body.body->GetMassData(&data);
    // The inertia grows in proportion to the mass. If the fixtures give a mass of 4 and the body
    // is to have 2, the inertia is halved too.
    if (data.mass > 0) data.I *= body.mass / data.mass;
    data.mass = body.mass;
    body.body->SetMassData(&data);
}

void Simulation::Tell(Collider& collider) {
    RigidBody* body = collider.Body();
    // A kinematic body gets its Box2D body only here, once it has a solid collider to carry.
    if (body && !body->body) Tell(*body);
    b2Body& carrier = body ? *body->body : *ground;
    Shape shape = collider.WorldShape();
    // Fixtures are placed relative to their carrier, so the world shape is taken back through the
    // carrier's transform. A collider that merely travels with its body then looks unchanged.
    for (glm::vec2& corner : shape.corners) corner = FromBox2D(b2MulT(carrier.GetTransform(), ToBox2D(corner)));

    // A fixture is replaced only when it has to be, because destroying one also ends its contacts.
    if (collider.fixture &&
        (collider.isTrigger || collider.fixture->GetBody() != &carrier || !AreAlike(shape, collider.fixtureShape)))
        Forget(collider);
    if (!collider.fixture && !collider.isTrigger && !shape.IsEmpty()) {
        collider.fixture = CreateFixture(carrier, collider, shape);
        collider.fixtureShape = shape;
    }
    if (!collider.fixture) return;
    b2Filter filter = collider.fixture->GetFilterData();
    // Setting the filter makes Box2D check the fixture's contacts again, so it is done only when
    // the layer changes. A new fixture has group 0 and already fits layer 0.
    if (filter.groupIndex == collider.Object().Layer()) return;
    filter.groupIndex = static_cast<std::int16_t>(collider.Object().Layer());
    collider.fixture->SetFilterData(filter);
}

void Simulation::Follow(RigidBody& body, float seconds) {
    // Apply the movement as an offset: a parent body may have moved this object already.
    glm::vec2 moved = body.velocity * seconds;
    float turned = 0;
    if (body.body) {
        // Both positions count from what Tell handed over, so the difference is this step's
        // movement alone.
        moved = FromBox2D(body.body->GetPosition()) - body.lastPosition;
        turned = body.body->GetAngle() - body.lastAngle;
        body.velocity = FromBox2D(body.body->GetLinearVelocity());
    }
    Transform& transform = body.GetTransform();
    if (moved != glm::vec2(0)) transform.SetPosition(transform.Position() + glm::vec3(moved, 0));
    if (turned != 0) transform.SetRotation(RotationFromEuler({0, 0, glm::degrees(turned)}) * transform.Rotation());
}

void Simulation::FindTouching(std::vector<ColliderPair>& pairs) const {
    // Box2D also lists contacts whose bounding boxes merely overlap, hence the test for touching.
    for (b2Contact* contact = world->GetContactList(); contact; contact = contact->GetNext())
        if (contact->IsTouching())
            pairs.emplace_back(ColliderOf(contact->GetFixtureA()), ColliderOf(contact->GetFixtureB()));
}

void Simulation::Forget(RigidBody& body) {
    if (!body.body) return;
    // Destroying the body destroys its fixtures as well, so their colliders must let go of them
    // first. Colliders that stay get new fixtures when they are next told.
    for (b2Fixture* fixture = body.body->GetFixtureList(); fixture; fixture = fixture->GetNext())
        ColliderOf(fixture).fixture = nullptr;
    world->DestroyBody(body.body);
    body.body = nullptr;
}

void Simulation::Forget(Collider& collider) {
    if (collider.fixture) collider.fixture->GetBody()->DestroyFixture(collider.fixture);
    collider.fixture = nullptr;
}

}   // namespace engine
