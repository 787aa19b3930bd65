#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "framework/core/World.h"

#include <cstdint>

namespace Systems {

// A job that completes when its world is in the state:
//
//     co_await RunJob(WaitForStateJob{Owner->World, Identifiers::BattleState});
struct WaitForStateJob {
    void Run() {}
    bool IsComplete() const {
        const auto* const gameState = World->GetSingleComponent<GameStateComponent>();
        return gameState && gameState->IsNeededState(State);
    }

    Core::World* World = nullptr;
    std::int32_t State = 0;
};

}   // namespace Systems
