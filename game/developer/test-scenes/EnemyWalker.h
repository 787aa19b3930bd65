#pragma once

#include "engine/physics/RigidBody.h"
#include "game/developer/Names.h"

namespace Developer {

// Walks a rigid body to the left by forces, with a little lift that helps it to climb over others.
class EnemyWalker final : public BehaviourOf<EnemyWalker> {
public:
    enum class ForceMode { Force, Impulse };

    static FieldTable Fields();
    void OnCreated() override;

    glm::vec2 Move();   // returns the velocity from before the push
    void Stop() { SetVelocity({0, GetVelocity().y}); }
    glm::vec2 GetVelocity() const { return body->Velocity(); }
    void SetVelocity(glm::vec2 velocity) { body->SetVelocity(velocity); }
    void AddForce(glm::vec2 force, ForceMode mode);

    float SpeedLimit = 0, Dir = 0, ForceStat = 0;

private:
    Handle<RigidBody> body;
};

}   // namespace Developer
