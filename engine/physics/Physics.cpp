/*
 * Turns frame time into steps of a fixed length. A step runs the scene's hooks first, drops what
 * is inactive by then, moves the bodies, and gathers the touching pairs in one list: solid ones
 * from the simulation, those with a trigger from a sweep along x. The contact tracker gets that
 * list last. Queries only read the collider list and leave the simulation alone.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/Simulation.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

// Colliders placed edge to edge go on touching, however their positions are rounded.
constexpr float touchingGap = 0.02f;

}   // namespace

foundation::FieldTable PhysicsSettings::Fields() {
    return foundation::TableOf<&PhysicsSettings::gravity, foundation::Within<&PhysicsSettings::interval, 0.001, 1>>();
}

Physics::Physics(const PhysicsSettings& settings)
    : settings(settings), simulation(std::make_unique<Simulation>(settings.gravity)) {
    // Tick divides by the interval. Written as a negation, the test refuses NaN as well.
    if (!(settings.interval > 0)) throw foundation::DataError("the physics interval must be longer than 0");
}

Physics::~Physics() = default;

void Physics::Add(Collider& collider) {
    // Numbers start at 1 and grow with each call, so a collider that is added again gets a new
    // one.
    collider.number = ++lastNumber;
    colliders.push_back(&collider);
}

void Physics::Remove(Collider& collider) {
    std::erase(colliders, &collider);
    simulation->Forget(collider);
}

void Physics::Add(RigidBody& body) { bodies.push_back(&body); }

void Physics::Remove(RigidBody& body) {
    std::erase(bodies, &body);
    simulation->Forget(body);
}

void Physics::Tick() {
    const float frame = foundation::Clock::DeltaTime() / settings.interval;
    if (frame <= 0) return;
    stepsDue += frame;
    // Frames of about the interval's length get one step each, despite jitter. The count is corrected only when it has
    // fallen behind or got ahead by a whole step.
    float steps = std::round(frame);
    // With steps of 1/60 s and frames of 1/144 s, each frame adds about 0.42. The first two frames
    // round to no step; at the third 1.25 steps are due, so one is run and 0.25 stays due.
    if (std::abs(stepsDue - steps) >= 1) steps = std::max(0.0f, std::round(stepsDue));
    stepsDue -= steps;
    for (; steps > 0; --steps) Step();
}

void Physics::Step() {
    // The hooks go first so that the forces and velocities they set count in this very step.
    Scene::Current().RunPhysicsStep();
    RemoveDestroyed();
    simulation->Step(bodies, colliders, settings.interval);
    pairs.clear();
    simulation->FindTouching(pairs);
    FindTouchingTriggers();
    contacts.Update(pairs);
}

// Destroyed colliders and bodies are disabled only at the frame's end, so a step must drop them itself.
void Physics::RemoveDestroyed() {
    // Forgets while it tests. A later Remove of the same collider or body then finds nothing left
    // to do.
    const auto forget = [this](auto* one) {
        if (one->IsActive()) return false;
        simulation->Forget(*one);
        return true;
    };
    std::erase_if(colliders, forget);
    std::erase_if(bodies, forget);
}

// Each pair found here has a trigger, and triggers lose their fixtures before the world steps, so
// the simulation does not report the same pair. Colliders on one body are skipped, and so are two
// without a body, since both entries hold null.
void Physics::FindTouchingTriggers() {
    sweep.clear();
    for (Collider* collider : colliders)
        sweep.push_back({collider->WorldBounds().min.x, collider->WorldBounds().max.x + touchingGap, collider,
                         &collider->WorldShape(), collider->Body(), collider->Object().Layer()});
    std::ranges::sort(sweep, {}, &SweepEntry::left);

    // The order by left edge lets the inner loop stop at the first entry that starts beyond a's
    // right edge. If a spans 0 to 1, its right is 1.02: an entry from 1.01 is tested, one from
    // 1.03 ends the loop.
    for (auto a = sweep.begin(); a != sweep.end(); ++a)
        for (auto b = a + 1; b != sweep.end() && b->left <= a->right; ++b)
            if (a->body != b->body && Layers::Meet(a->layer, b->layer) &&
                (a->collider->isTrigger || b->collider->isTrigger) && AreClose(*a->shape, *b->shape, touchingGap))
                pairs.emplace_back(*a->collider, *b->collider);
}

std::size_t Physics::Find(const Shape& shape, const ContactFilter& filter, Hits<Collider> hits,
                          const Collider* except) const {
    for (Collider* collider : colliders) {
        if (hits.IsFull()) break;
        // Inactive colliders can stay in the list until the next step, so queries must pass over
        // them here.
        if (collider != except && collider->IsActive() && filter.Lets(*collider) &&
            AreClose(collider->WorldShape(), shape, 0))
            hits.Add(*collider);
    }
    return hits.Count();
}

std::size_t Physics::FindInCircle(glm::vec2 centre, float radius, const ContactFilter& filter,
                                  Hits<Collider> hits) const {
    return Find(Shape(std::array{centre}, radius), filter, hits);
}

std::size_t Physics::FindOnLine(glm::vec2 from, glm::vec2 to, const ContactFilter& filter, Hits<Collider> hits) const {
    return Find(Shape(std::array{from, to}), filter, hits);
}

std::size_t Physics::FindOverlapping(const Collider& collider, const ContactFilter& filter, Hits<Collider> hits) const {
    return Find(collider.WorldShape(), filter, hits, &collider);
}

Collider* Physics::FindAt(glm::vec2 point, const ContactFilter& filter) const {
    // The single slot makes Find stop at its first hit. Without a hit it stays null.
    Collider* found[1] = {};
    Find(Shape(std::array{point}), filter, found);
    return found[0];
}

}   // namespace engine
