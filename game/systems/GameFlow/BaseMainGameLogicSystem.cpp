#include "game/systems/GameFlow/BaseMainGameLogicSystem.h"

#include "framework/core/World.h"

namespace Systems {

void BaseMainGameLogicSystem::CommandGlobalReact(const EndGameStateCommand& command) {
    if (gameState->IsNeededState(command.GameState)) endGameStateCommands.push(command);
}

void BaseMainGameLogicSystem::CommandGlobalReact(const ForceGameStateTransitionGlobalCommand& command) {
    forceStateCommands.push(command);
}

void BaseMainGameLogicSystem::PriorityUpdateLocal() {
    // Taken out first: entering the next state may well add another one.
    if (!endGameStateCommands.empty()) {
        const EndGameStateCommand end = endGameStateCommands.front();
        endGameStateCommands.pop();
        ProcessEndState(end);
    }
    if (!forceStateCommands.empty()) {
        const ForceGameStateTransitionGlobalCommand jump = forceStateCommands.front();
        forceStateCommands.pop();
        ProcessForceState(jump);
    }
}

void BaseMainGameLogicSystem::ProcessForceState(const ForceGameStateTransitionGlobalCommand& command) {
    Owner->World->Command(StopGameStateGlobalCommand{gameState->CurrentState});
    ChangeGameState(command.GameState);
}

void BaseMainGameLogicSystem::ChangeGameState(std::int32_t to) {
    gameState->SetState(to);
    Owner->World->Command(TransitionGameStateCommand{gameState->PreviousState, to});
}

}   // namespace Systems
