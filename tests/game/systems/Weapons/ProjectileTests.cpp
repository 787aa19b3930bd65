/*
 * Fires shots from a gun built out of JSON and checks their start, flight, damage, hits and end.
 * Begin writes the prefabs and containers, starts the game and spawns a world entity that holds
 * the field, the game state and the record of which volley has hit whom. Shoot sends the ability
 * command, Shots lists what was spawned, and frames of an eighth of a second carry each shot about
 * one unit. Most tests differ just in the components and systems they add to the ability and the
 * shot.
 */
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"
#include "foundation/Fields.h"
#include "framework/core/Filter.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"
#include "framework/engine-binding/systems/ActorSystems.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

#include <set>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Keeps a copy of each effect command sent anywhere in the world, in order, so that a test can
// read which effect was asked for and where.
class EffectsHeardSystem final
    : public SystemOf<EffectsHeardSystem, BaseSystem, IReactGlobalCommand<SpawnFXToCoordCommand>> {
public:
    void CommandGlobalReact(const SpawnFXToCoordCommand& command) override { effects.push_back(command); }
    std::vector<SpawnFXToCoordCommand> effects;
};

// Stands on each shot, and can keep one from starting.
struct Fuse final : engine::BehaviourOf<Fuse>, IComponentsProvider {
    // The count goes down once per shot and throws at exactly zero: set to 2, the second shot
    // fails. Left at 0 it goes straight to -1 and below, so other tests need not reset it, though
    // it is static and outlives them.
    static inline int shotsUntilDud = 0;
    void Inject(Entity&) override {
        if (--shotsUntilDud == 0) throw std::runtime_error("a dud");
    }
};

