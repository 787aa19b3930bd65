/*
 * Runs the real game with invented stage tables to check when, where and in what numbers enemies
 * enter. Begin replaces the enemies and intervals of the first two stages, starts the battle and
 * waits for the first enemy, so tests begin with a field that is not empty. The tower stands
 * still, and a test reaches the second stage by writing the player's distance itself. Expected
 * positions are taken from the camera and the field's own spawn points, not written down as
 * numbers.
 */
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Balance/SheetDataComponents.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/SpawnComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/Presentation/Camera/MainCameraComponent.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "engine/animation/SkeletonAnimation.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Enemies/Spawning/SpawnEnemiesSystem.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

#include <map>
#include <set>

using namespace Components;

namespace {

class SpawningTest : public testing::Test {
protected:
    using Counts = std::map<std::string, int>;

    // Starts a battle whose first two stages have these enemies. The tower stands still.
    void Begin(std::vector<EnemyStatsData> enemies, float interval, int location = 0) {
        game.Start({.location = location});
        auto& locations = game.Single<LocationInfoComponent>();
        // Both tables cover stages 0 and 1, because EnterFortressStage moves the battle on into
        // the second one.
        locations.Setup(MakeStageTable(
            std::vector<LocationEnemyStatsDataContainer>{{location, 0, enemies}, {location, 1, enemies}}));
        locations.Setup(
            MakeStageTable(std::vector<LocationSpawnContainer>{{location, 0, interval}, {location, 1, interval}}));
        // Sent once both tables are in place and before the battle starts, so whoever prepares for
        // a loaded location finds the new figures.
        game.World().Command(Commands::LocationLoadFinishedCommand{});
        game.Tower().GetComponent<MoveSpeedComponent>()->Setup(0);
        game.GoTo(Identifiers::BattleState);
        game.RunUntil([&] { return !Enemies().empty(); }, 0.1f);
    }
    static EnemyStatsData Stats(std::int32_t type, float chance) {
        // Unusual figures, so a test that finds them on an enemy knows they came from the stage
        // table and not from the container.
        EnemyStatsData stats{.SpawnChance = chance, .MoveSpeed = 0.5f, .Health = 7777, .Damage = 0.25f};
        stats.EnemyType.Id = type;
        return stats;
    }
    std::vector<Entity*> Enemies() { return game.AllWith<EnemyTagComponent>(); }
    Counts CountEnemies() {
        Counts counts;
        // Counted by container, so two enemy types that use the same container fall under one
        // name.
        for (const Entity* const enemy : Enemies()) ++counts[std::string(enemy->ContainerID())];
        return counts;
    }
    float CameraX() { return GetPosition(*game.Single<MainCameraComponent>().Owner).x; }
    // Reads location 0 whatever location Begin was given, so it suits only tests that fight there.
    float StageLength(std::size_t order) {
        return game.Single<LocationInfoComponent>().GetLocationConfig(0).Stages[order].Length;
    }
    void EnterFortressStage() {
        // A distance equal to the whole first stage is where the second begins. The frame after it
        // lets the game notice.
        game.Single<PlayerDistanceComponent>().SetValue(StageLength(0));
        game.RunFrames(1);
    }

