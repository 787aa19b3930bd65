#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"
#include "tests/game/systems/GameTest.h"

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;

namespace {

// A gun with a rotator on its actor, and a separate view whose muzzle is one unit to the right.
class ViewRespawnTest : public GameTest {
protected:
    ViewRespawnTest() {
        Write("identifiers", R"({"AbilityTypeIdentifier": ["FirstSkill"]})");
        Write("prefabs/ShotView", R"({"behaviours": [{"type": "Actor"}]})");
        Write("containers/Shot", R"({"components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "ShotView"}}]})");
        Write("containers/Shoot", R"({"components": ["AbilityTagComponent",
            {"type": "ProjectileHolderComponent", "values": {"Projectile": "Shot"}}],
            "systems": ["SimpleAttackProjectileSystem"]})");
        Write("prefabs/Barrel", R"({"children": [
            {"name": "Muzzle", "position": [1, 0, 0], "behaviours": [{"type": "SpawnPointMonoComponent"}]}]})");
        Write("prefabs/Gun", R"({"behaviours": [{"type": "Actor"}, {"type": "WeaponRotatorMonoComponent"}]})");
        Write("containers/Gun", R"({"components": ["WeaponRotatorProviderComponent",
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "Gun"}},
            {"type": "ViewReferenceGameObjectComponent", "values": {"ViewReference": "Barrel"}},
            {"type": "AbilitiesByTypeHolderComponent", "values":
                {"TypeToAbilityContainers": [{"Type": "FirstSkill", "AbilitiesContainer": "Shoot"}]}}],
            "systems": ["WeaponAbilitySystem", "SpawnViewSystem"]})");
        Begin();
    }

    static void Shoot(Entity& gun) {
        gun.Command(ExecuteAbilityByTypeCommand{.TypeIndex = Identifiers::FirstSkill, .Owner = &gun, .Enable = true});
    }
    const Entity* FindShot() {
        for (const auto& object : scene->Objects())
            if (const auto* const actor = object->Get<Actor>(); actor && actor->ContainerID() == "Shot")
                return actor->Entity();
        return nullptr;
    }
};

TEST_F(ViewRespawnTest, AWeaponKeepsItsRotatorAndShootsFromTheNewView) {
    Entity& gun = SpawnActor("Gun", {0, 5, 0});
    RunFrame();
    gun.Command(RespawnViewCommand{});
    SpawnActor("Gun", {0, 9, 0});   // takes the old view from the pool
    EXPECT_TRUE(gun.GetComponent<WeaponRotatorProviderComponent>()->Get());
    Shoot(gun);
    EXPECT_FALSE(FindShot());

    RunFrames(2);
    Shoot(gun);
    ASSERT_TRUE(FindShot());
    EXPECT_EQ(GetPosition(*FindShot()), glm::vec3(1, 5, 0));
}

}   // namespace
