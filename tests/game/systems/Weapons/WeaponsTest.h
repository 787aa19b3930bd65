// A field 10 units wide, with the tower at its left end and a hero with energy. Tests place the enemies.
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "tests/game/systems/GameTest.h"

#include <string>
#include <vector>

// Begin must run before the other helpers: it writes the assets and sets hero, which Ultimate and
// Energy dereference. It spawns the tower and the hero but no weapon, so a test spawns "Weapon"
// itself and passes it to Attack, IsOnCooldown and the like.
class WeaponsTest : public GameTest {
protected:
    using Entity = VOSKFramework::Core::Entity;

    // Whole JSON objects, each merged into what all weapons share.
    struct WeaponAssets {
        // Merged into the Weapon container and the WeaponView prefab.
        std::string_view container, view;
        std::string_view attack;     // the weapon's ability
        std::string_view ultimate;   // the hero's ability
    };

    // Takes the place of the base's Begin for weapon tests. What the test passes is merged into
    // the shared JSON before anything is loaded, so a weapon states only what sets it apart.
    void Begin(const WeaponAssets& weapon) {
        Write("identifiers",
              R"({"AbilityTypeIdentifier": ["FirstSkill"], "WeaponIdentifier": ["LaserGun", "PlasmaGun", "Saw"],
            "VisualStyleIdentifier": ["CommonAttack", "UltimateAttack"]})");
        // The layer has to match the filters of Attack and Ultimate below. The two colliders
        // belong to one enemy, so an attack that counted colliders instead of entities would show
        // up in Lost as double damage.
        Write("prefabs/EnemyView", R"({"layer": "RoadLine2", "behaviours": [{"type": "Actor"},
            {"type": "BoxCollider", "values": {"trigger": true}}, {"type": "BoxCollider", "values": {"trigger": true}}]})");
        Write("containers/Enemy", R"({"components": ["EnemyTagComponent",
            {"type": "HealthComponent", "values": {"baseValue": 1000}},
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "EnemyView"}}], "systems": ["HealthSystem"]})");
        Write("prefabs/TowerView",
              R"({"behaviours": [{"type": "Actor"}, {"type": "BoxCollider"}, {"type": "BodyBoundsMonoComponent"}]})");
        Write("containers/Tower", R"({"components": ["TowerTagComponent", "BodyBoundsProviderComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "TowerView"}}]})");

        Write("prefabs/WeaponView", R"({"behaviours": [{"type": "Actor"}, {"type": "WeaponRotatorMonoComponent"}]})",
              weapon.view);
        // The cooldown of 5 is what IsOnCooldown looks at, through the tag on this ability's
        // entity.
        Write("containers/Attack",
              R"({"components": ["AbilityTagComponent", {"type": "ContactFilter2DComponent", "values":
            {"Filter2D": {"layers": ["RoadLine2"]}}}, {"type": "CooldownComponent", "values": {"value": 5}}]})",
              weapon.attack);
        Write("containers/Weapon", R"({"components": ["TowerPartTagComponent", "DamageComponent",
            "WeaponRotatorProviderComponent", {"type": "ViewReferenceComponent", "values": {"ViewReference": "WeaponView"}},
            {"type": "AbilitiesByTypeHolderComponent", "values":
                {"TypeToAbilityContainers": [{"Type": "FirstSkill", "AbilitiesContainer": "Attack"}]}}]})",
              weapon.container);

        // Costs 30 of the hero's 100 energy and lasts 1, unless the test's JSON changes that.
        Write("containers/Ultimate", R"({"components": ["AbilityTagComponent", "InitOnAddAbilityTagComponent",
            {"type": "EnergyCostComponent", "values": {"value": 30}},
            {"type": "AttackDurationComponent", "values": {"value": 1}},
            {"type": "ContactFilter2DComponent", "values": {"Filter2D": {"layers": ["RoadLine2"]}}}]})",
              weapon.ultimate);
        Write("containers/Hero", R"({"components": [{"type": "PlayerEnergyComponent", "values": {"value": 100}},
            "FieldInfoComponent", {"type": "AbilitiesHolderComponent", "values": {"AbilitiesContainers": ["Ultimate"]}}],
            "systems": ["AbilitiesSystem", "CooldownGlobalSystem"]})");
        // Needs the qualified name: the Begin declared here hides the base's, so a plain Begin()
        // would not compile.
        GameTest::Begin();
        SpawnActor("Tower");
        hero = &Spawn("Hero");
        // Set by hand after the spawn, since the Hero container lists FieldInfoComponent without
        // values.
        hero->GetComponent<Components::FieldInfoComponent>()->FieldBounds = {{0, -1}, {10, 1}};
    }

    // The weapon is its own owner. Passing false sends the same command with Enable off, to end an
    // attack that goes on.
    void Attack(Entity& weapon, bool enable = true) {
        weapon.Command(Commands::ExecuteAbilityByTypeCommand{
            .TypeIndex = Identifiers::FirstSkill, .Owner = &weapon, .Enable = enable});
    }
    // Found by the hash of the container's name, so it must stay the "Ultimate" written in Begin.
    void Ultimate(bool enable = true) {
        hero->Command(
            Commands::ExecuteAbilityByIDCommand{.AbilityIndex = foundation::HashOfName("Ultimate"), .Enable = enable});
    }
    // The Weapon container lists a single ability, so the front one is the attack. The list must
    // not be empty, which holds once a weapon from that container has its abilities.
    static Entity& AttackOf(const Entity& weapon) {
        return *weapon.GetComponent<Components::AbilitiesByTypeHolderComponent>()->Abilities.front().Get();
    }
    static bool IsOnCooldown(const Entity& weapon) {
        return AttackOf(weapon).ContainsMask<Components::OnCooldownTagComponent>();
    }
    // The tag is looked for on the weapon, although the command for the ultimate goes to the hero.
    static bool IsInUltimate(const Entity& weapon) {
        return weapon.ContainsMask<Components::UltimateInProgressTagComponent>();
    }
    // The 1000 repeats the enemy's baseValue in Begin; change both together. An enemy at 990 has
    // lost 10.
    static float Lost(const Entity& enemy) { return 1000 - enemy.GetComponent<Components::HealthComponent>()->Value(); }
    int Energy() { return hero->GetComponent<Components::PlayerEnergyComponent>()->Value(); }

    // Null until Begin has run.
    Entity* hero = nullptr;
};
