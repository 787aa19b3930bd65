/*
 * Checks the saw's three behaviours: the blow around its disc, the turning of the disc and the
 * ultimate, in which the disc leaves the saw as a projectile. Begin writes the flying disc and
 * passes the saw's own parts to WeaponsTest, so it must come before any spawning. The tests then
 * step frames of an eighth of a second and read the wheel's angle and scale and the health lost.
 */
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Presentation/Views/Motion/WheelMonoComponent.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"
#include "tests/game/systems/Weapons/WeaponsTest.h"

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;

namespace {

class SawTest : public WeaponsTest {
protected:
    void Begin() {
        Write(
            "prefabs/DiscView",
            R"({"layer": "PlayerShot", "behaviours": [{"type": "Actor"}, {"type": "CollisionProvider"}, {"type": "PoolableMonoComponent"},
            {"type": "RigidBody", "values": {"kinematic": true}},
            {"type": "CircleCollider", "values": {"trigger": true}}]})");
        // The damage and speed have no values here. The ultimate supplies them when it lets the
        // disc go.
        Write("containers/Disc",
              R"({"components": ["DamageComponent", "MoveSpeedComponent", "OneWayActionAbilityComponent",
            "PoolableTagComponent", {"type": "ViewReferenceComponent", "values": {"ViewReference": "DiscView"}}],
            "systems": ["CountersHolderSystem", "DiscProjectileCollisionSystem", "DamageAbilitySystem"]})");
        WeaponsTest::Begin(
            {.container =
                 R"({"components": [{"type": "WeaponTagComponent", "values": {"WeaponId": "Saw"}}, "AOEDamageCenterPointMonoComponentProviderComponent",
                {"type": "RotationSpeedComponent", "values": {"value": 80}}],
                "systems": ["ActorAfterViewSystem", "CountersHolderSystem", "WeaponAbilitySystem", "DiscAnimationSystem"]})",
             .view = R"({"children": [{"name": "Disc", "position": [1, 0, 0],
                "behaviours": [{"type": "AOEDamageCenterPointMonoComponent"}, {"type": "WheelMonoComponent"}]}]})",
             .attack =
                 R"({"components": [{"type": "AOERadiusComponent", "values": {"radius": 1}}], "systems": ["SawDiscDamageAbilitySystem"]})",
             .ultimate = R"({"components": [{"type": "ProjectileHolderComponent", "values": {"Projectile": "Disc"}},
                {"type": "MoveSpeedComponent", "values": {"baseValue": 8}}], "systems": ["SawUltimateAttackSystem"]})"});
    }
    // The wheel sits on the child Disc, one unit to the right of the saw, not on the saw's own
    // object.
    static WheelMonoComponent& WheelOf(const Entity& saw) {
        return *AsActor(saw)->Object().GetBelow<WheelMonoComponent>();
    }
};

TEST_F(SawTest, HurtsAllAroundItsDisc) {
    Begin();
    // The disc's centre is at (1, 1), about 1.4 from the middle of near. That is beyond the radius
    // of 1, so touching an enemy's collider is enough.
    Entity &saw = SpawnActor("Weapon", {0, 1, 0}), &near = SpawnActor("Enemy", {2, 0, 0}),
           &far = SpawnActor("Enemy", {3, 0, 0});
    Attack(saw, false);
    EXPECT_FALSE(IsOnCooldown(saw));
    Attack(saw);
    EXPECT_FLOAT_EQ(Lost(near), 10);
    EXPECT_FLOAT_EQ(Lost(far), 0);
    EXPECT_TRUE(IsOnCooldown(saw));
}

TEST_F(SawTest, TheDiscTurnsFasterInBattle) {
    Begin();
    Entity& state = Entity::Get("state");
    auto& gameState = state.AddComponent<GameStateComponent>();
    state.Init();
    Entity& saw = SpawnActor("Weapon");
    // Returns how far the wheel turns in one frame. The turns below add up to 85 degrees, so the
    // angle does not wrap at 360.
    const auto turn = [&] {
        const float before = WheelOf(saw).GetTransform().EulerAngles().z;
        RunFrame();
        return WheelOf(saw).GetTransform().EulerAngles().z - before;
    };
    // 80 degrees a second give 10 a frame. Battle makes that 2.5 times as fast, and an ultimate
    // doubles it again.
    EXPECT_NEAR(turn(), 10, 1e-3);
    gameState.CurrentState = Identifiers::BattleState;
    EXPECT_NEAR(turn(), 25, 1e-3);
    saw.AddComponent<UltimateInProgressTagComponent>();
    EXPECT_NEAR(turn(), 50, 1e-3);
    // Without a ready view the disc stands still, even in the middle of an ultimate.
    saw.RemoveComponent<ViewReadyTagComponent>();
    EXPECT_NEAR(turn(), 0, 1e-3);
}

TEST_F(SawTest, InTheUltimateTheDiscsFlyOff) {
    Begin();
    Entity &saw = SpawnActor("Weapon", {3, 0, 0}), &enemy = SpawnActor("Enemy", {3, 0, 0});
    Ultimate();
    // For three frames the disc is still on the saw. In the fourth it is scaled to nothing and the
    // projectile appears in its stead.
    RunFrames(3);
    EXPECT_EQ(WheelOf(saw).GetTransform().LocalScale(), glm::vec3(1));
    EXPECT_EQ(World().TryGetEntityByComponent<PoolableTagComponent>(), nullptr);
    RunFrame();
    EXPECT_EQ(WheelOf(saw).GetTransform().LocalScale(), glm::vec3(0));
    Entity* const disc = World().TryGetEntityByComponent<PoolableTagComponent>();
    ASSERT_TRUE(disc);
    // The projectile starts at (3, 0), where the saw itself stands, and not at (4, 0), where the
    // wheel is.
    EXPECT_EQ(GetPosition(*disc), glm::vec3(3, 0, 0));
    // The speed comes from the ultimate's own MoveSpeedComponent.
    EXPECT_FLOAT_EQ(disc->GetComponent<MoveSpeedComponent>()->Value(), 8);
    RunFrames(2);
    EXPECT_FLOAT_EQ(Lost(enemy), 10 * 5);   // once, though it has two colliders
    // Eight frames after the start the ultimate is over and the wheel is back in its full size.
    RunFrames(2);
    EXPECT_EQ(WheelOf(saw).GetTransform().LocalScale(), glm::vec3(1));
    EXPECT_FALSE(IsInUltimate(saw));
}

}   // namespace
