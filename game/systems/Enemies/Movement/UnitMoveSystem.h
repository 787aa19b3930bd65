/*
 * Declares the force-driven movement of a unit. SetMoveCommand only sets a flag or stops the body;
 * the pushing itself happens in the fixed update, which reads speed and force again each time, so
 * changed values take effect at the next step.
 */
#pragma once

#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/PhysicsComponents.h"

namespace Systems {

/// [Enemy, Movement, Physics] Pushes a unit's dynamic body to the left until it has its speed, and brakes it beyond.
class UnitMoveSystem final : public SystemOf<UnitMoveSystem, BaseSystem, IHaveActor, IInitAfterView, IFixedUpdatable,
                                             IReactCommand<SetMoveCommand>> {
public:
    // The body is looked up here and once more after the view is made, since the view may be what
    // brings it.
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    void Reset() override;
    void Dispose() override { Reset(); }
    void FixedUpdateLocal() override;
    void CommandReact(const SetMoveCommand& command) override;

private:
    void Stop();
    void Moving();
    void StopMovingHorizontal();
    float GetExceedMaxHorizontalLeftSpeed() const;
    glm::vec2 GetBreakForce(float exceed) const;
    glm::vec2 GetForwardForce(float exceed) const;
    static float GetAcceleration(float exceed);

    Required<MoveSpeedComponent> speed{this};
    Required<MaxMoveSpeedComponent> maxSpeed{this};
    Required<MoveForceComponent> force{this};
    // False until a SetMoveCommand arrives, so a new unit isn't pushed before that.
    bool isMoving = false;
    // Empty when the actor has no body, and after Reset; Stop and the fixed update check it before
    // use.
    Handle<RigidBody> rigidbody2D;
};

}   // namespace Systems
