/*
 * Drives the combat systems through commands and checks cooldowns, delayed abilities, damage,
 * death and the refusal of bad values. A test first writes its containers and prefabs, then calls
 * Begin, spawns its entities, sends commands and runs frames. Counting and listening systems are
 * attached to entities to record what the tested systems send out. Several tests rely on the frame
 * length: a cooldown of 0.3 survives two frames and ends in the third.
 */
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Combat/OneWayActionAbilityComponent.h"
#include "foundation/Fields.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/physics/CollisionProvider.h"
#include "game/systems/Combat/Cooldowns.h"
#include "game/systems/Combat/HealthSystem.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;
using Systems::StartCooldown;

namespace {

// Counts the local and global commands that it receives.
class CountingSystem final
    : public SystemOf<CountingSystem, BaseSystem,
                      IReactCommand<RemoveComponentReactLocalCommand<OnCooldownTagComponent>>,
                      IReactCommand<ExecuteAbilityCommand>, IReactCommand<IsDeadCommand>,
                      IReactCommand<AfterCommand<DamageCommand<float>>>, IReactGlobalCommand<AbilityOnCooldownCommand>,
                      IReactGlobalCommand<PlayerDeadCommand>> {
public:
    // Counts removals of the cooldown tag from the entity that holds this system, which is how a
    // test sees that a cooldown has ended.
    void CommandReact(const RemoveComponentReactLocalCommand<OnCooldownTagComponent>&) override { ++cooldownEnds; }
    void CommandReact(const ExecuteAbilityCommand&) override { ++executions; }
    void CommandReact(const IsDeadCommand&) override { ++deaths; }
    // Counts blows that were carried through. A strike that the target or the ability ignores must
    // not raise it.
    void CommandReact(const AfterCommand<DamageCommand<float>>&) override { ++blows; }
    // Keeps the index from the latest command and not a count, so a test can check which ability
    // was announced.
    void CommandGlobalReact(const AbilityOnCooldownCommand& command) override {
        abilityOnCooldown = command.AbilityIndex;
    }
    void CommandGlobalReact(const PlayerDeadCommand&) override { isPlayerDead = true; }

    int cooldownEnds = 0, executions = 0, deaths = 0, blows = 0;
    std::int32_t abilityOnCooldown = 0;
    bool isPlayerDead = false;
};

class CombatTest : public GameTest {
protected:
    // Hides the base method so that these tests also get an entity with CooldownGlobalSystem. The
    // container has to be written before it is spawned.
    void Begin() {
        Write("containers/Cooldowns", R"({"systems": ["CooldownGlobalSystem"]})");
        GameTest::Begin();
        Spawn("Cooldowns");
    }
    // The entity is handed the new system and nothing here deletes it, so read the returned
    // reference while the entity still holds the system. Attach it before the command whose effect
    // is to be counted.
    static CountingSystem& CountOn(Entity& entity) {
        auto* const counting = new CountingSystem;
        entity.AddVoskSystem(counting);
        return *counting;
    }
    static bool IsOnCooldown(const Entity& entity) { return entity.ContainsMask<OnCooldownTagComponent>(); }
    static float HealthOf(const Entity& entity) { return entity.GetComponent<HealthComponent>()->Value(); }
};

// Checks a plain run, a restart and an early end on one entity, so the expected count of ends
// grows from 1 to 3.
TEST_F(CombatTest, ACooldownEndsWhenItsTimeIsOver) {
    Write("containers/Shot", R"({"components": ["AbilityTagComponent"]})");
    Begin();
    Entity& shot = Spawn("Shot");
    const auto& heard = CountOn(shot);
    StartCooldown(shot, 0.3f);
    // The announcement goes out inside StartCooldown, before a frame runs, and carries the hash of
    // the container's name.
    EXPECT_EQ(heard.abilityOnCooldown, foundation::HashOfName("Shot"));
    RunFrames(2);
    EXPECT_TRUE(IsOnCooldown(shot));
    RunFrame();
    EXPECT_FALSE(IsOnCooldown(shot));
    EXPECT_EQ(heard.cooldownEnds, 1);

    // After two frames about 0.1 of the first 0.3 is left. The restart must discard that rest, or
    // the tag would be gone after one more frame.
    StartCooldown(shot, 0.3f);
    RunFrames(2);
    StartCooldown(shot, 0.3f);   // anew, and not twice as fast
    // Announces the tag once more by hand. If that registered the cooldown a second time, it would
    // be counted down twice a frame and end within the next two frames.
    AddComponentReactGlobal(*shot.GetComponent<OnCooldownTagComponent>());
    RunFrames(2);
    EXPECT_TRUE(IsOnCooldown(shot));
    RunFrame();
    EXPECT_EQ(heard.cooldownEnds, 2);

    // A cooldown of 100 cannot run out in one frame, so its end here can come only from the
    // finished loading of a location.
    StartCooldown(shot, 100);
    World().Command(LocationLoadFinishedCommand{});
    RunFrame();
    EXPECT_EQ(heard.cooldownEnds, 3);
}

// Remembers which entity a reset request names, to show that the request reaches other systems.
struct ResetListener final : SystemOf<ResetListener, BaseSystem, IReactGlobalCommand<ResetCooldownsCommand>> {
    void CommandGlobalReact(const ResetCooldownsCommand& command) override { target = command.Target; }
    foundation::Guid target;
};

TEST_F(CombatTest, ARequestToResetCooldownsIsOnlyPassedOn) {
    Begin();
    Entity& gun = Entity::Get("gun").Init();
    // The test holds its own reference because it reads the listener again after the frame.
    const foundation::Ref<ResetListener> listener = new ResetListener;
    gun.AddVoskSystem(listener);
    // A cooldown of 1 outlasts the single frame below, so a missing tag would mean that the
    // request itself had ended it.
    StartCooldown(gun, 1);
    World().Command(ResetCooldownsCommand{gun.GUID});
    RunFrame();
    EXPECT_EQ(listener->target, gun.GUID);
    EXPECT_TRUE(IsOnCooldown(gun));
}

// Entities are reused: the newcomer gets the same address as the killed one. A cooldown that
// outlived its owner would therefore strike a stranger.
TEST_F(CombatTest, ACooldownEndsWithItsOwner) {
    Begin();
    Entity& killed = Entity::Get("killed").Init();
    StartCooldown(killed, 0.5f);
    killed.Dispose();
    // Three frames leave about 0.2 of the old cooldown, were it still running. It would then end
    // during the newcomer's first three frames, where the tag is still expected.
    RunFrames(3);
    Entity& newcomer = Entity::Get("newcomer").Init();
    ASSERT_EQ(&newcomer, &killed);
    const auto& heard = CountOn(newcomer);
    StartCooldown(newcomer, 0.5f);
    RunFrames(3);
    EXPECT_TRUE(IsOnCooldown(newcomer));
    RunFrames(2);
    EXPECT_EQ(heard.cooldownEnds, 1);
}

// The mine needs its cooldown alone, while the grenade also needs contact with an object that
// carries GroundTagMonoComponent.
TEST_F(CombatTest, ExecutesItsAbilityAfterTheCooldown) {
    Write("containers/Mine", R"({"components": [{"type": "CooldownComponent", "values": {"value": 0.15}}],
                                 "systems": ["ExecuteAbilityAfterCooldownSystem"]})");
    Write("containers/Grenade", R"({"components": [{"type": "CooldownComponent", "values": {"value": 0.15}}],
                                    "systems": ["ExecuteAbilityAfterColliderAndCooldownSystem"]})");
    Write("prefabs/Ground", R"({"behaviours": [{"type": "GroundTagMonoComponent"}, {"type": "BoxCollider"}]})");
    Write("prefabs/Wall", R"({"behaviours": [{"type": "BoxCollider"}]})");
    Begin();
    const auto& mine = CountOn(Spawn("Mine"));
    Entity& grenade = Spawn("Grenade");
    const auto& thrown = CountOn(grenade);
    // The wall has a collider but no ground tag. Five frames are far more than 0.15, so the
    // grenade's count of 0 shows that the wall did not set it off.
    grenade.Command(Collision2dCommand{{Make("Wall").Get<engine::Collider>()}});
    RunFrames(5);
    EXPECT_EQ(mine.executions, 1);
    EXPECT_EQ(thrown.executions, 0);

    const Collision2dCommand landing{{Make("Ground").Get<engine::Collider>()}};
    grenade.Command(landing);
    RunFrame();
    // A second landing must not start the wait of 0.15 again, for then it would not be over after
    // the next frame, and it must not cause a second execution.
    grenade.Command(landing);   // it rolls: that changes nothing
    RunFrame();
    EXPECT_EQ(thrown.executions, 1);
}

