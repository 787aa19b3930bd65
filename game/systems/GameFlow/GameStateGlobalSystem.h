// Which state follows which. The game begins here.
#pragma once

#include "game/systems/GameFlow/BaseMainGameLogicSystem.h"

namespace Systems {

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
