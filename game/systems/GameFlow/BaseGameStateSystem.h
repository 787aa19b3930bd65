#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [GameState] The work of one game state, begun when the game enters it. It ends with EndState, or by force.
class BaseGameStateSystem : public Reacting<BaseSystem, IReactGlobalCommand<TransitionGameStateCommand>,
                                            IReactGlobalCommand<StopGameStateGlobalCommand>> {
public:
    void CommandGlobalReact(const TransitionGameStateCommand& command) override;
    void CommandGlobalReact(const StopGameStateGlobalCommand& command) override;

protected:
    virtual std::int32_t State() const = 0;
    virtual void ProcessState(std::int32_t from, std::int32_t to) = 0;
    virtual void OnExitState() {}   // however the state is left
    virtual void StopState() {}     // only when it is left by force

    void EndState();   // the game moves on in the next frame
};

}   // namespace Systems
