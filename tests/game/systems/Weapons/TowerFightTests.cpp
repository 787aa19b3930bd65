// The tower's weapons with the game's own data: they choose their targets themselves.
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"
#include "framework/core/Filter.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"
#include "game/systems/Combat/HealthSystem.h"
#include "tests/game/systems/FieldTest.h"

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;

namespace {

class TowerFightTest : public FieldTest {
protected:
    TowerFightTest() {
        Single<TowerStateComponent>().BlocksData = {
            {0, Block(1, "Saw")}, {1, Block(1, "PlasmaGun")}, {2, Block(1, "LaserGun")}};
        Enter(Identifiers::LoadTowerState);
        engine.RunFrames(10);
        Single<GameStateComponent>().SetState(Identifiers::BattleState);
        ForEachWeapon([](Entity& weapon) { weapon.Command(ForceStartAICommand{}); });
    }

    template <class Visit> void ForEachWeapon(Visit visit) {
        for (Entity& weapon : World().GetFilter<WeaponTagComponent>()) visit(weapon);
    }

    static float HealthOf(const Entity& enemy) { return enemy.GetComponent<HealthComponent>()->Value(); }
    int Beams() { return World().GetFilter<LaserFxComponent>().Count(); }
};

TEST_F(TowerFightTest, EachWeaponFightsWhatItReaches) {
    Entity &atSaw = Enemy({2.3f, 1.8f}, 30), &atPlasma = Enemy({4, 3}, 50), &far = Enemy({7, 2}, 60),
           &beyond = Enemy({14, 2}, 1);
    int mostBeams = 0;   // the burst ends with its target, which the saw may fell at any of these frames
    for (int frame = 0; frame < 40; ++frame) {
        engine.RunFrames(1);
        mostBeams = std::max(mostBeams, Beams());
    }
    EXPECT_LT(HealthOf(atSaw), 30);
    EXPECT_EQ(mostBeams, 1);
    engine.RunFrames(900);
    EXPECT_LE(HealthOf(atSaw), 0);
    EXPECT_LE(HealthOf(atPlasma), 0);
    EXPECT_LE(HealthOf(far), 0);
    EXPECT_EQ(HealthOf(beyond), 1);
    EXPECT_EQ(Beams(), 0);
}

TEST_F(TowerFightTest, EachWeaponFightsOnWithANewView) {
    for (Entity* const weapon : game.AllWith<WeaponTagComponent>()) {
        ForEachWeapon([](Entity& each) { each.Command(ForceStopAICommand{}); });
        engine.RunFrames(200);   // the shots of the previous weapon land
        Entity& enemy = Enemy({2.3f, GetPosition(*weapon).y - GetPosition(Tower()).y}, 100000);
        weapon->Command(ForceStartAICommand{});
        engine.RunFrames(30);
        weapon->Command(RespawnViewCommand{});
        engine.RunFrames(100);
        const float before = HealthOf(enemy);
        engine.RunFrames(300);
        EXPECT_LT(HealthOf(enemy), before) << weapon->ContainerID();
        enemy.VoskDestroy();
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(TowerFightTest, WeaponsCeaseFireWhenTheBattleIsOver) {
    Enemy({7, 2}, 1000);
    engine.RunFrames(60);
    EXPECT_EQ(Beams(), 1);
    ForEachWeapon([](Entity& weapon) { weapon.Command(ForceStopAICommand{}); });
    engine.RunFrames(2);
    EXPECT_EQ(Beams(), 0);
    engine.RunFrames(200);
    EXPECT_EQ(Beams(), 0);
}

TEST_F(TowerFightTest, EachUltimateSweepsTheFieldForItsPrice) {
    Entity& hero = *World().GetEntityBySingleComponent<HeroTagComponent>();
    Entity& enemy = Enemy({5, 0.5f}, 100000);
    ForEachWeapon([](Entity& weapon) { weapon.Command(ForceStopAICommand{}); });
    auto& energy = Single<PlayerEnergyComponent>();
    for (const char* const ultimate :
         {"LaserUltimateAttackAbility", "PlasmaUltimateAttackAbility", "SawUltimateAttackAbility"}) {
        const ExecuteAbilityByIDCommand press{.AbilityIndex = foundation::HashOfName(ultimate), .Enable = true};
        energy.SetValue(5);
        hero.Command(press);
        EXPECT_EQ(energy.Value(), 5) << "not enough energy";
        energy.SetValue(200);
        hero.Command(press);
        const int left = energy.Value();
        EXPECT_LT(left, 200) << ultimate;
        engine.RunFrames(10);
        hero.Command(press);
        EXPECT_EQ(energy.Value(), left) << "it is in progress";
        const float before = HealthOf(enemy);
        engine.RunFrames(200);
        EXPECT_LT(HealthOf(enemy), before) << ultimate;
        ForEachWeapon([](Entity& weapon) { EXPECT_FALSE(weapon.ContainsMask<UltimateInProgressTagComponent>()); });
    }
    EXPECT_EQ(Beams(), 0);
}

}   // namespace
