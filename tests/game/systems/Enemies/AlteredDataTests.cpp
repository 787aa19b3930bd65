// Cases that the game's own data never brings about: a part of a view changes the world while the view is made, an
// enemy has a saw, or walks by a velocity of its own.
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Locations/LocationConfig.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "engine/physics/RigidBody.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/systems/Enemies/EnemyFightTest.h"

using namespace Components;

namespace {

// Runs while its view is being made.
struct WhileMade final : engine::BehaviourOf<WhileMade> {
    // Static, because the engine makes the behaviour from prefab data and a test has no pointer to
    // the instance. All views that carry the behaviour share this one slot.
    static inline std::function<void()> happens;
    static FieldTable Fields() { return {}; }
    void OnEnabled() override {
        // The slot is emptied before the event runs. If the event itself causes another view to be
        // enabled, that view finds nothing to do, so an event runs once.
        if (happens) std::exchange(happens, {})();
    }
};

// Builds the altered copy of the assets. It is a class of its own so that it can be a base that is
// complete before the game opens the copy.
struct AlteredEnemyAssets {
    AlteredEnemyAssets() {
        // With no event set the behaviour does nothing, so the other tests can use these views as
        // they are.
        for (const std::string view : {"Enemies/GlobView", "Enemies/WalkerView", "Fortresses/FortressView"})
            assets.Extend("prefabs/" + view + ".json", R"({"behaviours": [{"type": "WhileMade"}]})");
        // A crowd member whose attack is the saw. Its cooldown of 1 second is what the number of
        // strikes in the test below rests on.
        assets.Write("containers/Enemies/Sawyer.json", R"({
            "type": "ActorReferenceContainer", "references": ["CrowdMemberContainer"],
            "components": [{"type": "CooldownComponent", "values": {"value": 1}}], "systems": ["SawAttackSystem"]})");
        // A walker's view whose body is moved by its velocity. Without gravity it keeps its height
        // while it is pushed along the road.
        assets.Write("prefabs/Enemies/PushedView.json", R"({"prefab": "WalkerView", "behaviours": [
            {"type": "RigidBody", "values": {"kinematic": false, "gravityScale": 0}}]})");
        // What the two self-moving walkers have in common: a speed of 2 to the left and the
        // systems for contacts and abilities. Merged then adds the system that moves them and the
        // view, so that a difference between the two can come only from those.
        const std::string_view free = R"({
            "type": "ActorReferenceContainer", "references": ["BaseEnemyContainer"],
            "components": [
                {"type": "MoveSpeedComponent", "values": {"baseValue": 2}},
                {"type": "MoveDirectionComponent", "values": {"direction": [-1, 0]}},
                {"type": "MaxMoveSpeedComponent", "values": {"value": 1000000}},
                {"type": "AbilitiesHolderComponent", "values": {"AbilitiesContainers": ["SlowDownAbility"]}},
                {"type": "ColliderAbilityHolderComponent", "values": {"passiveAbility": "SlowDownAbility"}},
                "ContactInfoComponent", "BodyBoundsProviderComponent"],
            "systems": ["ContactSystem", "AbilitiesSystem", "CollisionAbilitySystem"]})";
        assets.Write("containers/Enemies/Marcher.json", Merged(free, R"({"systems": ["MoveSystem"], "components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "WalkerView"}}]})"));
        assets.Write("containers/Enemies/Pushed.json", Merged(free, R"({"systems": ["UnitMoveSystem"], "components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "PushedView"}}]})"));
    }
    CopyOfAssets assets;
};

// The order of the bases matters: AlteredEnemyAssets is constructed first, so assets.path is ready
// when EnemyFightTest receives it.
class AlteredEnemyDataTest : protected AlteredEnemyAssets, public EnemyFightTest {
protected:
    AlteredEnemyDataTest() : EnemyFightTest({.assets = assets.path}) {}
    // The slot outlives the test. An event that never ran would still refer to locals and a
    // fixture that are gone, and the next test to make such a view would call it.
    ~AlteredEnemyDataTest() override { WhileMade::happens = {}; }

    // The event runs in the middle of a frame, when one of the three extended views is next
    // enabled. The empty slot is the sign that it has run, so on return the event is over and its
    // captured references are no longer needed.
    void WhileTheNextViewIsMade(std::function<void()> event) {
        WhileMade::happens = std::move(event);
        game.RunUntil([] { return !WhileMade::happens; });
    }
    // Sets the state on the component and runs no frames itself, since the tests call it from
    // inside a frame.
    void BeginAnotherBattle() { game.Single<GameStateComponent>().SetState(Identifiers::BattleState); }
};