// A gun whose muzzle is at (1, 0). Its shots fly at 8 and hurt by the gun's damage, 10.
class ProjectileTest : public GameTest {
protected:
    // The two arguments are JSON added to the fixed parts of the containers Shoot and Shot.
    // Everything has to be written before GameTest::Begin, and World can be spawned only after it.
    void Begin(std::string_view ability, std::string_view shot) {
        Write("identifiers", R"({"AbilityTypeIdentifier": ["FirstSkill"], "ActionIdentifier": ["CollideWithGround"],
            "FXIdentifier": ["BulletDecal"]})");
        // Two colliders make one shot meet the same enemy twice, which shows whether damage is
        // dealt once per enemy or once per contact.
        Write("prefabs/EnemyView", R"({"layer": "RoadLine2", "behaviours": [{"type": "Actor"},
            {"type": "BoxCollider", "values": {"trigger": true}}, {"type": "BoxCollider", "values": {"trigger": true}}]})");
        Write("containers/Enemy", R"({"components": ["EnemyTagComponent",
            {"type": "HealthComponent", "values": {"baseValue": 100}},
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "EnemyView"}}], "systems": ["HealthSystem"]})");
        Write("prefabs/ShotView",
              R"({"layer": "PlayerShot", "behaviours": [{"type": "Actor"}, {"type": "CollisionProvider"},
            {"type": "RigidBody", "values": {"kinematic": true}}, {"type": "SpriteRenderer"}, {"type": "VisualSpriteRendererMonoComponent"}, {"type": "Fuse"},
            {"type": "CircleCollider", "values": {"trigger": true, "radius": 0.1}}]})");
        // The action CollideWithGround asks for the BulletDecal effect, which is how a shot that
        // meets the ground becomes known to EffectsHeardSystem.
        Write("containers/Shot", R"({"components": ["PoolableTagComponent", "CountersHolderComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "ShotView"}},
            {"type": "ActionsHolderComponent", "values": {"Actions": [{"ID": "CollideWithGround",
                "Actions": [{"type": "GlobalFXAction", "values": {"FXIdentifier": "BulletDecal"}}]}]}}],
            "systems": ["CountersHolderSystem", "ProjectileCollisionSystem", "DamageAbilitySystem",
                "MoveForwardRigidBodySystem", "InjectComponentsFromActorSystem"]})",
              shot);
        Write("prefabs/GunView", R"({"behaviours": [{"type": "Actor"}],
            "children": [{"name": "Muzzle", "position": [1, 0, 0], "behaviours": [{"type": "SpawnPointMonoComponent"}]}]})");
        Write("containers/Shoot", R"({"components": ["AbilityTagComponent",
            {"type": "ProjectileHolderComponent", "values": {"Projectile": "Shot"}},
            {"type": "CooldownComponent", "values": {"value": 2}}]})",
              ability);
        Write("containers/Gun", R"({"components": ["DamageComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "GunView"}},
            {"type": "AbilitiesByTypeHolderComponent", "values":
                {"TypeToAbilityContainers": [{"Type": "FirstSkill", "AbilitiesContainer": "Shoot"}]}}],
            "systems": ["CountersHolderSystem", "WeaponAbilitySystem"]})");
        Write("containers/World", R"({"components": ["FieldInfoComponent", "GameStateComponent",
            "ProjectileBatchesGlobalComponent"], "systems": ["ProjectileBatchSystem"]})");
        GameTest::Begin();
        world = &Spawn("World");
        // The pointer is kept for reading the effects after the system has been handed to the
        // world entity. Nothing here deletes it.
        heard = new EffectsHeardSystem;
        world->AddVoskSystem(heard);
        // A strip below the line of fire, from y = -3 to y = -2. Shots fired level at y = 0 pass
        // above it.
        world->GetComponent<FieldInfoComponent>()->FieldBounds = {{-20, -3}, {20, -2}};
    }
    void BeginWithOneShot(std::string_view shot = "{}") {
        Begin(R"({"components": [{"type": "MoveSpeedComponent", "values": {"baseValue": 8}}],
            "systems": ["SimpleAttackProjectileSystem"]})",
              shot);
    }
    // The angle has the same minimum and maximum, so the fan is the same on each run. The shots
    // carry ProjectileBatchComponent, which ties those of one volley together.
    void BeginWithVolleys(int count) {
        auto ability = foundation::Json::parse(R"({"components": [
            {"type": "ShrapnelComponent", "values": {"shrapnelAngle": {"Min": 5, "Max": 5}}},
            {"type": "RandomMoveSpeedComponent", "values": {"baseValue": 8}}],
            "systems": ["ShrapnelAttackProjectileSystem"]})");
        // Relies on ShrapnelComponent being the first component in the JSON above. Moving it would
        // put the count into the wrong one.
        ability["components"][0]["values"]["shrapnelCount"] = count;
        Begin(ability.dump(), R"({"components": ["ProjectileBatchComponent"]})");
    }
    // With enable false this is the release of the trigger, which by itself fires nothing and
    // starts no cooldown.
    static void Shoot(Entity& gun, bool enable = true) {
        gun.Command(ExecuteAbilityByTypeCommand{.TypeIndex = Identifiers::FirstSkill, .Owner = &gun, .Enable = enable});
    }
    // Here the shots are the ones with PoolableTagComponent. The filter is brought up to date by
    // force, so shots fired since the last frame are found too. The result is a separate vector,
    // so a caller can dispose of shots while going through it.
    std::vector<Entity*> Shots() {
        auto& shots = World().GetFilter<PoolableTagComponent>();
        shots.ForceUpdateFilter();
        return shots.ToArray();
    }
    // Counts from the 100 health given to Enemy in Begin.
    static float Lost(const Entity& enemy) { return 100 - enemy.GetComponent<HealthComponent>()->Value(); }

    Entity* world = nullptr;
    EffectsHeardSystem* heard = nullptr;
};

