#include "game/systems/Services/PlayerGoldAnalyticsSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"
#include "framework/core/counters/Arithmetic.h"

namespace Systems {

void PlayerGoldAnalyticsSystem::FindTotals() {
    totals = EntityManager::GetSingleComponent<AnalyticsGlobalParametersComponent>();
}

void PlayerGoldAnalyticsSystem::CommandReact(const DiffCounterCommand<int>& command) {
    if (!totals || (command.Id != Identifiers::Gold && command.Id != Identifiers::CollectedGold)) return;
    const int change = command.Value - command.PreviousValue;
    int& total = change > 0 ? totals->GoldEarned : totals->GoldSpent;   // the spent total is negative
    total = Core::Sum(total, change);
}

}   // namespace Systems
