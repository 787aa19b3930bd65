// Cases that the game's own data never brings about: the world moves on while a view is fetched, and an enemy has a
// saw.
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "foundation/Files.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/systems/Enemies/EnemyFightTest.h"

using namespace Components;

namespace {

// Runs while its view is being made, which is during the wait of whoever asked for the view.
struct WhileFetched final : engine::BehaviourOf<WhileFetched> {
    static inline std::function<void()> happens;
    static FieldTable Fields() { return {}; }
    void OnEnabled() override {
        if (happens) std::exchange(happens, {})();
    }
};

struct AlteredEnemyAssets {
    AlteredEnemyAssets() {
        for (const std::string view : {"Enemies/GlobView", "Enemies/WalkerView", "Fortresses/FortressView"}) {
            const std::string file = "prefabs/" + view + ".json";
            assets.Write(file, Merged(foundation::ReadFile(assets.path / file),
                                      R"({"behaviours": [{"type": "WhileFetched"}]})"));
        }
        assets.Write("containers/Enemies/Sawyer.json", R"({
            "type": "ActorReferenceContainer", "references": ["CrowdMemberContainer"],
            "components": [{"type": "CooldownComponent", "values": {"value": 1}}], "systems": ["SawAttackSystem"]})");
    }
    CopyOfAssets assets;
};

class AlteredEnemyDataTest : protected AlteredEnemyAssets, public EnemyFightTest {
protected:
    AlteredEnemyDataTest() : EnemyFightTest({.assets = assets.path}) {}
    ~AlteredEnemyDataTest() override { WhileFetched::happens = {}; }

    void DuringTheNextFetch(std::function<void()> event) {
        WhileFetched::happens = std::move(event);
        game.RunUntil([] { return !WhileFetched::happens; });
    }
    void BeginAnotherBattle() { game.Single<GameStateComponent>().SetState(Identifiers::BattleState); }
};

TEST_F(AlteredEnemyDataTest, AnEnemyWithASawStrikesOnceInItsCooldown) {
    Begin();
    Place("Sawyer", {3, 0});
    game.RunUntil([&] { return Lost(0) > 0; });
    game.Run(1.5f);
    EXPECT_EQ(Lost(0), 2 * 7);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(AlteredEnemyDataTest, AShotWhoseTargetVanishesGoesBackToItsPool) {
    Begin(0);
    Place("EyeContainer", {4, 4});
    DuringTheNextFetch([&] {
        for (Entity* const part : game.AllWith<TowerPartTagComponent>()) part->VoskDestroy();
    });
    EXPECT_TRUE(game.AllWith<TargetPositionComponent>().empty());
    EXPECT_EQ(game.Find("GlobView"), nullptr);
}

TEST_F(AlteredEnemyDataTest, WhatWasOrderedInOneBattleDoesNotAppearInTheNext) {
    game.Start({}, Identifiers::BattleState);
    game.RunFrames(2);
    const std::size_t before = game.AllWith<EnemyTagComponent>().size();
    DuringTheNextFetch([&] { BeginAnotherBattle(); });
    EXPECT_EQ(game.AllWith<EnemyTagComponent>().size(), before);

    const float firstStage = game.Single<LocationInfoComponent>().GetLocationConfig(0).Stages[0].Length;
    game.Single<PlayerDistanceComponent>().SetValue(firstStage);
    DuringTheNextFetch([&] { BeginAnotherBattle(); });
    EXPECT_TRUE(game.AllWith<FortressTagComponent>().empty());
}

}   // namespace
