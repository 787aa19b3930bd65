/*
 * Checks the grenade from the throw to its release, on small prefabs and containers written as
 * JSON by the fixture. A throw goes as a command to the hero, whose ability takes the energy and
 * puts a grenade at the hand; a system on the same hero then moves it each frame toward the end
 * point on the tower. During the flight the body is kinematic and carries a tag, and at the end it
 * gets a velocity and is left to the physics. Four default frames make up a whole flight, so
 * positions can be worked out in quarters.
 */
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/MovingStateInfoComponent.h"
#include "Scripts/Components/Weapons/ThrowComponents.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "engine/physics/RigidBody.h"
#include "framework/core/Filter.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;

namespace {

// The hero's hand is at (0, 4). A grenade flies to (5, 0) before the tower, for half a second and a tenth for each
// block.
class GrenadeTest : public GameTest {
protected:
    // Everything has to be written before Begin, and the actors can be spawned only after it. The
    // names tie the pieces together: the hero holds "Throw", that ability holds "Grenade", and the
    // grenade shows "GrenadeView".
    GrenadeTest() {
        Write("prefabs/GrenadeView",
              R"({"behaviours": [{"type": "Actor"}, {"type": "RigidBody", "values": {"gravityScale": 0}}]})");
        // Both curves stay at 1 along the whole flight, which leaves the path a straight line.
        Write("containers/Grenade", R"({"components": ["Rigidbody2DProviderComponent", "CountersHolderComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "GrenadeView"}},
            {"type": "MovingStateInfoComponent", "values": {"defaultDuration": 0.5, "movingCurvesCollection":
                {"xDeviationCurve": [[0, 0, 1, 1], [1, 1, 1, 1]], "yDeviationCurve": [[0, 0, 1, 1], [1, 1, 1, 1]]}}}]})");
        Write("containers/Throw", R"({"components": ["AbilityTagComponent", "InitOnAddAbilityTagComponent",
            "CountersHolderComponent", {"type": "DamageComponent", "values": {"value": 40}},
            {"type": "EnergyCostComponent", "values": {"value": 15}},
            {"type": "AbilityProjectileHolderComponent", "values": {"Projectile": "Grenade"}}],
            "systems": ["CountersHolderSystem", "DropGrenadeAbilitySystem"]})");
        Write("prefabs/HeroView", R"({"behaviours": [{"type": "Actor"}],
            "children": [{"name": "Hand", "position": [0, 4, 0], "behaviours": [{"type": "GrenadePlaceTagMonoComponent"}]}]})");
        Write("containers/Hero", R"({"components": ["GrenadePlaceProviderComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "HeroView"}},
            {"type": "PlayerEnergyComponent", "values": {"value": 100}},
            {"type": "AbilitiesHolderComponent", "values": {"AbilitiesContainers": ["Throw"]}}],
            "systems": ["AbilitiesSystem", "GrenadeProjectileMoveGlobalSystem"]})");
        Write("prefabs/TowerView",
              R"({"behaviours": [{"type": "Actor"}, {"type": "RigidBody", "values": {"kinematic": true}}],
            "children": [{"name": "End", "position": [5, 0, 0], "behaviours": [{"type": "GrenadeEndPointMonoComponent"}]}]})");
        Write("containers/Tower", R"({"components": ["TowerTagComponent", "TowerBlocksHolderComponent",
            "GrenadeEndPointMonoComponentProviderComponent", "Rigidbody2DProviderComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "TowerView"}}]})");
        Begin();
        hero = &SpawnActor("Hero");
        tower = &SpawnActor("Tower");
        // The hero counts as a block from the start, so blocks that a test adds come on top of
        // this one.
        tower->GetComponent<TowerBlocksHolderComponent>()->AddBlock(*hero);
    }

    // The ability is addressed by the hash of its container's name, so this name must match the
    // one written in the constructor.
    void Throw() {
        hero->Command(ExecuteAbilityByIDCommand{.AbilityIndex = foundation::HashOfName("Throw"), .Enable = true});
    }
    // The filter is brought up to date by hand, so that a grenade thrown a moment ago is found
    // without running a frame.
    std::vector<Entity*> Grenades() {
        auto& grenades = World().GetFilter<MovingStateInfoComponent>();
        grenades.ForceUpdateFilter();
        return grenades.ToArray();
    }
    static engine::RigidBody& BodyOf(const Entity& entity) {
        return *entity.GetComponent<Rigidbody2DProviderComponent>()->Get();
    }
    static bool IsFlying(const Entity& grenade) {
        return grenade.ContainsMask<MovingByGrenadeGlobalSystemTagComponent>();
    }
    int Energy() { return hero->GetComponent<PlayerEnergyComponent>()->Value(); }

    Entity *hero = nullptr, *tower = nullptr;
};