    RunningGame game;
};

TEST_F(SpawningTest, AnEnemyAppearsBeyondTheScreenOnItsLineWithTheStagesStats) {
    Begin({Stats(Identifiers::MiniBoss, 1)}, 1);
    const Entity& enemy = *Enemies().at(0);
    // The spawn point is relative to the camera, and a mini boss has one of its own. The tolerance
    // leaves room for the steps it may already have taken.
    EXPECT_NEAR(GetPosition(enemy).x, CameraX() + game.Single<FieldInfoComponent>().GetMiniBossSpawnPoint().Position.x,
                0.1f);
    EXPECT_EQ(enemy.GetComponent<RoadLineComponent>()->LineId, Identifiers::RoadLine2);
    EXPECT_FLOAT_EQ(GetPosition(enemy).y, game.Single<FieldInfoComponent>().GetGroundY(Identifiers::RoadLine2));
    const SceneObject& view = GetTransform(enemy).Object();
    EXPECT_EQ(view.Layer(), engine::Layers::Index("RoadLine2"));
    EXPECT_EQ(view.GetBelow<SkeletonAnimation>()->SortingOrder(),
              game.Single<FieldInfoComponent>().GetMiniBossSpawnPoint().SortingOrder);
    EXPECT_EQ(enemy.GetComponent<MoveSpeedComponent>()->Value(), 0.5f);
    EXPECT_EQ(enemy.GetComponent<HealthComponent>()->Value(), 7777);
    EXPECT_EQ(enemy.GetComponent<DamageComponent>()->Value(), 0.25f);

    // With an interval of 1 second, the first enemy is joined by two more within 2.2 seconds,
    // which makes three.
    game.Run(2.2f);
    EXPECT_EQ(Enemies().size(), 3u);
    auto& spawner = *game.Single<GameStateComponent>().Owner->GetSystem<Systems::SpawnEnemiesSystem>();
    EXPECT_EQ(spawner.TryGetFarthestEnemyRight(),
              std::ranges::max(Enemies(), {}, [](const Entity* one) { return GetPosition(*one).x; }));
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(SpawningTest, EveryEnemyOfEveryLocationEntersWithAllItsArtBeyondTheEdge) {
    // This first start serves only to read the list of locations. Begin starts the game afresh for
    // each of them.
    game.Start();
    const int locations = static_cast<int>(game.Single<LocationInfoComponent>().LocationLinks.size());
    for (int location = 0; location < locations; ++location) {
        std::vector<EnemyStatsData> types;
        // Equal small chances for all types of the location and a short interval bring every type
        // in soon.
        for (const TypeToEnemy& row : game.Single<LocationInfoComponent>().GetLocationConfig(location).TypeToEnemyMap)
            types.push_back(Stats(row.Type.Id, 0.05f));
        Begin(types, 0.05f, location);

        // Several of each type, because the road lines shift their figures by different amounts.
        std::set<const Entity*> entered;
        game.RunUntil([&] {
            for (const Entity* const enemy : Enemies()) {
                // Each enemy is measured once, when it is first seen. Later it walks into view,
                // and the check would fail for good reason.
                if (!entered.insert(enemy).second) continue;
                const auto& figure = *GetTransform(*enemy).Object().GetBelow<SkeletonAnimation>();
                // The left edge of the drawn figure is tested, not its position, since wide art
                // could show on the screen while its origin is still outside.
                EXPECT_GT(figure.WorldBounds().min.x - CameraX(), 5.4f) << enemy->ContainerID();
            }
            // Goes on until ten enemies per type have come on average.
            return entered.size() >= 10 * types.size();
        });
    }
}

TEST_F(SpawningTest, ACycleHoldsEachTypeInItsShare) {
    // In a cycle of 20 the shares are 15, 5 and 0.8. The last is less than one whole enemy, so no
    // mini boss comes.
    Begin({Stats(Identifiers::Basic, 0.75f), Stats(Identifiers::Fat, 0.25f), Stats(Identifiers::MiniBoss, 0.04f)},
          0.05f);
    game.RunUntil([&] { return Enemies().size() == 20; });
    const auto& location = game.Single<LocationInfoComponent>().GetLocationConfig(0);
    Counts shares;
    // Adds instead of assigning, because both types may lead to the same container, and
    // CountEnemies would then report 20 under one name.
    shares[location.TryGetEnemyActorContainerByType(Identifiers::Basic)->Name()] += 15;
    shares[location.TryGetEnemyActorContainerByType(Identifiers::Fat)->Name()] += 5;
    EXPECT_EQ(CountEnemies(), shares);
}

TEST_F(SpawningTest, MistypedNumbersDoNotFloodTheField) {
    // A huge chance together with no interval at all. Enemies must still come, but after a second
    // there may be no more than 21.
    Begin({Stats(Identifiers::Basic, 1e30f)}, 0);
    game.Run(1);
    EXPECT_THAT(Enemies().size(), testing::AllOf(testing::Gt(10u), testing::Le(21u)));
}

TEST_F(SpawningTest, NothingComesWithoutTheBattleTag) {
    Begin({Stats(Identifiers::Basic, 1)}, 0.1f);
    game.Single<GameStateComponent>().Owner->RemoveComponent<BattleInProgressGlobalTagComponent>();
    // Long enough for several more enemies at an interval of 0.1, yet the one from Begin must stay
    // alone.
    game.Run(0.5f);
    EXPECT_EQ(Enemies().size(), 1u);
}

TEST_F(SpawningTest, AStageBringsItsFortressOnceAndFlyersComeOutOfIt) {
    Begin({Stats(Identifiers::Fly, 1)}, 0.5f);
    // Gives the first fortress of the location a health that cannot be mistaken for its
    // container's.
    game.Single<FortressSheetDataComponent>().Data = {{.Location = 0, .Order = 0, .Hp = 4321}};
    EnterFortressStage();
    const Entity& fortress = *game.AllWith<FortressTagComponent>().at(0);
    // The fortress is placed one length of the newly entered stage ahead of the camera.
    EXPECT_NEAR(GetPosition(fortress).x, CameraX() + StageLength(1), 0.05f);
    EXPECT_EQ(fortress.GetComponent<HealthComponent>()->Value(), 4321);

    game.RunUntil([&] { return Enemies().size() == 3; }, 1);
    // Stops in the very frame the count is reached, when the newest flyer has not yet left its
    // starting point, so the positions can be compared exactly. The fortress must be excluded, as
    // it would match itself.
    EXPECT_THAT(Enemies(), testing::Contains(testing::Truly([&](const Entity* flyer) {
                    return flyer != &fortress && GetPosition(*flyer) == GetPosition(fortress);
                })));
    // More time has passed in the same stage, and no second fortress has come.
    EXPECT_EQ(game.AllWith<FortressTagComponent>().size(), 1u);
}

TEST_F(SpawningTest, TheNextBattleCountsStagesAndFortressesAnew) {
    // With an interval of 100 seconds no second enemy arrives during the test, so each battle
    // shows just its first one.
    Begin({Stats(Identifiers::Basic, 1)}, 100);
    game.Single<FortressSheetDataComponent>().Data = {{.Location = 0, .Order = 0, .Hp = 4321}};
    EnterFortressStage();
    const auto& analytics = game.Single<AnalyticsGlobalParametersComponent>();
    EXPECT_EQ(analytics.CurrentStageOrder, 1);

    game.GoTo(Identifiers::WaitForStartBattleState);
    // Minus one stands for no stage yet, so the count starts over with the next battle, while the
    // furthest stage reached is kept at 1.
    EXPECT_EQ(analytics.CurrentStageOrder, -1);
    EXPECT_EQ(analytics.MaxStageCount(), 1);
    game.GoTo(Identifiers::BattleState);
    game.RunFrames(2);
    // A single enemy means that the old one was cleared away and that the new battle did not wait
    // out the rest of the old interval.
    EXPECT_EQ(Enemies().size(), 1u);
    EnterFortressStage();
    // The sheet has a row for order 0 only. A fortress count carried over from the first battle
    // would look for order 1 and miss this health.
    EXPECT_EQ(game.AllWith<FortressTagComponent>().at(0)->GetComponent<HealthComponent>()->Value(), 4321);
}

}   // namespace
