/*
 * Finishes a won battle, moves the player's progress to the next location and saves, all on entry
 * to the state. A coroutine then keeps the battle window open until the visual queue is done, and
 * only then ends the state.
 */
#include "game/systems/GameFlow/WinStateSystem.h"

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "framework/core/SingleOf.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "game/systems/GameFlow/BattleControl.h"

#include <limits>

namespace Systems {

void WinStateSystem::ProcessState(std::int32_t, std::int32_t) {
    CloseBattle(*Owner->World);
    DestroyEnemies();
    MoveToNextLocation();
    // Saved after the progress has moved on but before the wait for the coins, so that quitting
    // during the wait does not cost the win.
    EntityManager::Command(SaveCommand{});
    EndWhenCoinsHaveLanded(this).Forget();
}

void WinStateSystem::DestroyEnemies() {
    EntitiesFilter& enemies = Owner->World->GetFilter<EnemyTagComponent>();
    // Brings the filter up to date, so that enemies tagged since its last update are included.
    enemies.ForceUpdateFilter();
    for (Entity& enemy : enemies) EntityManager::Command(DestroyEntityWorldCommand{&enemy});
}

void WinStateSystem::MoveToNextLocation() {
    const Core::World& world = *Owner->World;
    SingleOf<MaxCollectedGoldFromLocationComponent>(world).Value = 0;
    SingleOf<TowerStateComponent>(world).ClearData();
    SingleOf<PlayerGoldComponent>(world).SetValue(0);
    SingleOf<EnergyLevelComponent>(world).Value = 0;
    EntityManager::Command(UpdatePurchaseDataCommand{});   // the energy's price follows its level

    int& location = SingleOf<PlayerProgressComponent>(world).Value;
    // Stops at the largest int, because signed overflow is undefined: 4 becomes 5, but the maximum
    // stays as it is.
    if (location < std::numeric_limits<int>::max()) ++location;

    auto& course = SingleOf<AnalyticsGlobalParametersComponent>(world);
    course.SetMaxStageCount(0);
    course.SetLevelTryCount(0);
}

foundation::Task<> WinStateSystem::EndWhenCoinsHaveLanded(Ref<WinStateSystem> self) {
    const Ref lock = &self->Owner->GetOrAddComponent<VisualQueueLockComponent>();
    co_await lock->GetWaitForQueue();
    // Removed before the disposal check, so that the lock does not stay on the entity when the
    // system is gone.
    lock->Remove();
    if (self->IsDisposed) co_return;
    EntityManager::Command(HideUICommand{Identifiers::BattleWindow_UIIdentifier});
    self->EndState();
}

}   // namespace Systems
