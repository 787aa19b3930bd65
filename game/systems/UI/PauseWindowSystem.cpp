/*
 * Runs the pause window's options and its way out of the battle, and reports the pause to the
 * analytics: app_pause when the window is set up, app_resume when it is disposed.
 */
#include "game/systems/UI/PauseWindowSystem.h"

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/actors/Actor.h"
#include "game/systems/GameFlow/BattleGlobalSystem.h"
#include "game/systems/Services/BattleAnalytics.h"

namespace Systems {

void PauseWindowSystem::InitWindow() {
    InitOptions(*view);
    OnClick(view->EndBattleButton(), [this] { LeaveBattle(); });
    ReportPauseChange("app_pause");
}

// A battle that has been won or lost goes on to its own end.
void PauseWindowSystem::LeaveBattle() {
    const auto* const battle = Owner->World->GetSingleSystem<BattleGlobalSystem>();
    // Giving up an undecided battle counts as a defeat, so it is reported and the game is forced
    // into LoseState. Otherwise the button just saves and closes.
    if (battle && battle->IsUndecided()) {
        ReportLevelFinish("leave");
        EntityManager::Command(ForceGameStateTransitionGlobalCommand{Identifiers::LoseState});
    }
    SaveAndClose();
}

void PauseWindowSystem::ReportPauseChange(std::string eventName) {
    if (IsQuitting()) return;   // quitting resumes nothing, and the analytics may have ended already
    auto* const time = Owner->World->GetSingleComponent<PlayTimeInfoComponent>();
    if (!time) return;
    Owner->World->Command(AnalyticsEventCommand{
        .EventName = std::move(eventName),
        .Parameters = {{"session_time", time->CurrentSessionTime}, {"time", time->LastPauseChangeTime}}});
    // The value has gone into the event above, so the next report does not count the same time
    // again.
    time->LastPauseChangeTime = 0;
}

}   // namespace Systems
