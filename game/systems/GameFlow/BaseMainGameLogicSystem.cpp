/*
 * Collects requests to leave a state and applies them in the priority update. A normal end waits
 * in pendingEnd, forced jumps wait in a queue, and both lead to ChangeGameState.
 */
#include "game/systems/GameFlow/BaseMainGameLogicSystem.h"

#include "framework/core/World.h"

namespace Systems {

void BaseMainGameLogicSystem::CommandGlobalReact(const EndGameStateCommand& command) {
    // An end sent for a state that is no longer current is dropped here.
    if (gameState->IsNeededState(command.GameState)) pendingEnd = command;
}

void BaseMainGameLogicSystem::CommandGlobalReact(const ForceGameStateTransitionGlobalCommand& command) {
    forceStateCommands.push(command);
}

void BaseMainGameLogicSystem::PriorityUpdateLocal() {
    // Each command is taken out before it is applied, since entering a state may send another.
    if (const std::optional end = std::exchange(pendingEnd, {})) ProcessEndState(*end);
    if (!forceStateCommands.empty()) {
        const ForceGameStateTransitionGlobalCommand jump = forceStateCommands.front();
        forceStateCommands.pop();
        ProcessForceState(jump);
    }
}

void BaseMainGameLogicSystem::ProcessForceState(const ForceGameStateTransitionGlobalCommand& command) {
    // Sent while CurrentState still names the old state, or the system being left would not
    // recognise itself.
    Owner->World->Command(StopGameStateGlobalCommand{gameState->CurrentState});
    ChangeGameState(command.GameState);
}

void BaseMainGameLogicSystem::ChangeGameState(std::int32_t to) {
    // Cleared before the new state is announced: an end sent while that state is being entered
    // must stay for the next frame.
    pendingEnd.reset();
    gameState->SetState(to);
    Owner->World->Command(TransitionGameStateCommand{gameState->PreviousState, to});
}

}   // namespace Systems
