#include "game/save/PlayerLoadSaveSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/serialization/JSONResolvers.h"

namespace Systems {

void PlayerLoadSaveSystem::InitSystem() {
    constexpr float startUpSteps = 3;   // the services, the save and the balance sheets
    EntityManager::Command(SetLoadingProgressMaxCommand{startUpSteps});
}

void PlayerLoadSaveSystem::ProcessState(std::int32_t, std::int32_t) {
    EntityManager::Command(LoadCommand{});
    EntityManager::Command(AddLoadingProgressCommand{1});
    UpdateAnalyticsData();
    EndState();
}

void PlayerLoadSaveSystem::UpdateAnalyticsData() {
    auto& course = SingleOf<AnalyticsGlobalParametersComponent>();
    course.SetSessionCount(course.SessionCount() + 1);
    course.SessionStartTime = foundation::DateTime::Now();
}

void PlayerLoadSaveSystem::Save() {
    if (isLoaded) file.Write(JSONEntityContainer().SerializeEntitySavebleOnly(*Owner).Text());
}

void PlayerLoadSaveSystem::Load() {
    try {
        if (const auto text = file.Read()) Apply(*text);
    } catch (const std::exception& error) {
        ReportFault(error.what());
    }
    isLoaded = true;
    EntityManager::Command(PlayerWasLoadedCommand{});
}

void PlayerLoadSaveSystem::Apply(std::string_view text) {
    JSONEntityContainer save;
    const auto textFaults = save.Parse(text);
    const auto elementFaults = save.DeserializeToEntity(*Owner);
    for (const std::string& fault : textFaults) ReportFault(fault);
    for (const std::string& fault : elementFaults) ReportFault(fault);
    if (textFaults.empty() && elementFaults.empty()) Owner->GetOrAddComponent<PlayerWasLoadedTagComponent>();
}

void PlayerLoadSaveSystem::ReportFault(std::string_view fault) {
    VOSKDebug::LogError("we cant load player");
    file.ReportDamage(fault);
}

}   // namespace Systems
