/*
 * Runs a battle from its opening to its result. ProcessState resets the distance and starts the
 * tower; after that the update and the global commands look for a result while IsUndecided holds.
 * Win and Lose are coroutines that stop the fighting first, then wait for a delay and for the
 * visual queue before they leave the state. Since the player may leave during a wait, they compare
 * the state's entry number before moving the game on.
 */
#include "game/systems/GameFlow/BattleGlobalSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "framework/core/SingleOf.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/systems/GameFlow/BattleControl.h"
#include "game/systems/Services/BattleAnalytics.h"

namespace Systems {

using foundation::Task;

namespace {

void CountTry() {
    auto& course = SingleOf<AnalyticsGlobalParametersComponent>();
    course.SetLevelCount(course.LevelCount() + 1);
    course.SetLevelTryCount(course.LevelTryCount() + 1);
    ++course.GameStartInLastMinute;
    EntityManager::Command(SaveCommand{});
}

// Enemies tagged as dead do not count, even if their entities still exist.
bool AreEnemiesLeft(Core::World& world) {
    EntitiesFilter& enemies = world.GetFilter(Filter::Get<EnemyTagComponent>(), Filter::Get<IsDeadTagComponent>());
    enemies.ForceUpdateFilter();
    return enemies.Count() > 0;
}

// The lock keeps its place in the queue until the caller removes it, so each path after this call
// must reach Remove.
Ref<VisualQueueLockComponent> JoinVisualQueue(Entity& owner) {
    const Ref lock = &owner.GetOrAddComponent<VisualQueueLockComponent>();
    VOSKDebug::Log("locker queue " + std::to_string(lock->QueueIndex));
    return lock;
}

}   // namespace

void BattleGlobalSystem::ProcessState(std::int32_t, std::int32_t) {
    // Cleared first, since IsUndecided stays false while the last battle's result stands.
    hasResult = false;
    CountTry();
    ReportLevelStart();
    // Otherwise UpdateLocal would measure the new road by the distance of the last battle.
    distance->SetValue(0);
    EntityManager::Command(ShowUICommand{Identifiers::BattleWindow_UIIdentifier});
    StartTower(*Owner->World);
    Owner->GetOrAddComponent<BattleInProgressGlobalTagComponent>();
    EntityManager::Command(BattleHasBegunCommand{});
}

void BattleGlobalSystem::UpdateLocal() {
    // A distance equal to the total length counts as covered: at 100 of 100 the road closes, at 99
    // the battle goes on.
    if (!IsUndecided() || distance->Value() < location->LocationConfig.TotalLength()) return;
    // Comes before the check for enemies, so the road closes at its end while the battle stays
    // undecided until the last enemy is dead.
    CloseRoad();
    if (AreEnemiesLeft(*Owner->World)) return;
    ReportLevelFinish("win");
    Win(this).Forget();
}

void BattleGlobalSystem::CommandGlobalReact(const LastFortressDeadCommand&) {
    if (IsUndecided()) Win(this).Forget();
}

void BattleGlobalSystem::CommandGlobalReact(const PlayerDeadCommand&) {
    if (!IsUndecided()) return;
    ReportLevelFinish("lose");
    Lose(this).Forget();
}

void BattleGlobalSystem::CommandGlobalReact(const ApplicationPauseChangedCommand& command) {
    // A pause that began outside the battle is not recorded, so the return from it opens no window
    // here.
    if (!gameState->IsNeededState(Identifiers::BattleState) || command.IsPaused == isPaused) return;
    isPaused = command.IsPaused;
    // The window opens when the application comes back, not when it goes to the background.
    if (!isPaused) EntityManager::Command(ShowUICommand{Identifiers::PauseWindow_UIIdentifier});
}

void BattleGlobalSystem::CloseRoad() { Owner->RemoveComponent<BattleInProgressGlobalTagComponent>(); }

// Sets hasResult before anything is stopped, so that whatever the stopping sets off finds the
// battle decided.
void BattleGlobalSystem::Decide() {
    hasResult = true;
    CloseRoad();
    StopTower(*Owner->World);
    StopEnemies(*Owner->World);
}

Task<> BattleGlobalSystem::Win(Ref<BattleGlobalSystem> self) {
    // Taken before the first wait. If the player leaves and begins another battle within the 1.5
    // seconds, the numbers differ and this win does not end the new battle.
    const int entry = self->gameState->Entry();
    self->Decide();
    co_await foundation::Delay(delayBeforeEnd);
    if (!self->IsStillIn(entry)) co_return;
    const Ref lock = JoinVisualQueue(*self->Owner);
    co_await lock->GetWaitForQueue();
    foundation::Log::Info("LevelComplete");
    // Removed whether or not the battle is still on, or the visuals queued behind it would go on
    // waiting.
    lock->Remove();
    if (self->IsStillIn(entry)) self->EndState();
}

// Takes its place in the queue before the delay, where Win does so after it, and therefore holds
// the lock through the delay. It leaves by a forced jump, because the normal end of a battle leads
// to WinState.
Task<> BattleGlobalSystem::Lose(Ref<BattleGlobalSystem> self) {
    const int entry = self->gameState->Entry();
    self->Decide();
    const Ref lock = JoinVisualQueue(*self->Owner);
    co_await lock->GetWaitForQueue();
    co_await foundation::Delay(delayBeforeEnd);
    lock->Remove();
    if (self->IsStillIn(entry)) EntityManager::Command(ForceGameStateTransitionGlobalCommand{Identifiers::LoseState});
}

}   // namespace Systems