// Follows the troll's health through 7, 4, 1, then 6 by hand, 3 and 0, each blow taking the
// sword's 3.
TEST_F(CombatTest, DamageKills) {
    Write("containers/Troll", R"({"components": [{"type": "HealthComponent", "values": {"baseValue": 7}}],
                                  "systems": ["HealthSystem"]})");
    Write("containers/Sword", R"({"components": [{"type": "DamageComponent", "values": {"value": 3}}],
                                  "systems": ["CountersHolderSystem", "DamageAbilitySystem"]})");
    Write("containers/Fist", R"({"components": ["AbilityOwnerComponent"], "systems": ["DamageAbilitySystem"]})");
    Begin();
    Entity &troll = Spawn("Troll"), &sword = Spawn("Sword"), &fist = Spawn("Fist");
    const auto& heard = CountOn(troll);
    const ExecuteAbilityCommand strike{.Target = &troll, .Enabled = true};
    // Without Enabled the command does no damage; strike differs from it in that flag alone.
    sword.Command(ExecuteAbilityCommand{.Target = &troll});
    EXPECT_FLOAT_EQ(HealthOf(troll), 7);
    sword.Command(strike);
    EXPECT_FLOAT_EQ(HealthOf(troll), 4);

    fist.Command(strike);
    EXPECT_TRUE(IsLogged("no damage counter on Fist"));
    // The fist has no damage of its own. With the sword as its ability owner it borrows the
    // sword's 3, and the troll falls from 4 to 1.
    fist.GetComponent<AbilityOwnerComponent>()->AbilityOwner = &sword;
    fist.Command(strike);
    EXPECT_FLOAT_EQ(HealthOf(troll), 1);

    // With this component the second of two equal strikes is ignored, so 6 becomes 3 and not 0. It
    // sits on the sword, and the fist can still strike.
    sword.AddComponent<OneWayActionAbilityComponent>();
    troll.GetComponent<HealthComponent>()->SetValue(6);
    sword.Command(strike);
    sword.Command(strike);
    EXPECT_FLOAT_EQ(HealthOf(troll), 3);
    EXPECT_EQ(heard.deaths, 0);
    fist.Command(strike);   // to exactly 0
    EXPECT_EQ(heard.deaths, 1);
    EXPECT_TRUE(troll.ContainsMask<IsDeadTagComponent>());
    fist.Command(strike);
    // The four are the sword's first strike, the fist's with its owner, one of the sword's two
    // later ones and the deadly one. The blow on the dead troll does not count.
    EXPECT_EQ(heard.blows, 4);
}

