// One state of the game: what is done when the game comes to it. It ends by itself, with EndState, or by force.
#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

class BaseGameStateSystem : public Reacting<BaseSystem, IReactGlobalCommand<TransitionGameStateCommand>,
                                            IReactGlobalCommand<StopGameStateGlobalCommand>> {
public:
    void CommandGlobalReact(const TransitionGameStateCommand& command) override;
    void CommandGlobalReact(const StopGameStateGlobalCommand& command) override;

protected:
    virtual std::int32_t State() const = 0;
    virtual void ProcessState(std::int32_t from, std::int32_t to) = 0;
    virtual void OnExitState() {}   // in either way
    virtual void StopState() {}     // by force

    void EndState();   // the game moves on in the next frame
};

}   // namespace Systems
