#include "game/systems/Services/BattleAnalytics.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"

namespace Systems {

int TowerHp() {
    const auto* const blocks =
        EntityManager::Default().GetComponentFromSingleTag<TowerTagComponent, TowerBlocksHolderComponent>();
    return blocks ? blocks->GetTowerHp() : 0;
}

int EnergyLevel() {
    const auto* const level = EntityManager::GetSingleComponent<EnergyLevelComponent>();
    return level ? level->Value : 0;
}

void ReportLevelStart() {
    const auto& course = SingleOf<AnalyticsGlobalParametersComponent>();
    EntityManager::Command(AnalyticsEventCommand{.EventName = "level_start",
                                                 .Parameters = {{"try_number", course.LevelTryCount()},
                                                                {"tower_hp", TowerHp()},
                                                                {"energy_level", EnergyLevel()}},
                                                 .UseEventsBuffer = true});
}

void ReportLevelFinish(std::string_view result) {
    const auto& course = SingleOf<AnalyticsGlobalParametersComponent>();
    EntityManager::Command(
        AnalyticsEventCommand{.EventName = "level_finish",
                              .Parameters = {{"time", SingleOf<PlayTimeInfoComponent>().LevelTryTime},
                                             {"result", std::string(result)},
                                             {"try_number", course.LevelTryCount()},
                                             {"current_stage", course.CurrentStageOrder},
                                             {"coins_collected", SingleOf<CollectedGoldComponent>().Value()},
                                             {"tower_hp", TowerHp()},
                                             {"energy_level", EnergyLevel()}}});
}

}   // namespace Systems
