#include "game/systems/Services/PlayTimeGlobalSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"

namespace Systems {

void PlayTimeGlobalSystem::UpdateLocal() {
    const float realSeconds = foundation::Clock::UnscaledDeltaTime();
    clocks->CurrentSessionTime += realSeconds;
    clocks->AddPlayTime(realSeconds);
    if (gameState->IsNeededState(Identifiers::BattleState)) clocks->LevelTryTime += foundation::Clock::DeltaTime();
    clocks->LastPauseChangeTime += realSeconds;
}

}   // namespace Systems