// The damage is read from the living gun at the moment of the hit, not when the shot is fired.
TEST_F(ProjectileTest, AShotLeavesTheMuzzleAndHurtsByTheDamageOfItsGun) {
    BeginWithOneShot();
    Entity &gun = SpawnActor("Gun"), &enemy = SpawnActor("Enemy", {1, 3, 0}), &behind = SpawnActor("Enemy", {1, 5, 0});
    // Turned by 90 degrees, the gun has its muzzle one unit above it. At (1, -1) it therefore
    // fires from (1, 0) straight up at both enemies.
    GetTransform(gun).SetEulerAngles({0, 0, 90});
    Shoot(gun, false);
    EXPECT_THAT(Shots(), IsEmpty());
    EXPECT_FALSE(gun.ContainsMask<OnCooldownTagComponent>());

    GetTransform(gun).SetPosition({1, -1, 0});
    Shoot(gun);
    EXPECT_FLOAT_EQ(gun.GetComponent<OnCooldownTagComponent>()->Cooldown, 2);
    ASSERT_EQ(Shots().size(), 1U);
    EXPECT_NEAR(GetPosition(*Shots()[0]).x, 1, 1e-4);
    EXPECT_NEAR(GetPosition(*Shots()[0]).y, 0, 1e-4);
    RunFrame();
    EXPECT_NEAR(GetPosition(*Shots()[0]).y, 1, 0.1f);
    gun.GetComponent<DamageComponent>()->SetValue(15);   // it has grown meanwhile
    // Seven frames in all carry the shot to about y = 7, past both enemies, so a second hit would
    // show.
    RunFrames(6);
    EXPECT_FLOAT_EQ(Lost(enemy), 15);
    EXPECT_FLOAT_EQ(Lost(behind), 0) << "it hits only once";
}

// The counterpart of the test above: once the gun is gone, the shot goes by the damage the gun
// had, here 25.
TEST_F(ProjectileTest, AShotKeepsItsDamageWhenTheGunHasEnded) {
    BeginWithOneShot();
    Entity &gun = SpawnActor("Gun"), &enemy = SpawnActor("Enemy", {4, 0, 0});
    gun.GetComponent<DamageComponent>()->SetValue(25);
    Shoot(gun);
    gun.Dispose();
    // The new gun has the usual damage of 10, so a shot that took it for its own gun would cost
    // the enemy 10 instead of 25.
    SpawnActor("Gun", {0, 5, 0});   // may take the place of the old one
    RunFrames(4);
    EXPECT_FLOAT_EQ(Lost(enemy), 25);
}

// The first shot flies straight and the next ones go 5 degrees to one side and then to the other.
// A count of zero fires nothing and is no error.
TEST_F(ProjectileTest, AVolleyFansOut) {
    const std::vector<std::multiset<int>> anglesByCount{{}, {0}, {0, 5}, {0, 5, -5}};
    for (int count = 0; count < 4; ++count) {
        BeginWithVolleys(count);
        Entity& gun = SpawnActor("Gun");
        // At 350 the three directions read 345, 350 and 355. None crosses 360, so taking away 350
        // gives -5, 0 and 5 without any wrapping.
        GetTransform(gun).SetEulerAngles({0, 0, 350});
        Shoot(gun);
        std::multiset<int> angles;
        for (const Entity* const shot : Shots())
            angles.insert(static_cast<int>(std::lround(GetTransform(*shot).EulerAngles().z)) - 350);
        EXPECT_EQ(angles, anglesByCount[static_cast<std::size_t>(count)]);
    }
}

TEST_F(ProjectileTest, AShotThatFailsDoesNotEndItsVolley) {
    BeginWithVolleys(3);
    Entity& gun = SpawnActor("Gun");
    // The second of the three shots throws while it is being set up. It must leave no shot behind,
    // and the third must still be fired.
    Fuse::shotsUntilDud = 2;
    Shoot(gun);
    EXPECT_EQ(Shots().size(), 2U);
    EXPECT_TRUE(IsLogged("a dud"));
}