TEST_F(AlteredEnemyDataTest, AnEnemyWithASawStrikesOnceInItsCooldown) {
    Begin();
    Place("Sawyer", {3, 0});
    game.RunUntil([&] { return Lost(0) > 0; });
    // With strikes at 0 and 1 second after the first loss, and the next not due before 2, a run of
    // 1.5 seconds holds exactly one more strike: 2 * 7 = 14.
    game.Run(1.5f);
    EXPECT_EQ(Lost(0), 2 * 7);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(AlteredEnemyDataTest, TheBarrierHoldsAWalkerWithAVelocityOfItsOwn) {
    for (const char* const container : {"Marcher", "Pushed"}) {
        SCOPED_TRACE(container);
        Begin();
        Entity& first = Place(container, {3.5f, 0});
        game.RunUntil([&] { return first.ContainsMask<StopedByBarrierTagComponent>(); });
        const float atBarrier = Ahead(first);
        // At a speed of 2 an unhindered walker would cover 6 units in this time, so standing
        // within 0.05 shows that the barrier holds it.
        game.Run(3);
        EXPECT_NEAR(Ahead(first), atBarrier, 0.05f);

        // The second one walks up while the first is still there. It may end behind the first, so
        // the check is one-sided: it must not get past the place where the barrier stopped the
        // first.
        Entity& second = Place(container, {5, 0});
        game.Run(3);
        EXPECT_GT(Ahead(second), atBarrier - 0.05f);
        EXPECT_EQ(game.Complaints(), "");
    }
}

TEST_F(AlteredEnemyDataTest, AWalkerWithAVelocityOfItsOwnTakesItFromItsStage) {
    game.Start();
    auto& assetsOfGame = engine::Assets::Current();
    // With all rows pointing at the Marcher, it does not matter which enemy type the stage picks.
    // The rows are changed before the location is announced as loaded and before the battle
    // begins.
    for (TypeToEnemy& row : assetsOfGame.Load<LocationConfigBluePrint>("Greece").TypeToEnemyMap)
        row.Enemy = &assetsOfGame.Load<Runhost::ActorContainer>("Marcher");
    game.World().Command(Commands::LocationLoadFinishedCommand{});
    game.GoTo(Identifiers::BattleState);
    game.RunUntil([&] { return !game.AllWith<EnemyTagComponent>().empty(); });
    const Entity& enemy = *game.AllWith<EnemyTagComponent>().front();
    const float speed = enemy.GetComponent<MoveSpeedComponent>()->Value();
    // The container's base value is 2, so another number shows that the stage has set the speed.
    // The velocity must then match the new speed, and it is negative because the direction is [-1,
    // 0].
    EXPECT_NE(speed, 2) << "its container's";
    EXPECT_EQ(GetTransform(enemy).Object().Get<engine::RigidBody>()->Velocity().x, -speed);
}

TEST_F(AlteredEnemyDataTest, AWalkerWithAVelocityOfItsOwnStandsStillInDeathAndAfterTheBattle) {
    for (const char* const container : {"Marcher", "Pushed"}) {
        SCOPED_TRACE(container);
        Begin();
        // Three situations in one battle: one to die on its way, one held by the barrier, and one
        // so far off that it is still walking when the battle ends.
        Entity &dead = Place(container, {6, 0}), &atBarrier = Place(container, {3.5f, 0}),
               &far = Place(container, {40, 0});
        game.RunUntil([&] { return atBarrier.ContainsMask<StopedByBarrierTagComponent>(); });
        Kill(dead);
        // Compared without tolerance. Any velocity left on the body would move it within the
        // second that follows.
        const glm::vec3 grave = GetPosition(dead);
        game.Run(1);
        EXPECT_EQ(GetPosition(dead), grave);

        Kill(game.Block(2));
        game.RunUntilState(Identifiers::LoseState);
        // The places are read once the lose state is reached, not when the block is killed,
        // because the walkers may still move in between. At a speed of 2, a velocity that was left
        // over would carry the far one 10 units in the next 5 seconds.
        const float front = GetPosition(atBarrier).x, back = GetPosition(far).x;
        game.Run(5);
        EXPECT_EQ(GetPosition(atBarrier).x, front);
        EXPECT_EQ(GetPosition(far).x, back);
        EXPECT_EQ(game.Complaints(), "");
    }
}

TEST_F(AlteredEnemyDataTest, AShotWhoseTargetVanishesGoesBackToItsPool) {
    Begin(0);
    Place("EyeContainer", {4, 4});
    // Every part of the tower is destroyed while the shot's view is still being made, so the shot
    // loses its target before it has begun to fly. Afterwards neither an entity with a target
    // position nor the view may be left in the world.
    WhileTheNextViewIsMade([&] {
        for (Entity* const part : game.AllWith<TowerPartTagComponent>()) part->VoskDestroy();
    });
    EXPECT_TRUE(game.AllWith<TargetPositionComponent>().empty());
    EXPECT_EQ(game.Find("GlobView"), nullptr);
}

TEST_F(AlteredEnemyDataTest, WhatWasOrderedInOneBattleDoesNotAppearInTheNext) {
    game.Start({}, Identifiers::BattleState);
    game.RunFrames(2);
    const std::size_t before = game.AllWith<EnemyTagComponent>().size();
    // The new battle begins while an enemy's view is half made. That enemy belongs to the old
    // battle, so the count must stay what it was before.
    WhileTheNextViewIsMade([&] { BeginAnotherBattle(); });
    EXPECT_EQ(game.AllWith<EnemyTagComponent>().size(), before);

    const float firstStage = game.Single<LocationInfoComponent>().GetLocationConfig(0).Stages[0].Length;
    // Sets the distance to the length of the first stage instead of walking it, then interrupts
    // the next view in the same way. No fortress may turn up in the battle that follows.
    game.Single<PlayerDistanceComponent>().SetValue(firstStage);
    WhileTheNextViewIsMade([&] { BeginAnotherBattle(); });
    EXPECT_TRUE(game.AllWith<FortressTagComponent>().empty());
}

}   // namespace
