/*
 * Checks the laser gun in its normal attack and in its ultimate, on containers and prefabs written
 * by the fixture. The attack deals hits at intervals and asks for a beam, which a separate entity
 * draws from a stock of reusable effects. A beam appears in the same call that starts an attack,
 * but goes away only when the next frame runs, so tests run one before they expect it gone. Begin
 * has to come first in each test, and guns are spawned after it.
 */
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/Views/LaserLineMonoComponent.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/components/SharedComponents.h"
#include "tests/game/systems/Weapons/WeaponsTest.h"

#include <gmock/gmock.h>

#include <algorithm>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;
using testing::ElementsAre;

namespace {

// Keeps the events whole, so that a test can compare the parameters as well as the name.
class EventsSystem final : public SystemOf<EventsSystem, BaseSystem, IReactGlobalCommand<AnalyticsEventCommand>> {
public:
    void CommandGlobalReact(const AnalyticsEventCommand& event) override { events.push_back(event); }
    std::vector<AnalyticsEventCommand> events;
};

class LaserGunTest : public WeaponsTest {
protected:
    // This hides the Begin of the base class and calls it in the middle: the beam's own files must
    // be written before it, and the entity that draws the beams can be spawned only after it.
    void Begin() {
        Write("containers/BeamFx",
              R"({"components": [{"type": "LaserAnimationSettingsComponent", "values": {"defaultSettings":
            {"LaserThickness": {"Min": 1, "Max": 3}, "PulseTime": 0.5}}}], "systems": ["LaserAttackFxDrawSystem"]})");
        Write("prefabs/BeamActor", R"({"behaviours": [{"type": "Actor", "values": {"actorContainer": "BeamFx"}},
            {"type": "LaserLineMonoComponent", "values": {"lineRenderer": "Line", "hitEffect": "Sparks"}}],
            "children": [{"name": "Line", "behaviours": [{"type": "LineRenderer"}]}, {"name": "Sparks", "behaviours": [{"type": "ParticleRenderer"}]}]})");
        Write("containers/Beams", R"({"components": [{"type": "LaserFxPrefabHolderComponent", "values":
            {"laserFxActor": "BeamActor"}}], "systems": ["DrawLaserAttackGlobalSystem"]})");
        // A burst lasts 1 s with 0.25 s between hits, and the ultimate uses the same interval. The
        // muzzle sits 1 to the right of the weapon, so a gun at (0, 1) starts its beam at (1, 1).
        WeaponsTest::Begin(
            {.container =
                 R"({"components": [{"type": "WeaponTagComponent", "values": {"WeaponId": "LaserGun"}}, "SpawnPointMonoComponentProviderComponent"],
                "systems": ["CountersHolderSystem", "WeaponAbilitySystem", "LaserAbilityAnimationSystem"]})",
             .view =
                 R"({"children": [{"name": "Muzzle", "position": [1, 0, 0], "behaviours": [{"type": "SpawnPointMonoComponent"}]}]})",
             .attack = R"({"components": [{"type": "AttackDurationComponent", "values": {"value": 1}},
                {"type": "TimeBetweenAttackComponent", "values": {"value": 0.25}}], "systems": ["LaserAttackSystem"]})",
             .ultimate = R"({"components": [{"type": "TimeBetweenAttackComponent", "values": {"value": 0.25}}],
                "systems": ["LaserUltimateAttackSystem", "LaserUltimateAttackAnimationSystem"]})"});
        Spawn("Beams");
    }

    // Without a target the gun is blind: a normal attack then shows no beam, though the ultimate
    // still does.
    Entity& Gun(Entity* target = nullptr) {
        Entity& gun = SpawnActor("Weapon", {0, 1, 0});
        gun.GetComponent<CurrentAttackTargetComponent>()->CurrentTarget = target;
        return gun;
    }
    // Effects waiting for reuse stay in the scene switched off, so only active lines count as
    // beams.
    std::vector<engine::LineRenderer*> Beams() {
        std::vector<engine::LineRenderer*> shown;
        for (const auto& object : scene->Objects())
            for (auto* const line : object->GetAllBelow<engine::LineRenderer>())
                if (line->IsActive()) shown.push_back(line);
        return shown;
    }
};

