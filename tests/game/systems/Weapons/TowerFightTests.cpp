// The tower's weapons with the game's own data: they choose their targets themselves.
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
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
#include "game/systems/Weapons/LaserGun/LaserAttackSystem.h"
#include "game/systems/Weapons/PlasmaGun/PlasmaAttackSystem.h"
#include "game/systems/Weapons/Saw/SawDiscDamageAbilitySystem.h"
#include "game/systems/Weapons/UltimateAttackSystem.h"
#include "tests/game/systems/FieldTest.h"

#include <stdexcept>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;

namespace {

class TowerFightTest : public FieldTest {
protected:
    // The order matters: the blocks must be set before the tower is loaded, and the weapons exist
    // only after some frames. Their AI is started last, once the battle state is on.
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
    // Compares the whole text of an entry, so a message that merely contains the fault is not
    // counted.
    auto TimesLogged(std::string_view fault) const {
        return std::ranges::count(log.entries, fault, &foundation::Log::Entry::text);
    }
};

// Stands in for a weapon's attack, and gives way to it by throwing once.
template <class Attack> class JammedAttack final : public SystemOf<JammedAttack<Attack>, Systems::BaseAbilitySystem> {
public:
    void Execute(Entity*, Entity*, bool enable) override {
        // A release must not use up the jam, which is meant for a real attack.
        if (!enable) return;
        // Taken before this system is removed, since nothing of this object should be used after
        // that.
        Entity& ability = *this->Owner;
        ability.RemoveVoskSystem(*this);
        // The real attack is in place before the throw, so the next call already reaches it.
        ability.AddVoskSystem(new Attack);
        throw std::runtime_error("a jam");
    }
};

// Swaps the attack of a weapon for one that fails on its first use. Attack has to be the system
// type which the weapon's first ability really holds.
template <class Attack> void Jam(const Entity& weapon) {
    Entity& ability = *weapon.GetComponent<AbilitiesByTypeHolderComponent>()->Abilities.front().Get();
    ability.RemoveVoskSystem<Attack>();
    ability.AddVoskSystem(new JammedAttack<Attack>);
}

// Leaves the course of an ultimate to its base class and fails just in the attack itself. The id
// passed in tells the base which weapons take part.
class FaultyUltimate final : public SystemOf<FaultyUltimate, Systems::UltimateAttackSystem> {
public:
    explicit FaultyUltimate(std::int32_t weaponId) : weaponId(weaponId) {}

protected:
    std::int32_t WeaponId() const override { return weaponId; }
    void Attack(float) override { throw std::runtime_error("a faulty ultimate"); }

private:
    const std::int32_t weaponId;
};

// Three enemies stand at growing distances, and the fourth is out of reach of all the weapons.
// With 1 health it would show even a single stray hit.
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

// A weapon must find its target and hurt it again after its view has been replaced in the middle
// of a fight.
TEST_F(TowerFightTest, EachWeaponFightsOnWithANewView) {
    for (Entity* const weapon : game.AllWith<WeaponTagComponent>()) {
        // All weapons are stopped and just one is started again below, so the damage can be put
        // down to it.
        ForEachWeapon([](Entity& each) { each.Command(ForceStopAICommand{}); });
        engine.RunFrames(200);   // the shots of the previous weapon land
        // The enemy stands level with the weapon, measured from the tower, and has enough health
        // to outlast the whole run.
        Entity& enemy = Enemy({2.3f, GetPosition(*weapon).y - GetPosition(Tower()).y}, 100000);
        weapon->Command(ForceStartAICommand{});
        engine.RunFrames(30);
        weapon->Command(RespawnViewCommand{});
        engine.RunFrames(100);
        // Read well after the respawn, so hits made with the old view do not count.
        const float before = HealthOf(enemy);
        engine.RunFrames(300);
        EXPECT_LT(HealthOf(enemy), before) << weapon->ContainerID();
        // Otherwise the next weapon could choose this enemy instead of its own.
        enemy.VoskDestroy();
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(TowerFightTest, AWeaponWhoseAttackThrowsOnceFightsOn) {
    // The attack is a template argument and cannot be picked at run time, so each weapon id is
    // paired with a pointer to its own version of Jam.
    const std::tuple<std::int32_t, void (*)(const Entity&)> jams[] = {
        {Identifiers::LaserGun, &Jam<Systems::LaserAttackSystem>},
        {Identifiers::PlasmaGun, &Jam<Systems::PlasmaAttackSystem>},
        {Identifiers::Saw, &Jam<Systems::SawDiscDamageAbilitySystem>}};
    for (const auto& [weaponId, jam] : jams) {
        ForEachWeapon([](Entity& each) { each.Command(ForceStopAICommand{}); });
        engine.RunFrames(200);   // the shots of the previous weapon land
        // Cleared for each weapon, so that exactly one jam is expected in every pass.
        log.entries.clear();
        Entity* weapon = nullptr;
        ForEachWeapon([&](Entity& each) {
            if (each.GetComponent<WeaponTagComponent>()->WeaponId == weaponId) weapon = &each;
        });
        Entity& enemy = Enemy({2.3f, GetPosition(*weapon).y - GetPosition(Tower()).y}, 100000);
        // Done while the AI is stopped, so the very first attack after the start is the one that
        // throws.
        jam(*weapon);
        weapon->Command(ForceStartAICommand{});
        engine.RunFrames(180);
        // Harm can come only from the real attack, as the jammed one throws without hurting
        // anyone.
        EXPECT_LT(HealthOf(enemy), 100000) << weapon->ContainerID();
        EXPECT_EQ(TimesLogged("a jam"), 1) << game.Complaints();
        enemy.VoskDestroy();
    }
}

TEST_F(TowerFightTest, WeaponsCeaseFireWhenTheBattleIsOver) {
    Enemy({7, 2}, 1000);
    engine.RunFrames(60);
    EXPECT_EQ(Beams(), 1);
    ForEachWeapon([](Entity& weapon) { weapon.Command(ForceStopAICommand{}); });
    // A beam already burning has to go out within two frames, and the long run after it shows that
    // no new one is lit.
    engine.RunFrames(2);
    EXPECT_EQ(Beams(), 0);
    engine.RunFrames(200);
    EXPECT_EQ(Beams(), 0);
}

// The hero pays for an ultimate at once, is refused when energy is short, and is not charged again
// while one is in progress.
TEST_F(TowerFightTest, EachUltimateSweepsTheFieldForItsPrice) {
    Entity& hero = *World().GetEntityBySingleComponent<HeroTagComponent>();
    Entity& enemy = Enemy({5, 0.5f}, 100000);
    // With their AI stopped the weapons do not attack by themselves, so the loss of health below
    // is due to the ultimates.
    ForEachWeapon([](Entity& weapon) { weapon.Command(ForceStopAICommand{}); });
    auto& energy = Single<PlayerEnergyComponent>();
    for (const char* const ultimate :
         {"LaserUltimateAttackAbility", "PlasmaUltimateAttackAbility", "SawUltimateAttackAbility"}) {
        // Abilities are looked up by the hash of their container's name.
        const ExecuteAbilityByIDCommand press{.AbilityIndex = foundation::HashOfName(ultimate), .Enable = true};
        energy.SetValue(5);
        hero.Command(press);
        EXPECT_EQ(energy.Value(), 5) << "not enough energy";
        energy.SetValue(200);
        hero.Command(press);
        // Read before any frame has run, which shows that the price is taken by the command
        // itself.
        const int left = energy.Value();
        EXPECT_LT(left, 200) << ultimate;
        engine.RunFrames(10);
        hero.Command(press);
        EXPECT_EQ(energy.Value(), left) << "it is in progress";
        // Taken ten frames into the ultimate, so the damage has to come in the frames that follow.
        const float before = HealthOf(enemy);
        engine.RunFrames(200);
        EXPECT_LT(HealthOf(enemy), before) << ultimate;
        ForEachWeapon([](Entity& weapon) { EXPECT_FALSE(weapon.ContainsMask<UltimateInProgressTagComponent>()); });
    }
    EXPECT_EQ(Beams(), 0);
}

// A failing attack must not leave its weapons or the ability locked in the ultimate. The base
// class still counts the time down and releases them.
TEST_F(TowerFightTest, AnUltimateThatThrowsEndsInTimeAndReleasesItsWeapons) {
    Entity& hero = *World().GetEntityBySingleComponent<HeroTagComponent>();
    // Set once, before the loop, and not topped up for the second and third ultimates.
    Single<PlayerEnergyComponent>().SetValue(200);
    for (const auto& [container, weaponId] : {std::pair("LaserUltimateAttackAbility", Identifiers::LaserGun),
                                              {"PlasmaUltimateAttackAbility", Identifiers::PlasmaGun},
                                              {"SawUltimateAttackAbility", Identifiers::Saw}}) {
        log.entries.clear();
        const std::int32_t index = foundation::HashOfName(container);
        Entity& ultimate = *hero.GetComponent<AbilitiesHolderComponent>()->IndexToAbility.Find(index);
        ultimate.ForEachSystem([&](BaseSystem& system) {
            // Matching by the base class removes the ultimate's real system without naming the
            // type for each weapon.
            if (dynamic_cast<Systems::UltimateAttackSystem*>(&system)) ultimate.RemoveVoskSystem(system);
        });
        ultimate.AddVoskSystem(new FaultyUltimate(weaponId));
        hero.Command(ExecuteAbilityByIDCommand{.AbilityIndex = index, .Enable = true});
        const auto weaponsInUltimate = [&] { return World().GetFilter<UltimateInProgressTagComponent>().Count(); };
        // The attack has thrown by now, yet the ultimate runs its usual time. The tower has one
        // weapon of each kind, hence the count of 1.
        engine.RunFrames(100);
        EXPECT_EQ(weaponsInUltimate(), 1) << container;
        engine.RunFrames(100);
        EXPECT_EQ(weaponsInUltimate(), 0) << container;
        EXPECT_FALSE(ultimate.ContainsMask<AbilityInProgressTagComponent>());
        // Logged once, so an attack that has thrown is not tried again in each frame that remains.
        EXPECT_EQ(TimesLogged("a faulty ultimate"), 1) << game.Complaints();
    }
}

}   // namespace