// A unit with a view reference can be hurt only between ProcessAfterView and ProcessReset. The
// container sets no health value, so the default of 10 applies and one blow of 4 leaves 6.
TEST_F(CombatTest, AUnitTakesNoDamageBeforeItsViewIsReady) {
    Write("prefabs/View", "{}");
    Write("containers/Ghost", R"({"components": ["HealthComponent",
        {"type": "ViewReferenceGameObjectComponent", "values": {"ViewReference": "View"}}],
        "systems": ["HealthSystem"]})");
    Begin();
    Entity& ghost = Spawn("Ghost");
    const DamageCommand<float> blow{.DamageValue = 4};
    ghost.Command(blow);
    EXPECT_FLOAT_EQ(HealthOf(ghost), 10);
    AfterViewService::ProcessAfterView(ghost, scene->Create("view"));
    ghost.Command(blow);
    EXPECT_FLOAT_EQ(HealthOf(ghost), 6);
    AfterViewService::ProcessReset(ghost);
    ghost.Command(blow);
    EXPECT_FLOAT_EQ(HealthOf(ghost), 6);
}

// The hero's container sets no health either, so blows of 9 and 1 use up the default of 10
// exactly.
TEST_F(CombatTest, TheBattleIsLostWithTheHero) {
    Write("containers/Hero",
          R"({"components": [{"type": "ViewReferenceComponent", "values": {"ViewReference": "HeroView"}}],
                                 "systems": ["HealthSystem", "PlayerDeathSystem"]})");
    Write("prefabs/HeroView", R"({"behaviours": [{"type": "Actor"}],
        "children": [{"name": "Body", "layer": "Block", "behaviours": [{"type": "BoxCollider"}, {"type": "CollisionProvider"}]}]})");
    Begin();
    Entity& hero = SpawnActor("Hero");
    engine::SceneObject& body = *AsActor(hero)->Object().FindChild("Body");
    // The listener is an entity of its own, because PlayerDeadCommand is global and the hero is
    // about to end.
    const auto& heard = CountOn(Entity::Get("listener").Init());
    EXPECT_NE(body.Layer(), 0);
    hero.Command(DamageCommand<float>{.DamageValue = 9});
    EXPECT_FALSE(heard.isPlayerDead);
    hero.Command(DamageCommand<float>{.DamageValue = 1});
    EXPECT_TRUE(heard.isPlayerDead);
    // Layer and life are checked before the next frame: death moves the body to layer 0 at once,
    // but the hero itself is removed during the frame. The reference to the body should not be
    // used after that.
    EXPECT_EQ(body.Layer(), 0);
    EXPECT_TRUE(IsAlive(&hero));
    RunFrame();
    EXPECT_FALSE(IsAlive(&hero));
}