TEST_F(LaserGunTest, ABurstHitsAtIntervalsAndEndsInACooldown) {
    Begin();
    Entity& enemy = SpawnActor("Enemy", {5, 0, 0});
    Entity& gun = Gun(&enemy);
    Attack(gun);
    RunFrame();
    Attack(gun);   // changes nothing
    RunFrame();
    EXPECT_FLOAT_EQ(Lost(enemy), 10);
    RunFrame(0.5f);   // long enough for two hits
    // One frame deals at most one hit, however long it is, so the loss grows by 10 and not by 20.
    EXPECT_FLOAT_EQ(Lost(enemy), 20);
    EXPECT_FALSE(IsOnCooldown(gun));
    RunFrames(2);
    EXPECT_FLOAT_EQ(Lost(enemy), 20);
    EXPECT_TRUE(IsOnCooldown(gun));

    const float toGo = AttackOf(gun).GetComponent<OnCooldownTagComponent>()->Cooldown;
    // Switching off an attack that has already ended must not start the cooldown anew.
    Attack(gun, false);
    EXPECT_FLOAT_EQ(AttackOf(gun).GetComponent<OnCooldownTagComponent>()->Cooldown, toGo);
    RunFrames(40);
    EXPECT_FALSE(IsOnCooldown(gun));

    // The dead enemy stays the target, and the attack still runs, but it deals no more damage.
    enemy.AddComponent<IsDeadTagComponent>();
    Attack(gun);
    RunFrames(2);
    EXPECT_FLOAT_EQ(Lost(enemy), 20);
    Attack(gun, false);   // interrupted, it costs the cooldown all the same
    EXPECT_TRUE(IsOnCooldown(gun));
}

TEST_F(LaserGunTest, TheBeamLastsUntilTheAttackIsSwitchedOff) {
    Begin();
    Entity& enemy = SpawnActor("Enemy", {5, 0, 0});
    Entity &gun = Gun(&enemy), &blind = Gun();
    // The blind gun attacks first, while there is no other beam that could be mistaken for its
    // own.
    Attack(blind);
    EXPECT_TRUE(Beams().empty());
    Attack(gun);
    ASSERT_EQ(Beams().size(), 1U);   // in the same call
    engine::LineRenderer& beam = *Beams().front();
    EXPECT_EQ(beam.from, glm::vec2(1, 1));
    EXPECT_EQ(beam.to, glm::vec2(5, 0));
    GetTransform(enemy).SetPosition({4, 0, 0});
    RunFrames(2);
    EXPECT_EQ(beam.to, glm::vec2(4, 0));

    Attack(gun, false);
    Attack(gun);   // before anything was drawn: the same effect draws the new beam
    GetTransform(enemy).SetPosition({3, 0, 0});
    RunFrames(2);
    EXPECT_THAT(Beams(), ElementsAre(&beam));
    EXPECT_EQ(beam.to, glm::vec2(3, 0));

    enemy.Dispose();
    RunFrame();
    EXPECT_EQ(beam.to, glm::vec2(3, 0));   // where it was last
    gun.Dispose();
    RunFrame();
    EXPECT_TRUE(Beams().empty());
}

TEST_F(LaserGunTest, BeamEffectsAreReused) {
    Begin();
    // This frame comes before the guns, giving the drawing system its chance to make the effects
    // in advance.
    RunFrame();
    Entity& enemy = SpawnActor("Enemy", {5, 0, 0});
    std::vector<Entity*> guns;
    while (guns.size() < 11) guns.push_back(&Gun(&enemy));   // one more than were made in advance
    for (int round = 0; round < 3; ++round) {
        for (Entity* const gun : guns) Attack(*gun);
        EXPECT_EQ(Beams().size(), 11U);
        for (Entity* const gun : guns) Attack(*gun, false);
        RunFrame();
        EXPECT_TRUE(Beams().empty());
    }
    // After 3 rounds of 11 attacks there are still 11 effects and not 33: the extra one was made
    // once and then kept for reuse too.
    EXPECT_EQ(std::ranges::count_if(scene->Objects(),
                                    [](const auto& object) { return object->template Get<LaserLineMonoComponent>(); }),
              11);
}