// The shots of a volley share one record of the enemies they have hit. The first to arrive hurts
// an enemy, and the others pass through it and can still hurt the next one.
TEST_F(ProjectileTest, AVolleyHurtsEachEnemyOnlyOnce) {
    BeginWithVolleys(3);
    Entity &gun = SpawnActor("Gun"), &first = SpawnActor("Enemy", {3, 0, 0}), &second = SpawnActor("Enemy", {6, 0, 0});
    // A reference to the live record, so the sizes checked below are those of the moment. It gets
    // one entry per volley, not one per shot or enemy.
    auto& hit = world->GetComponent<ProjectileBatchesGlobalComponent>()->ProjectileBatchesWithShotTargets;
    Shoot(gun);
    // Eight frames take the shots from x = 1 to about x = 9, beyond both enemies.
    RunFrames(8);
    EXPECT_FLOAT_EQ(Lost(first), 10);
    EXPECT_FLOAT_EQ(Lost(second), 10) << "by one of those that flew on";
    // Only one of the 2 seconds of cooldown could have passed by now. The command fires all the
    // same, so the cooldown is for its sender to respect.
    Shoot(gun);
    RunFrames(8);
    // A new volley has a record of its own, so the same enemy can be hurt again.
    EXPECT_FLOAT_EQ(Lost(first), 20);

    EXPECT_EQ(hit.size(), 2U);
    // With no shots left both records are out of use, but they are dropped only in the battle
    // state, on the next frame.
    for (Entity* const shot : Shots()) shot->Dispose();
    RunFrames(2);
    EXPECT_EQ(hit.size(), 2U) << "kept until a battle goes on";
    world->GetComponent<GameStateComponent>()->CurrentState = Identifiers::BattleState;
    RunFrame();
    EXPECT_THAT(hit, IsEmpty());
}

// A volley lasts as long as some shot carries its ProjectileBatchComponent. Taking the component
// away ends it just as disposing of the shot does.
TEST_F(ProjectileTest, AVolleyIsOverWhenItsShotsAreTakenFromIt) {
    BeginWithVolleys(1);
    Entity& gun = SpawnActor("Gun");
    SpawnActor("Enemy", {3, 0, 0});
    Shoot(gun);
    RunFrames(8);
    const auto& hit = world->GetComponent<ProjectileBatchesGlobalComponent>()->ProjectileBatchesWithShotTargets;
    ASSERT_EQ(hit.size(), 1U);
    world->GetComponent<GameStateComponent>()->CurrentState = Identifiers::BattleState;
    for (Entity* const shot : Shots()) shot->RemoveComponent<ProjectileBatchComponent>();
    RunFrame();
    EXPECT_THAT(hit, IsEmpty());
}

TEST_F(ProjectileTest, AShotEndsWhereItMeetsTheGround) {
    BeginWithVolleys(1);
    Entity& gun = SpawnActor("Gun");
    // Pointing down, the gun has its muzzle at (0, -1). One frame brings the shot to about y = -2,
    // the upper edge of the field, and the frames after that take it inside.
    GetTransform(gun).SetEulerAngles({0, 0, 270});
    Shoot(gun);
    RunFrame();
    EXPECT_EQ(Shots().size(), 1U);
    RunFrames(3);
    EXPECT_THAT(Shots(), IsEmpty());
    ASSERT_EQ(heard->effects.size(), 1U);
    EXPECT_EQ(heard->effects[0].FXId, Identifiers::BulletDecal);
    EXPECT_LE(heard->effects[0].Coord.y, -2);
}

// ---- collisions of a shot ----------------------------------------------------------------------------------

struct Meeting {
    // The system is added to the shot and the tag to what it meets.
    const char *system, *tag;
    // isDead is part of the setup, while the other two are the expected outcome. Hidden means that
    // the sprite and the collider are off but the shot lives on.
    bool isDead, isDestroyed, isHidden;
};
class ProjectileMeetingTest : public ProjectileTest, public testing::WithParamInterface<Meeting> {};

