#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "framework/core/Filter.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

#include <vector>

namespace Systems {

/// [Enemy, Spawn, Battle] Sends the enemies of the stage that the tower has reached, and places the stage's fortress.
class SpawnEnemiesSystem final
    : public SystemOf<SpawnEnemiesSystem, BaseSystem, IUpdatable, IReactGlobalCommand<LocationLoadFinishedCommand>,
                      IReactGlobalCommand<ResetStateCommand>, IReactGlobalCommand<LastFortressDeadCommand>> {
public:
    void InitSystem() override;
    void UpdateLocal() override;
    void CommandGlobalReact(const LocationLoadFinishedCommand&) override { SetupCurrentLocationConfig(); }
    void CommandGlobalReact(const ResetStateCommand&) override;
    void CommandGlobalReact(const LastFortressDeadCommand&) override {}   // the end of the battle stops the spawning

    // Places one enemy of the location beyond the screen's right edge, with the stage's stats for its type.
    void SpawnEnemy(std::int32_t enemyType, const StageContainer& stage);
    Entity* TryGetFarthestEnemyRight();   // null when no monster lives

private:
    bool IsValidState() const { return gameState->IsNeededState(Identifiers::BattleState); }
    void SetupCurrentLocationConfig();
    void SpawningEnemies();
    void StageChangedReact(const StageContainer& stage);
    void PrepareSpawnQueue();
    void UpdateAnalyticsData(int stageOrder);
    glm::vec3 StartPosition(std::int32_t spawnPointType, const glm::vec3& onScreen);
    void SpawnBlocker(const ActorContainer& blocker, int fortressOrder, float stageLength);

    Single<GameStateComponent> gameState{this};
    Single<PlayerProgressComponent> playerProgress{this};
    Single<LocationInfoComponent> locationInfo{this};
    Single<PlayerDistanceComponent> playerDistance{this};

    LocationConfigContainer currentLocationConfig;
    float cooldown = 0;   // seconds until the next enemy
    int currentStageOrder = -1;
    int currentFortressOrder = 0;
    // One shuffled cycle of enemy types, taken from the back. A cycle holds each type in its exact share.
    std::vector<std::int32_t> spawnTypeQueue;
    EntitiesFilter *enemies = nullptr, *fortress = nullptr;
};

}   // namespace Systems
