/*
 * Checks how the plasma gun hurts enemies in a burst and in its ultimate. Begin hands WeaponsTest
 * the JSON for the gun, its view, its attack and its ultimate, and has to run before anything is
 * spawned. The tests then send Attack or Ultimate and step frames of an eighth of a second, so
 * damage, cooldown and flame are expected at exact frames.
 */
#include "engine/physics/Collider.h"
#include "engine/render/ParticleRenderer.h"
#include "tests/game/systems/Weapons/WeaponsTest.h"

using namespace VOSKFramework::Core;
using namespace Commands;
using namespace Components;

namespace {

class PlasmaGunTest : public WeaponsTest {
protected:
    // The collider is 3 long and centred 2 ahead, so it covers 0.5 to 3.5 in front of the gun. The
    // burst of 1 second is 8 frames, with 0.25 seconds, or 2 frames, between strikes.
    void Begin() {
        WeaponsTest::Begin(
            {.container =
                 R"({"components": [{"type": "WeaponTagComponent", "values": {"WeaponId": "PlasmaGun"}}, "Collider2DComponent"],
                "systems": ["CountersHolderSystem", "WeaponAbilitySystem", "PlasmaAbilityAnimationSystem"]})",
             .view =
                 R"({"behaviours": [{"type": "BoxCollider", "values": {"trigger": true, "size": [3, 1], "offset": [2, 0]}},
                {"type": "PlasmaFXEmitterMonoComponent", "values": {"particlesFX": ["Flame"], "visualStyleToParticles":
                    [{"VisualStyle": "UltimateAttack", "Scale": [2, 2, 1]}]}}],
                "children": [{"name": "Flame", "behaviours": [{"type": "ParticleRenderer", "values": {"rate": 1}}]}]})",
             .attack = R"({"components": [{"type": "AttackDurationComponent", "values": {"value": 1}},
                {"type": "TimeBetweenAttackComponent", "values": {"value": 0.25}}], "systems": ["PlasmaAttackSystem"]})",
             .ultimate = R"({"components": [{"type": "TimeBetweenAttackComponent", "values": {"value": 0.25}}],
                "systems": ["PlasmaUltimateAttackSystem", "PlasmaUltimateAttackAnimationSystem"]})"});
    }
    static engine::ParticleRenderer& FlameOf(const Entity& gun) {
        return *VOSKFramework::Runhost::AsActor(gun)->Object().GetBelow<engine::ParticleRenderer>();
    }
};

TEST_F(PlasmaGunTest, ABurstHurtsAllWithinTheGunsColliderOnce) {
    Begin();
    Entity& gun = SpawnActor("Weapon");
    Entity &near = SpawnActor("Enemy", {1, 0, 0}), &far = SpawnActor("Enemy", {3, 0, 0}),
           &beyond = SpawnActor("Enemy", {6, 0, 0});
    Attack(gun);
    EXPECT_TRUE(FlameOf(gun).IsPlaying());
    RunFrames(4);
    EXPECT_FLOAT_EQ(Lost(near), 20);
    EXPECT_FLOAT_EQ(Lost(far), 20);
    EXPECT_FLOAT_EQ(Lost(beyond), 0);

    Attack(gun, false);   // interrupted, it costs no cooldown and goes on where it was
    EXPECT_FALSE(FlameOf(gun).IsPlaying());
    RunFrames(8);
    EXPECT_FALSE(IsOnCooldown(gun));
    Attack(gun);
    // Four frames of the burst had run before the break, so this makes seven, and the eighth ends
    // it and starts the cooldown.
    RunFrames(3);
    EXPECT_FALSE(IsOnCooldown(gun));
    RunFrame();
    EXPECT_TRUE(IsOnCooldown(gun));
    // Three strikes of 10 in the whole burst: the frame that ends it adds no fourth.
    EXPECT_FLOAT_EQ(Lost(near), 30);
}

TEST_F(PlasmaGunTest, InTheUltimateAllGunsTurnAcrossTheField) {
    Begin();
    Entity &gun = SpawnActor("Weapon", {0, 2, 0}), &enemy = SpawnActor("Enemy", {2, 0, 0});
    Attack(gun);
    Attack(gun, false);
    Ultimate();
    EXPECT_EQ(Energy(), 70);
    RunFrame();
    EXPECT_TRUE(FlameOf(gun).IsPlaying());
    EXPECT_EQ(FlameOf(gun).GetTransform().LocalScale(), glm::vec3(2, 2, 1));
    RunFrame();   // the gun points at what the frame before left: 0.8 + 10 / 8 to the right, 2 down
    EXPECT_FLOAT_EQ(Lost(enemy), 10 * 5 * 2);
    // This completes eight frames of the ultimate. The flame and its scale are put back one frame
    // after the ultimate has ended.
    RunFrames(6);
    EXPECT_FALSE(IsInUltimate(gun));
    RunFrame();
    EXPECT_FALSE(FlameOf(gun).IsPlaying());
    EXPECT_EQ(FlameOf(gun).GetTransform().LocalScale(), glm::vec3(1));
}

}   // namespace
