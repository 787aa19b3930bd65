/*
 * Checks the components that look up engine parts for an entity, such as colliders, canvas groups
 * and target markers. MakeUnit writes one prefab, lets the test choose the components through the
 * container, and returns the initialised entity, whose components are then asked for their part.
 * The tests settle where the search goes, whether inactive children count, and what happens when a
 * part is missing. The last test does the same for a behaviour that seeks a neighbour on its own
 * object.
 */
#include "engine/physics/Physics.h"
#include "framework/engine-binding/actors/GetComponentBase.h"
#include "framework/engine-binding/components/CanvasGroupProviderComponent.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/Views/BodyBoundsComponents.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "tests/framework/engine-binding/BindingTest.h"

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;

namespace {

class ProviderTest : public BindingTest {
protected:
    // A unit at (3, 0) with a disabled collider, and an inactive child with markers and a canvas group.
    Entity& MakeUnit(const std::string& container) {
        Write("containers/Unit", container);
        Write("prefabs/Sail", "{}");
        Write("prefabs/Unit", R"({"position": [3, 0, 0],
            "behaviours": [{"type": "Actor", "values": {"actorContainer": "Unit"}}, {"type": "BoxCollider"}],
            "children": [{"name": "Body", "active": false, "position": [0, 2, 0], "behaviours": [
                {"type": "BoxCollider"}, {"type": "TargetMonoComponent"}, {"type": "BodyBoundsMonoComponent"},
                {"type": "CanvasGroup"}]}]})");
        Begin();
        actor = Make("Unit").Get<Actor>();
        // Switched off before the entity is initialised, so that a test can tell who enables it
        // later.
        actor->Object().Get<engine::Collider>()->SetEnabled(false);
        actor->InitWithContainer();
        return *actor->Entity();
    }

    Actor* actor = nullptr;
};

// The container also asks for a separate view, Sail, and no frame is run. Parts that belong to the
// actor itself must be found without waiting for it.
TEST_F(ProviderTest, FindsPartsOfTheActorBeforeItsSeparateViewIsReady) {
    const Entity& unit = MakeUnit(R"({"components": ["Collider2DComponent", "TargetProviderComponent",
        {"type": "ViewReferenceGameObjectComponent", "values": {"ViewReference": "Sail"}}],
        "systems": ["SpawnViewSystem"]})");
    EXPECT_TRUE(unit.GetComponent<TargetProviderComponent>()->Get());
    EXPECT_TRUE(unit.GetComponent<Collider2DComponent>()->Get());
}

// Looking the collider up leaves it disabled; ProcessAfterView is the step that enables it.
TEST_F(ProviderTest, TheColliderIsEnabledOnlyByAReadyView) {
    Entity& unit = MakeUnit(R"({"components": ["Collider2DComponent"]})");
    EXPECT_FALSE(unit.GetComponent<Collider2DComponent>()->Get()->IsEnabled());
    AfterViewService::ProcessAfterView(unit, actor->Object());
    EXPECT_TRUE(unit.GetComponent<Collider2DComponent>()->Get()->IsEnabled());
}

// The only canvas group is on the child Body, which must not be taken for that of the unit.
TEST_F(ProviderTest, TakesNoCanvasGroupOfAChild) {
    const Entity& unit = MakeUnit(R"({"components": ["CanvasGroupProviderComponent"]})");
    EXPECT_FALSE(unit.GetComponent<CanvasGroupProviderComponent>()->Get());
}

TEST_F(ProviderTest, AimsAtInactiveMarkersAndAtADestroyedUnit) {
    const Entity& unit = MakeUnit(R"({"components": ["TargetProviderComponent"]})");
    // The marker is on the inactive Body: the unit at (3, 0) plus the child's offset (0, 2) gives
    // (3, 2).
    EXPECT_EQ(AimPointOf(unit), glm::vec3(3, 2, 0));
    EXPECT_EQ(actor->TryGetComponent<BodyBoundsMonoComponent>(true)->Bounds().Centre(), glm::vec2(3, 2));
    actor->Object().Destroy();
    // With the marker gone, the aim falls back to the last place of the unit itself, so a shot
    // under way still has a goal.
    EXPECT_EQ(AimPointOf(unit), glm::vec3(3, 0, 0));
}

// This entity has no actor and no position to fall back on, so the call throws instead of
// returning a made-up point.
TEST_F(ProviderTest, AimingAtAnEntityWithoutAPlaceIsAnError) {
    Begin();
    EXPECT_THROW(AimPointOf(Entity::Get("Ability").Init()), std::logic_error);
}

TEST_F(ProviderTest, AMissingAgentIsAnError) {
    const Entity& unit = MakeUnit(R"({"components": ["NavMeshAgentComponent"]})");
    EXPECT_THROW(unit.GetComponent<NavMeshAgentComponent>()->Radius(), std::logic_error);
}

class Lantern final : public engine::BehaviourOf<Lantern> {};
class LanternKeeper final : public engine::BehaviourOf<LanternKeeper, GetComponentBase<Lantern>> {};

// The failed first lookup is not remembered, so a Lantern added later is found. The one on the
// child does not count.
TEST_F(ProviderTest, ABehaviourLooksAgainForANeighbourThatWasMissing) {
    Begin();
    engine::SceneObject& object = scene->Create("keeper");
    auto& keeper = object.Add<LanternKeeper>();
    scene->Create("child", &object).Add<Lantern>();
    EXPECT_EQ(keeper.Get(), nullptr);
    auto& lantern = object.Add<Lantern>();
    EXPECT_EQ(keeper.Get(), &lantern);
}

}   // namespace
