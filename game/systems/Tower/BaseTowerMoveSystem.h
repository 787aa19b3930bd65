#pragma once

#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/actors/AfterView.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

// Rolls the tower along the road while a battle is in progress. A derived system chooses how it is moved.
class BaseTowerMoveSystem
    : public Reacting<BaseSystem, IInitAfterView, IFixedUpdatable, IReactCommand<SetMoveCommand>,
                      IReactCommand<UpdateMoveSpeedCommand>, IReactCommand<DiffCounterCommand<float>>> {
public:
    void InitAfterView() override {}
    void Reset() override { Stop(); }
    void Dispose() override { Reset(); }
    void FixedUpdateLocal() override;
    void CommandReact(const SetMoveCommand& command) override;
    void CommandReact(const UpdateMoveSpeedCommand&) override { ContinueMoving(); }
    void CommandReact(const DiffCounterCommand<float>& command) override;

protected:
    virtual void Roll(glm::vec2 velocity) = 0;   // called in each physics step, and once with zero when the tower halts

private:
    bool IsRoadOpen() const;
    void ContinueMoving();
    void Stop();
    void Halt();

    Required<MoveSpeedComponent> speed{this};
    Required<MoveDirectionComponent> direction{this};
    Single<GameStateComponent> gameState{this};
    bool isMoving = false;    // the tower has been ordered to move
    bool isRolling = false;   // the tower moved in the last physics step
};

}   // namespace Systems
