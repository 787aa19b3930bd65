/*
 * Hands each global state command on to the virtual hooks, but only where its state equals
 * State(). Both ways out run OnExitState first; a forced stop then calls StopState, a normal end
 * sends EndGameStateCommand.
 */
#include "game/systems/GameFlow/BaseGameStateSystem.h"

#include "framework/core/World.h"

namespace Systems {

void BaseGameStateSystem::CommandGlobalReact(const TransitionGameStateCommand& command) {
    if (command.To == State()) ProcessState(command.From, command.To);
}

void BaseGameStateSystem::CommandGlobalReact(const StopGameStateGlobalCommand& command) {
    if (command.GameState != State()) return;
    OnExitState();
    StopState();
}

void BaseGameStateSystem::EndState() {
    OnExitState();
    Owner->World->Command(EndGameStateCommand{State()});
}

}   // namespace Systems
