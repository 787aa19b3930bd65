#include "game/systems/Services/PlayerGoldAnalyticsSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"

namespace Systems {

void PlayerGoldAnalyticsSystem::FindTotals() {
    totals = EntityManager::GetSingleComponent<AnalyticsGlobalParametersComponent>();
}

void PlayerGoldAnalyticsSystem::CommandReact(const DiffCounterCommand<int>& command) {
    if (!totals || (command.Id != Identifiers::Gold && command.Id != Identifiers::CollectedGold)) return;
    const int change = command.Value - command.PreviousValue;
    (change > 0 ? totals->GoldEarned : totals->GoldSpent) += change;   // the spent total is negative
}

}   // namespace Systems
