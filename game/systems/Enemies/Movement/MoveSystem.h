/*
 * Turns commands about speed, barriers and the crowd into one of two actions: set the body's
 * velocity from speed and direction, or set it to zero. No state of its own says whether the unit
 * moves; the tags on the entity and the body's velocity hold that.
 */
#pragma once

#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/engine-binding/components/PhysicsComponents.h"

namespace Systems {

/// [Enemy, Movement] Gives a unit's rigid body a constant velocity, until the crowd takes the unit over.
class MoveSystem final
    : public SystemOf<MoveSystem, BaseSystem, IHaveActor, IInitAfterView, IReactCommand<DiffCounterCommand<float>>,
                      IReactCommand<SetMoveCommand>,
                      IReactCommand<AddComponentReactLocalCommand<StopedByBarrierTagComponent>>,
                      IReactCommand<AddComponentReactLocalCommand<MovingHorizontalByCrowdTagComponent>>,
                      IReactCommand<RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>>,
                      IReactCommand<UpdateMoveSpeedCommand>> {
public:
    // Nothing starts by itself when the view is ready; a unit stands until a command sets it
    // going.
    void InitAfterView() override {}
    void Reset() override { Stop(); }
    void Dispose() override { Reset(); }
    void CommandReact(const DiffCounterCommand<float>& command) override;
    void CommandReact(const SetMoveCommand& command) override { command.Move ? SetupSpeed() : Stop(); }
    void CommandReact(const AddComponentReactLocalCommand<StopedByBarrierTagComponent>&) override { SetupSpeed(); }
    // From here the crowd moves the unit, so the velocity given earlier must not go on carrying
    // it.
    void CommandReact(const AddComponentReactLocalCommand<MovingHorizontalByCrowdTagComponent>&) override { Stop(); }
    void CommandReact(const RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>&) override { SetupSpeed(); }
    void CommandReact(const UpdateMoveSpeedCommand&) override { SetupSpeed(); }

private:
    // Reads speed and direction afresh at each call, and does nothing for a unit that is dead, has
    // no ready view or is held by a barrier.
    void SetupSpeed();
    // Has no such conditions, so it also works for a dead unit and during Reset.
    void Stop();

    Required<MoveSpeedComponent> speed{this};
    Required<MoveDirectionComponent> direction{this};
    Required<Rigidbody2DProviderComponent> body{this};
};

}   // namespace Systems
