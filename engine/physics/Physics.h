// Moves bodies, reports contacts and answers overlap queries.
//
// All enabled colliders stand in one list. After each step a sweep along x finds the triggers that touch, whatever
// moved them: Box2D would report nothing between two bodies of which neither is dynamic. Only what is solid lives in
// Box2D as well. Queries go through the same list and see the scene as it is now, not as it was in the last step.
//
// A Physics must outlive every object with a collider or a body.
#pragma once

#include "engine/physics/ContactFilter.h"
#include "engine/physics/ContactTracker.h"
#include "engine/physics/Hits.h"
#include "engine/physics/Space.h"
#include "foundation/Reachable.h"

#include <memory>
#include <vector>

namespace engine {

class RigidBody;
class Simulation;
struct Shape;

struct PhysicsSettings {
    glm::vec2 gravity{0, -9.8f};
    float interval = 1.0f / 60;   // seconds from step to step
    static foundation::FieldTable Fields();
};

class Physics : public foundation::Reachable<Physics> {
public:
    explicit Physics(const PhysicsSettings& settings = {});
    ~Physics();

    float Interval() const { return settings.interval; }
    void Tick();   // as many steps as the frame's time asks for
    void Step();   // the physics hooks, the movement, then the contacts

    // Queries give one hit per collider, in the order of enabling, and return the number of hits.
    std::size_t FindInCircle(glm::vec2 centre, float radius, const ContactFilter& filter, Hits<Collider> hits) const;
    std::size_t FindOnLine(glm::vec2 from, glm::vec2 to, const ContactFilter& filter, Hits<Collider> hits) const;
    std::size_t FindOverlapping(const Collider& collider, const ContactFilter& filter, Hits<Collider> hits) const;
    Collider* FindAt(glm::vec2 point, const ContactFilter& filter) const;

    Space space;   // queries in three dimensions

private:
    friend class Collider;
    friend class RigidBody;
    void Add(Collider& collider);
    void Remove(Collider& collider);
    void Add(RigidBody& body);
    void Remove(RigidBody& body);

    void RemoveDestroyed();
    void FindTouchingTriggers();
    std::size_t Find(const Shape& shape, const ContactFilter& filter, Hits<Collider> hits,
                     const Collider* except = nullptr) const;

    struct SweepEntry {
        float left, right;
        Collider* collider;
        const Shape* shape;
        const RigidBody* body;
        int layer;
    };

    PhysicsSettings settings;
    float stepsDue = 0;   // steps still due; negative when the simulation is ahead of the frames
    std::unique_ptr<Simulation> simulation;
    std::vector<RigidBody*> bodies;
    std::vector<Collider*> colliders;
    std::uint32_t lastNumber = 0;
    std::vector<SweepEntry> sweep;   // sorted by left edge
    std::vector<ColliderPair> pairs;
    ContactTracker contacts;
};

}   // namespace engine