TEST_F(LaserGunTest, TheBeamPulses) {
    Begin();
    Entity& enemy = SpawnActor("Enemy", {5, 0, 0});
    Attack(Gun(&enemy));
    const engine::LineRenderer& beam = *Beams().front();
    std::vector<float> widths{beam.width};
    for (int i = 0; i < 8; ++i) RunFrame(), widths.push_back(beam.width);
    // The width runs between 1 and 3 in 0.5 s, which is four frames with steps of 0.5. At each
    // turn the width is that of the opposite end for one frame: 1 after 2.5 on the way up, and 3
    // after 1.5 on the way down.
    EXPECT_THAT(widths, ElementsAre(1, 1.5f, 2, 2.5f, 1, 2.5f, 2, 1.5f, 3));
}

TEST_F(LaserGunTest, InTheUltimateAllGunsSweepTheField) {
    Begin();
    auto* const heard = new EventsSystem;
    hero->AddVoskSystem(heard);
    Entity &enemy = SpawnActor("Enemy", {5, 0, 0}), &behind = SpawnActor("Enemy", {-5, 0, 0});
    // The enemy is stretched to 8 by 2, so that the moving beams pass over it for several hits.
    GetTransform(enemy).SetLocalScale({8, 2, 1});
    Entity &gun = Gun(&enemy), &strong = Gun();
    // Different damage shows that each gun deals its own: 10 for the first and 20 for this one.
    strong.GetComponent<DamageComponent>()->SetValue(20);
    Attack(gun);

    Ultimate();
    Ultimate();   // changes nothing
    // A single price of 30 is taken from 100, for both guns together and in spite of the second
    // call.
    EXPECT_EQ(Energy(), 70);
    ASSERT_EQ(heard->events.size(), 1U);
    using Value = AnalyticsEventCommand::Value;
    // The order of the parameters counts as well. The energy balance is the 100 from before the
    // payment.
    EXPECT_THAT(heard->events.front().Parameters,
                ElementsAre(testing::Pair("try_number", Value(0)), testing::Pair("current_stage", Value(0)),
                            testing::Pair("energy_balance", Value(100)),
                            testing::Pair("weapon_name", Value("LaserGun")), testing::Pair("price", Value(30)),
                            testing::Pair("tower_hp", Value(0)), testing::Pair("energy_level", Value(0))));
    EXPECT_TRUE(IsInUltimate(gun) && IsInUltimate(strong));
    Attack(gun, false);   // the beam is the ultimate's now

    RunFrames(4);
    EXPECT_EQ(Beams().size(), 2U);
    // Halfway through, both beams end at the same x, 0.5 + 0.3 + 4 = 4.8, although one of the guns
    // has no target.
    for (const auto* const beam : Beams()) EXPECT_NEAR(beam->to.x, 0.5f + 0.3f + 0.5f * 8, 1e-4);
    EXPECT_GT(GetTransform(gun).EulerAngles().z, 340);   // slightly down
    RunFrames(4);
    // The sum is 900, with 10 + 20 for the damage of the two guns. The enemy on the left, behind
    // them, loses nothing.
    EXPECT_FLOAT_EQ(Lost(enemy), 3 * (10 + 20) * 5 * 2);   // three times, through both of its colliders
    EXPECT_FLOAT_EQ(Lost(behind), 0);
    EXPECT_FALSE(IsInUltimate(gun) || IsInUltimate(strong));
    RunFrame();
    EXPECT_TRUE(Beams().empty());
    Ultimate();
    // The ultimate can be used again once it is over, and costs another 30 of the 70.
    EXPECT_EQ(Energy(), 40);
}

TEST_F(LaserGunTest, TheUltimateEndsWithTheHero) {
    Begin();
    Entity& gun = Gun();
    Ultimate();
    RunFrames(2);
    EXPECT_EQ(Beams().size(), 1U);
    // Ended early by command, the ultimate leaves the gun ready, so the next call starts it again.
    Ultimate(false);
    RunFrame();
    EXPECT_FALSE(IsInUltimate(gun));
    EXPECT_TRUE(Beams().empty());
    Ultimate();
    EXPECT_TRUE(IsInUltimate(gun));
    RunFrame();
    // Disposing of the hero ends the ultimate in the same call, without a frame, so the guns are
    // not left in it. The beam follows in the next frame.
    hero->Dispose();
    EXPECT_FALSE(IsInUltimate(gun));
    RunFrame();
    EXPECT_TRUE(Beams().empty());
}

}   // namespace