// A row is either an object with values or a bare component name, which stands for a component
// without values. The expected text includes the rule that was broken, not just the field.
TEST_F(CombatTest, DamagedDataIsRefusedWithFileAndField) {
    const std::pair<const char*, const char*> cases[] = {
        {R"({"type": "HealthComponent", "values": {"baseValue": -1}})", "baseValue must be at least 0"},
        {R"({"type": "AttackDurationComponent", "values": {"value": -1}})", "value must be at least 0"},
        {R"({"type": "EnergyCostComponent", "values": {"value": -1}})", "value must be at least 0"},
        {R"({"type": "ShrapnelComponent", "values": {"shrapnelCount": 2000000000}})", "shrapnelCount must be from 0"},
        {R"({"type": "ProjectileHolderComponent", "values": {}})", R"(needs "Projectile")"},
        {R"("AbilityProjectileHolderComponent")", R"(needs "Projectile")"},
        {R"("LaserFxPrefabHolderComponent")", R"(needs "laserFxActor")"},
        {R"({"type": "AbilitiesByTypeHolderComponent", "values": {"TypeToAbilityContainers": [{}]}})",
         R"(needs "AbilitiesContainer")"},
    };
    using foundation::Json;
    using testing::HasSubstr;
    // The same file is written anew for each row, and Fill must then throw an error that names it.
    for (const auto& [component, error] : cases) {
        Write("containers/Damaged", Json{{"components", Json::array({Json::parse(component)})}}.dump());
        Begin();
        EXPECT_THAT([&] { Fill("Damaged"); }, testing::ThrowsMessage<foundation::DataError>(
                                                  testing::AllOf(HasSubstr("Damaged.json"), HasSubstr(error))));
    }
}

}   // namespace
