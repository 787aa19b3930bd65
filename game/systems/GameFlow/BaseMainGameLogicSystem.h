#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

#include <optional>
#include <queue>

namespace Systems {

/// [GameState, GameLogic] Moves the game from state to state, by one end and one forced jump in each frame. So even a
/// state that ends while it is being entered lasts until the next frame.
class BaseMainGameLogicSystem
    : public Reacting<BaseSystem, IGlobalStart, IPriorityUpdatable, IReactGlobalCommand<EndGameStateCommand>,
                      IReactGlobalCommand<ForceGameStateTransitionGlobalCommand>> {
public:
    int Priority() const override { return -1; }
    void PriorityUpdateLocal() override;
    void CommandGlobalReact(const EndGameStateCommand& command) override;
    void CommandGlobalReact(const ForceGameStateTransitionGlobalCommand& command) override;

protected:
    virtual void ProcessEndState(const EndGameStateCommand& command) = 0;
    virtual void ProcessForceState(const ForceGameStateTransitionGlobalCommand& command);
    void ChangeGameState(std::int32_t to);

    Required<GameStateComponent> gameState{this};

private:
    std::optional<EndGameStateCommand> pendingEnd;   // the current state can end only once
    std::queue<ForceGameStateTransitionGlobalCommand> forceStateCommands;
};

}   // namespace Systems
