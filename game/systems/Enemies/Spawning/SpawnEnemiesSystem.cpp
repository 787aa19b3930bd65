/*
 * Spawns the enemies of a location during a battle. Each update finds the stage for the distance
 * travelled; a new stage empties the queue and may place a fortress. The queue holds a shuffled
 * cycle of enemy types, is refilled when it runs out, and gives up one type per interval. The
 * location's config has to be loaded first, and a reset command returns the counters to their
 * start. Making an actor can end the battle, so both spawning methods compare the game state's
 * entry before and after.
 */
#include "game/systems/Enemies/Spawning/SpawnEnemiesSystem.h"

#include "Scripts/Commands/Enemies.h"
#include "Scripts/Commands/Movement.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Balance/SheetDataComponents.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/SpawnComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "foundation/Clock.h"
#include "foundation/Random.h"
#include "framework/core/EntityManager.h"
#include "framework/core/SingleOf.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <algorithm>
#include <stdexcept>

namespace Systems {

namespace {

constexpr float cycleLength = 20;   // enemies in a cycle whose chances add up to 1

// Limits for mistyped balance sheets.
constexpr float mostCopies = 2000;
// Keeps an interval of zero or less from spawning an enemy in every frame.
constexpr float shortestInterval = 0.05f;

// Takes only x and y from the camera, so its depth never reaches a spawned unit.
glm::vec3 CameraShift(Core::World& world) {
    return {glm::vec2(GetPosition(*SingleOf<MainCameraComponent>(world).Owner)), 0};
}

// Throws for a container without a spawn point type. Callers ask before they make the actor, so a
// failure leaves no half-made unit behind.
std::int32_t SpawnPointTypeOf(const ActorContainer& enemy) {
    if (const auto* const type = enemy.GetComponent<SpawnPointTypeComponent>()) return type->Id();
    throw std::logic_error(enemy.Name() + " has no SpawnPointTypeComponent");
}

void SetupBody(const Runhost::Actor& enemy) {
    auto* const body = enemy.Object().Get<RigidBody>();
    const auto* const settings = enemy.GetVOSKComponent<Rigidbody2DDefaultSettingsComponent>();
    if (body && settings) body->SetKinematic(settings->IsKinematic);
}

void SetupStats(Entity& enemy, const EnemyStatsData& stats) {
    enemy.GetOrAddComponent<MoveSpeedComponent>().Setup(stats.MoveSpeed);
    enemy.GetOrAddComponent<HealthComponent>().SetupBaseValue(stats.Health);
    enemy.GetOrAddComponent<DamageComponent>().Setup(stats.Damage);
}

}   // namespace

void SpawnEnemiesSystem::InitSystem() {
    // The second set of types is left out: this filter holds living monsters without fortresses,
    // the next one living fortresses.
    enemies = &Owner->World->GetFilter(Filter::Get<EnemyTagComponent>(),
                                       Filter::Get<IsDeadTagComponent, FortressTagComponent>());
    fortress = &Owner->World->GetFilter(Filter::Get<EnemyTagComponent, FortressTagComponent>(),
                                        Filter::Get<IsDeadTagComponent>());
}

void SpawnEnemiesSystem::SetupCurrentLocationConfig() {
    currentLocationConfig = locationInfo->GetLocationConfigContainer(playerProgress->Value);
}

void SpawnEnemiesSystem::CommandGlobalReact(const ResetStateCommand&) {
    currentFortressOrder = 0;
    // Differs from the order of any stage counted from 0, so the first update of the next battle
    // enters its stage as a new one.
    currentStageOrder = -1;
    spawnTypeQueue.clear();
    cooldown = 0;
    if (auto* const analytics = EntityManager::GetSingleComponent<AnalyticsGlobalParametersComponent>())
        analytics->CurrentStageOrder = -1;
}

void SpawnEnemiesSystem::UpdateLocal() {
    if (IsValidState() && Owner->ContainsMask<BattleInProgressGlobalTagComponent>() &&
        !currentLocationConfig.Stages.empty())
        SpawningEnemies();
}

void SpawnEnemiesSystem::SpawningEnemies() {
    const StageContainer& stage = currentLocationConfig.GetStageByDistance(playerDistance->Value());
    if (stage.Order != currentStageOrder) {
        // Noted before the reaction, so that a failure in there doesn't enter the same stage, and
        // count its fortress, again in the next update.
        currentStageOrder = stage.Order;
        StageChangedReact(stage);
    }
    // Comes after the stage check, because the refill reads currentStageOrder.
    if (spawnTypeQueue.empty()) PrepareSpawnQueue();

    if (cooldown > 0) {
        cooldown -= foundation::Clock::DeltaTime();
        return;
    }
    // Set before the spawning, so that an enemy that can't be made still costs a full interval and
    // isn't tried again in the next frame.
    cooldown = std::max(shortestInterval, stage.SpawnInterval);
    if (spawnTypeQueue.empty()) return;
    const std::int32_t enemyType = spawnTypeQueue.back();
    // Taken off before the spawn, so a type that fails doesn't block the ones behind it.
    spawnTypeQueue.pop_back();
    SpawnEnemy(enemyType, stage);
}

void SpawnEnemiesSystem::StageChangedReact(const StageContainer& stage) {
    VOSKDebug::Log("Enter new stage " + std::to_string(stage.Order));
    UpdateAnalyticsData(stage.Order);
    // Drops what is left of the old stage's cycle; the update then refills the queue from the new
    // stage.
    spawnTypeQueue.clear();
    // Last, since the stage goes on without a fortress that can't be made.
    if (stage.EndBlocker.Blocker) SpawnBlocker(*stage.EndBlocker.Blocker, currentFortressOrder++, stage.Length);
}

void SpawnEnemiesSystem::PrepareSpawnQueue() {
    const StageContainer* const stage = currentLocationConfig.TryGetStageByIndex(currentStageOrder);
    if (!stage) return;
    // The fraction is cut off: a chance of 0.25 gives 5 copies, 0.33 gives 6 (from 6.6), and 0.04
    // gives none (from 0.8). Negative chances fail the check as well, so the cast never sees them.
    for (const EnemyStatsData& stats : stage->EnemyStats)
        if (const float copies = std::min(stats.SpawnChance * cycleLength, mostCopies); copies >= 1)
            spawnTypeQueue.insert(spawnTypeQueue.end(), static_cast<std::size_t>(copies), stats.EnemyType.Id);
    std::ranges::shuffle(spawnTypeQueue, foundation::Random::Generator());
}

void SpawnEnemiesSystem::UpdateAnalyticsData(int stageOrder) {
    auto* const analytics = EntityManager::GetSingleComponent<AnalyticsGlobalParametersComponent>();
    if (!analytics) return;
    analytics->CurrentStageOrder = stageOrder;
    // Saves only on a new record: entering stage 3 with a maximum of 5 changes the current stage
    // alone.
    if (analytics->MaxStageCount() >= stageOrder) return;
    analytics->SetMaxStageCount(stageOrder);
    EntityManager::Command(SaveCommand{});
}

void SpawnEnemiesSystem::SpawnEnemy(std::int32_t enemyType, const StageContainer& stage) {
    // A type that the location has no container for is skipped without an error.
    const ActorContainer* const container = currentLocationConfig.TryGetEnemyActorContainerByType(enemyType);
    if (!IsValidState() || !container) return;
    Core::World& world = *Owner->World;
    const std::int32_t pointType = SpawnPointTypeOf(*container);
    const int entry = gameState->Entry();
    Runhost::Actor& actor = MakeActor(*container, &world);
    if (gameState->Entry() != entry) return actor.VoskDestroy();   // a part of its view has ended the battle

    const SpawnPointData point = SingleOf<FieldInfoComponent>(world).GetRandomSpawnPosition(pointType);
    actor.GetTransform().SetPosition(StartPosition(pointType, point.Position));
    SetupBody(actor);
    Entity& enemy = *actor.Entity();
    InitOrDestroy(actor);

    // Follows the initialisation, so the stage's numbers replace those the unit came with. A type
    // without a row keeps its own.
    if (const EnemyStatsData* const stats = stage.TryGetEnemyStatsDataByType(enemyType)) SetupStats(enemy, *stats);
    enemy.Command(SetMoveCommand{true});   // after its speed is known
    enemy.Command(SetSortingCommand{point.SortingOrder});
    enemy.Command(SetPhysicsLayerCommand{point.Layer});
    enemy.GetOrAddComponent<RoadLineComponent>().LineId = point.RoadLineId;
}

// Flyers come out of the fortress while one stands.
glm::vec3 SpawnEnemiesSystem::StartPosition(std::int32_t spawnPointType, const glm::vec3& onScreen) {
    if (spawnPointType == Identifiers::AirSpawnPoint) {
        // Refreshed first, so that a fortress that has just fallen is no longer a starting point.
        fortress->ForceUpdateFilter();
        if (const Entity* const first = fortress->FirstOrDefault()) return GetPosition(*first);
    }
    // Spawn points are relative to the camera: a point at x = 12 with the camera at 40 becomes 52.
    return onScreen + CameraShift(*Owner->World);
}

void SpawnEnemiesSystem::SpawnBlocker(const ActorContainer& blocker, int fortressOrder, float stageLength) {
    Core::World& world = *Owner->World;
    const std::int32_t pointType = SpawnPointTypeOf(blocker);
    const int entry = gameState->Entry();
    Runhost::Actor& actor = MakeActor(blocker, &world);
    if (gameState->Entry() != entry) return actor.VoskDestroy();

    const SpawnPointData point = SingleOf<FieldInfoComponent>(world).GetRandomSpawnPosition(pointType);
    // Only the height comes from the spawn point. With the camera at 40 and a stage length of 60,
    // the fortress stands at x = 100.
    actor.GetTransform().SetPosition(CameraShift(world) + glm::vec3(stageLength, point.Position.y, 0));
    InitOrDestroy(actor);

    // Without a sheet, or a row for this location and fortress, the fortress keeps the health it
    // was made with.
    const auto* const sheet = world.GetSingleComponent<FortressSheetDataComponent>();
    if (const auto* const row = sheet ? sheet->TryGetFortressData(playerProgress->Value, fortressOrder) : nullptr)
        actor.GetOrAddVOSKComponent<HealthComponent>().SetupBaseValue(static_cast<float>(row->Hp));
}

// Walks all living monsters and keeps the one with the largest x. Of several at the same x, the
// first one found stays.
Entity* SpawnEnemiesSystem::TryGetFarthestEnemyRight() {
    enemies->ForceUpdateFilter();
    Entity* farthest = nullptr;
    for (Entity& enemy : *enemies)
        if (!farthest || GetPosition(enemy).x > GetPosition(*farthest).x) farthest = &enemy;
    return farthest;
}

}   // namespace Systems
