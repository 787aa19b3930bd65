#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

// Advances the clocks of PlayTimeInfoComponent. Only the battle's clock stands still during a pause.
class PlayTimeGlobalSystem final
    : public SystemOf<PlayTimeGlobalSystem, BaseSystem, IUpdatable, IReactGlobalCommand<ResetStateCommand>> {
public:
    void UpdateLocal() override;
    void CommandGlobalReact(const ResetStateCommand&) override { clocks->LevelTryTime = 0; }

private:
    Single<PlayTimeInfoComponent> clocks{this};
    Single<GameStateComponent> gameState{this};
};

}   // namespace Systems
