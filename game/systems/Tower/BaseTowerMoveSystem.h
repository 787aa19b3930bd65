// The tower rolls along the road while a battle is in progress. Its container chooses one of the two ways to move it.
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
    virtual void Roll(glm::vec2 velocity) = 0;   // in each physics step, and once more, by nothing, when it halts

private:
    bool IsRoadOpen() const;
    void ContinueMoving();
    void Stop();
    void Halt();

    Required<MoveSpeedComponent> speed{this};
    Required<MoveDirectionComponent> direction{this};
    Single<GameStateComponent> gameState{this};
    bool isMoving = false;    // as it was told
    bool isRolling = false;   // as it does
};

}   // namespace Systems