TEST_F(GrenadeTest, FliesFromTheHandToAPointThatGoesAlongWithTheTower) {
    Throw();
    ASSERT_EQ(Grenades().size(), 1U);
    Entity& grenade = *Grenades()[0];
    EXPECT_EQ(GetPosition(grenade), glm::vec3(0, 4, 0));
    EXPECT_FLOAT_EQ(grenade.GetComponent<CountersHolderComponent>()->GetFloatValue(Identifiers::Damage), 40);
    // A kinematic body is not moved by the physics, which would otherwise pull against the flight
    // system.
    EXPECT_TRUE(BodyOf(grenade).IsKinematic());
    RunFrames(2);
    EXPECT_EQ(GetPosition(grenade), glm::vec3(2.5f, 2, 0));
    GetTransform(*tower).SetPosition({1, 0, 0});
    RunFrame();
    // The tower has moved by 1, so the end point is now (6, 0). Three quarters of the way from (0,
    // 4) give x = 0.75 * 6 = 4.5 and y = 4 - 3 = 1.
    EXPECT_EQ(GetPosition(grenade), glm::vec3(4.5f, 1, 0));
    EXPECT_TRUE(IsFlying(grenade));
    RunFrame();
    EXPECT_EQ(GetPosition(grenade), glm::vec3(6, 0, 0));
    EXPECT_FALSE(IsFlying(grenade));
    EXPECT_FALSE(BodyOf(grenade).IsKinematic());
}

TEST_F(GrenadeTest, ATallerTowerTakesLonger) {
    for (int i = 0; i < 2; ++i) tower->GetComponent<TowerBlocksHolderComponent>()->AddBlock(Entity::Get("block"));
    Throw();
    // After 0.6 s the grenade is past the default 0.5 s and still on its way, thanks to the two
    // added blocks. By 0.8 s it has been let go.
    RunFrames(6, 0.1f);
    EXPECT_TRUE(IsFlying(*Grenades()[0]));
    RunFrames(2, 0.1f);
    EXPECT_FALSE(IsFlying(*Grenades()[0]));
}

TEST_F(GrenadeTest, IsReleasedAtTheTowersSpeedWithAMinimum) {
    const auto speedBehindATowerOf = [&](glm::vec2 velocity) {
        Throw();
        // The velocity is set after the throw, so the one that counts is read at the release.
        BodyOf(*tower).SetVelocity(velocity);
        RunFrames(4);
        // Earlier grenades stay in the world, so the newest is taken from the end of the list.
        return BodyOf(*Grenades().back()).Velocity();
    };
    EXPECT_EQ(speedBehindATowerOf({0, 0}), glm::vec2(1, 0));
    EXPECT_EQ(speedBehindATowerOf({1, 0}), glm::vec2(1, 0));
    // Above the minimum of 1 along x the grenade takes over the whole velocity, its y part
    // included.
    EXPECT_EQ(speedBehindATowerOf({3, 0.5f}), glm::vec2(3, 0.5f));
}

TEST_F(GrenadeTest, FinishesItsFlightWhenTheTowerIsDestroyed) {
    Throw();
    RunFrames(2);
    AsActor(*tower)->VoskDestroy();
    RunFrames(2);
    // With the tower gone, the last known end point serves as the goal, and the release falls back
    // to the minimum speed.
    EXPECT_EQ(GetPosition(*Grenades()[0]), glm::vec3(5, 0, 0));
    EXPECT_EQ(BodyOf(*Grenades()[0]).Velocity(), glm::vec2(1, 0));
}

TEST_F(GrenadeTest, EveryThrowCostsEnergy) {
    Throw();
    Throw();
    EXPECT_EQ(Energy(), 70);
    EXPECT_EQ(Grenades().size(), 2U);
    hero->AddComponent<IsDeadTagComponent>();
    Throw();
    // For a dead hero the price is still taken, 70 - 15 = 55, but no third grenade appears.
    EXPECT_EQ(Energy(), 55);
    EXPECT_EQ(Grenades().size(), 2U);
}

}   // namespace