TEST_P(ProjectileMeetingTest, EndsOrHides) {
    const auto& [system, tag, isDead, isDestroyed, isHidden] = GetParam();
    Write("containers/Other",
          R"({"components": [{"type": "ViewReferenceComponent", "values": {"ViewReference": "EnemyView"}}]})",
          foundation::Json{{"components", {tag}}}.dump());
    BeginWithOneShot(foundation::Json{{"systems", {system}}}.dump());
    Entity &gun = SpawnActor("Gun"), &other = SpawnActor("Other", {3, 0, 0});
    if (isDead) other.AddComponent<IsDeadTagComponent>();
    Shoot(gun);
    // A plain pointer could not tell whether the shot is still there after the frames below, so
    // its life is followed through AliveEntity.
    const AliveEntity shot = Shots().at(0);
    // Taken while the shot is alive, because there is no entity to ask afterwards. The view is
    // still read once the shot is destroyed, which works because views go back to a pool.
    auto& view = AsActor(*shot.Entity)->Object();
    RunFrames(3);
    EXPECT_EQ(!shot.IsAlive(), isDestroyed);
    EXPECT_EQ(!view.Get<engine::SpriteRenderer>()->IsEnabled(), isHidden);
    EXPECT_EQ(!view.Get<engine::Collider>()->IsEnabled(), isHidden);
}

// Dead enemies do not stop a shot. The two tower systems answer to different tags: the one that
// destroys goes by TowerPartTagComponent and the one that hides by TowerTagComponent.
INSTANTIATE_TEST_SUITE_P(
    Projectiles, ProjectileMeetingTest,
    testing::Values(Meeting{"DestroyOnCollisionSystem", "EnemyTagComponent", false, true, false},
                    Meeting{"DestroyOnCollisionSystem", "EnemyTagComponent", true, false, false},
                    Meeting{"DestroyOnCollisionSystem", "TowerPartTagComponent", false, false, false},
                    Meeting{"DestroyOnCollisionWithTowerSystem", "TowerPartTagComponent", false, true, false},
                    Meeting{"DestroyOnCollisionWithTowerSystem", "EnemyTagComponent", false, false, false},
                    Meeting{"HideOnCollisionSystem", "EnemyTagComponent", false, false, true},
                    Meeting{"HideOnCollisionSystem", "EnemyTagComponent", true, false, false},
                    Meeting{"HideOnCollisionWithTowerSystem", "TowerTagComponent", false, false, true},
                    Meeting{"HideOnCollisionWithTowerSystem", "TowerPartTagComponent", false, false, false}),
    [](const auto& info) {
        // Test names must be unique, and without the ending "Dead" two pairs of rows would share
        // one.
        return std::string(info.param.system) + info.param.tag + (info.param.isDead ? "Dead" : "");
    });

TEST_F(ProjectileTest, AHiddenViewIsShownForItsNextShot) {
    BeginWithOneShot(R"({"systems": ["HideOnCollisionSystem"]})");
    Entity &gun = SpawnActor("Gun"), &enemy = SpawnActor("Enemy", {2, 0, 0});
    Shoot(gun);
    RunFrames(2);
    // Hiding has not ended the shot, so it is still listed and has to be destroyed to give its
    // view back.
    VOSKDestroyEndOfFrame(*Shots().at(0));
    VOSKDestroyEndOfFrame(enemy);
    RunFrame();
    for (int i = 0; i < 20; ++i) Shoot(gun);   // more than were made in advance
    // Any of the new shots may have got the view that was hidden, so each one is checked.
    for (const Entity* const shot : Shots()) {
        EXPECT_TRUE(AsActor(*shot)->Object().Get<engine::SpriteRenderer>()->IsEnabled());
        EXPECT_TRUE(AsActor(*shot)->Object().Get<engine::Collider>()->IsEnabled());
    }
}

}   // namespace
