// Moves the bodies. Box2D is told before each step what the game has changed since the last one, and asked after it
// where its bodies are now; in between nobody needs it.
//
// It holds what can push or be pushed: dynamic bodies, and solid colliders with whatever carries them. Kinematic
// bodies with nothing but triggers just go on at their velocity; Box2D would spend more on them than all else costs.
#pragma once

#include "engine/physics/ContactTracker.h"

#include <glm/vec2.hpp>

#include <memory>
#include <vector>

class b2Body;
class b2World;

namespace engine {

class RigidBody;

class Simulation {
public:
    explicit Simulation(const glm::vec2& gravity);
    ~Simulation();

    void Step(const std::vector<RigidBody*>& bodies, const std::vector<Collider*>& colliders, float seconds);
    void FindTouching(std::vector<ColliderPair>& pairs) const;
    void Forget(RigidBody& body);
    void Forget(Collider& collider);

private:
    class Rules;

    void Tell(RigidBody& body);
    void Tell(Collider& collider);
    static void TellMass(RigidBody& body);
    static void Follow(RigidBody& body, float seconds);

    std::unique_ptr<Rules> rules;
    std::unique_ptr<b2World> world;
    b2Body* ground;   // carries the colliders without a body
};

}   // namespace engine
