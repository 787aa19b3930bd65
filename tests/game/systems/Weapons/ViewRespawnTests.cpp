/*
 * Checks what an entity's components and abilities find in its views before, during and after a
 * respawn. Prefabs and containers are written as JSON, then Begin is called, actors are spawned,
 * and commands alternate with frames. RespawnViewCommand takes the view away at once, while the
 * new one is there only after further frames, so moving a RunFrame call changes which of these
 * moments a test looks at.
 */
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"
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
        // The offset of 1 along x tells the muzzle's position from the gun's own in the position
        // of a shot.
        Write("prefabs/Barrel", R"({"children": [
            {"name": "Muzzle", "position": [1, 0, 0], "behaviours": [{"type": "SpawnPointMonoComponent"}]}]})");
        Write("prefabs/Gun", R"({"behaviours": [{"type": "Actor"}, {"type": "WeaponRotatorMonoComponent"}]})");
        // Two references make two objects: ViewReference "Gun" gives the actor with the rotator,
        // "Barrel" the view that is respawned apart from it.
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
    // Searches the scene for the first actor made from the Shot container, because the command
    // hands back no entity. Null means that nothing was shot.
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
    // The rotator sits on the actor, which stays, so the provider must still have it while the
    // view is gone.
    EXPECT_TRUE(gun.GetComponent<WeaponRotatorProviderComponent>()->Get());
    Shoot(gun);
    // With no view there is no muzzle, and the ability spawns nothing.
    EXPECT_FALSE(FindShot());

    RunFrames(2);
    Shoot(gun);
    ASSERT_TRUE(FindShot());
    // The gun's (0, 5, 0) plus the muzzle's (1, 0, 0). A shot from the old view, now with the
    // second gun, would start at y = 9.
    EXPECT_EQ(GetPosition(*FindShot()), glm::vec3(1, 5, 0));
}

// The actor and its separate view each have a marked sprite. The actor's other markers stand on a turned child.
TEST_F(ViewRespawnTest, EachKindOfProviderLooksAtItsOwnMoments) {
    Write("prefabs/Skin", R"({"behaviours": [{"type": "VisualSpriteRendererMonoComponent"}]})");
    // The 40 degrees are there to be undone: the check after the spawn expects the arm at 0.
    Write("prefabs/Block", R"({"behaviours": [{"type": "Actor"}, {"type": "VisualSpriteRendererMonoComponent"}],
        "children": [{"name": "Arm", "rotation": [0, 0, 40], "behaviours": [
            {"type": "WeaponHolderMonoComponent"}, {"type": "DiscViewTagMonoComponent"}]}]})");
    Write("containers/Block", R"({"components": ["WeaponHolderProviderComponent", "VisualSpriteRenderersComponent",
        "DiscViewTagMonoComponentProviderComponent",
        {"type": "ViewReferenceComponent", "values": {"ViewReference": "Block"}},
        {"type": "ViewReferenceGameObjectComponent", "values": {"ViewReference": "Skin"}}],
        "systems": ["SpawnViewSystem"]})");
    Begin();
    Entity& block = SpawnActor("Block");
    const auto& holder = *block.GetComponent<WeaponHolderProviderComponent>();
    const auto expect = [&](const char* moment, std::size_t sprites, bool hasDisc) {
        EXPECT_TRUE(holder.Get()) << moment;
        EXPECT_EQ(block.GetComponent<VisualSpriteRenderersComponent>()->Get().size(), sprites) << moment;
        EXPECT_EQ(block.GetComponent<DiscViewTagMonoComponentProviderComponent>()->Get() != nullptr, hasDisc) << moment;
    };
    // The actor's own sprite is found at once. The disc marker also stands on the actor from the
    // start, yet its provider is still empty.
    expect("after Init", 1, false);
    engine::Transform& arm = holder.Get()->GetTransform();
    EXPECT_NEAR(arm.EulerAngles().z, 0, 1e-3f);
    arm.SetEulerAngles({0, 0, 25});
    RunFrame();
    // One sprite from Block and one from Skin.
    expect("with the view", 2, true);
    block.Command(RespawnViewCommand{});
    // Even the actor's own sprite is dropped here, while the weapon holder stays.
    expect("between the views", 0, false);
    RunFrames(2);
    expect("with the new view", 2, true);
    EXPECT_NEAR(arm.EulerAngles().z, 25, 1e-3f) << "it is set upright only once";
}

}   // namespace
