/*
 * Sets the length of the loading bar, then loads the player and counts the session on top of
 * whatever the analytics component holds after the load command.
 */
#include "game/systems/GameFlow/PlayerLoadSaveSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void PlayerLoadSaveSystem::InitSystem() {
    constexpr float startUpSteps = 3;   // the services, the save and the balance sheets
    EntityManager::Command(SetLoadingProgressMaxCommand{startUpSteps});
}

void PlayerLoadSaveSystem::ProcessState(std::int32_t, std::int32_t) {
    EntityManager::Command(LoadCommand{});
    EntityManager::Command(PlayerWasLoadedCommand{});
    // The save's share of the steps set in InitSystem; PrivacyPolicyStateSystem reports the one
    // for the services.
    EntityManager::Command(AddLoadingProgressCommand{1});
    auto& course = *EntityManager::GetSingleComponent<AnalyticsGlobalParametersComponent>();
    course.SetSessionCount(course.SessionCount() + 1);
    course.SessionStartTime = foundation::DateTime::Now();
    EndState();
}

}   // namespace Systems
