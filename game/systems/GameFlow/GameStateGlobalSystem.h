#pragma once

#include "game/systems/GameFlow/BaseMainGameLogicSystem.h"

namespace Systems {

/// [GameState, GameLogic, Global] The game's entry point: it enters the first state, and knows which follows which.
class GameStateGlobalSystem final : public SystemOf<GameStateGlobalSystem, BaseMainGameLogicSystem> {
public:
    void GlobalStart() override;

protected:
    void ProcessEndState(const EndGameStateCommand& command) override;

private:
    void SendTechnicalAnalyticsEvent(std::int32_t state);

    int analyticsStep = 0;   // how many events this run has sent
};

}   // namespace Systems
