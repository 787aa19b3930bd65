/*
 * Tests where the physics engine and the entities meet: trigger contacts that reach entities as
 * commands, queries that turn colliders into entities or actors, and setters that pass layers and
 * sorting on to engine parts. The fixture writes a cart prefab and a layer table, and MakeCart
 * builds carts from them, each with a witness system that records contacts. The contact and
 * closest-entity tests run a frame after making their carts and before they use physics. Aiming
 * and the saved form of a rotation are checked at the end.
 */
#include "framework/engine-binding/physics/CollisionProvider.h"

#include "engine/physics/Collider3D.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SurfaceEffector.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/TransformComponents.h"
#include "framework/engine-binding/components/Views/LayerSetterComponents.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "framework/engine-binding/physics/VOSKPhysicHelper.h"
#include "framework/engine-binding/systems/TransformSystems.h"
#include "tests/framework/engine-binding/BindingTest.h"

#include <gmock/gmock.h>

#include <limits>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;
using engine::Physics;

namespace {

// Remembers the actor behind the last collider that entered. An exit clears it without looking at
// which collider left, which is enough while only two carts can touch.
class TouchWitness final : public SystemOf<TouchWitness, BaseSystem, IReactCommand<Commands::Trigger2dEnterCommand>,
                                           IReactCommand<Commands::Trigger2dExitCommand>> {
public:
    void CommandReact(const Commands::Trigger2dEnterCommand& command) override {
        touched = TryGetActorFromCollision(*command.Collider);
    }
    void CommandReact(const Commands::Trigger2dExitCommand&) override { touched = nullptr; }
    const Actor* touched = nullptr;
};

// Offers IHaveActor but sets no actor itself. It stands before the CollisionProvider on the cart's
// body, so a lookup that settled for the first IHaveActor would come to this one.
class UnboundPart final : public engine::BehaviourOf<UnboundPart>, public IHaveActor {};

class CollisionTest : public BindingTest {
protected:
    CollisionTest() {
        Write(
            "prefabs/Cart",
            R"({"behaviours": [{"type": "Actor"}], "children": [{"name": "body", "layer": "Cart", "position": [0, 1, 0],
            "behaviours": [{"type": "BoxCollider", "values": {"trigger": true}}, {"type": "UnboundPart"},
                           {"type": "CollisionProvider"}, {"type": "TargetMonoComponent"}]}]})");
        // The position in the list is the layer's number, so "Cart" is layer 1. Carts must be
        // listed as meeting carts for their triggers to touch.
        Write("layers", R"({"names": ["Nothing", "Cart"], "meetings": {"Cart": ["Cart"]}})");
        Begin();
    }

    Actor& MakeCart(float x) {
        Actor& cart = *Make("Cart").Get<Actor>();
        cart.GetTransform().SetPosition({x, 0, 0});
        // The entity is started by InitEntity at the end, so the target component and the witness
        // are in place by then.
        cart.Init(nullptr, false);
        cart.Entity()->AddComponent<TargetProviderComponent>();
        cart.Entity()->AddVoskSystem(witnesses.emplace_back(new TouchWitness));
        cart.InitEntity();
        return cart;
    }

    // In the order of the MakeCart calls: witnesses[0] belongs to the first cart made.
    std::vector<foundation::Ref<TouchWitness>> witnesses;
};

TEST_F(CollisionTest, SendsContactsToBothEntities) {
    const Actor& first = MakeCart(0);
    const Actor& second = MakeCart(0.5f);
    for (const Actor* const cart : {&first, &second}) cart->Object().Add<engine::RigidBody>().SetKinematic(true);
    RunFrame();
    Physics::Current().Step();
    EXPECT_EQ(witnesses[0]->touched, &second);
    EXPECT_EQ(witnesses[1]->touched, &first);
    // At 0.5 apart the bodies overlap; at 5 they do not, so the next step has to send the exit.
    second.GetTransform().SetPosition({5, 0, 0});
    Physics::Current().Step();
    EXPECT_FALSE(witnesses[0]->touched);
}

TEST_F(CollisionTest, FindsTheClosestMatchingEntity) {
    // Made from the farthest to the nearest, so the first cart created is not the right answer by
    // chance.
    Actor &tagged = MakeCart(2), &near = MakeCart(1), &self = MakeCart(0);
    tagged.GetOrAddVOSKComponent<NPCTagComponent>();
    RunFrame();
    engine::Collider* hits[8];
    const auto find = [&](const Filter& mask, const Entity* exclude, float radius = 5) {
        return VOSKPhysicHelper::TryGetClosestEntity2D(hits, mask, {0, 0, 0}, radius, {}, exclude);
    };
    EXPECT_EQ(find({}, nullptr), self.Entity());
    EXPECT_EQ(find({}, self.Entity()), near.Entity());
    EXPECT_EQ(find(Filter::Get<NPCTagComponent>(), self.Entity()), tagged.Entity());
    // The tagged cart's body is centred at (2, 1), about 2.24 from the origin, and radius 1 does
    // not reach it. Carts without the tag must not be given in its place.
    EXPECT_EQ(find(Filter::Get<NPCTagComponent>(), self.Entity(), 1), nullptr);
}

TEST_F(CollisionTest, ABoxCastMayBeEndless) {
    const Actor& cart = MakeCart(100);
    cart.Object().Add<engine::BoxCollider3D>();
    engine::Collider3D* hits[8];
    std::vector<Actor*> targets;
    // The cast box reaches 0.5 ahead of its centre and the cart's box begins 0.5 before x = 100,
    // so they meet after 99: 98 misses and 99.1 hits. The direction has length 2 and must not
    // stretch the distance, or 98 would hit too.
    for (const float distance :
         {98.0f, 99.1f, std::numeric_limits<float>::max(), std::numeric_limits<float>::infinity()})
        EXPECT_EQ(VOSKPhysicHelper::BoxRayCast({0, 0, 0}, glm::vec3(0.5f), {2, 0, 0}, targets, {}, hits, noRotation,
                                               distance, {}),
                  distance > 99)
            << distance;
    // Three of the four casts hit the cart, yet it stands in the reused list once.
    EXPECT_THAT(targets, testing::ElementsAre(&cart));
}

TEST_F(CollisionTest, ALayerThatIsNotThereIsRefusedByName) {
    const Actor& cart = MakeCart(0);
    cart.Entity()->AddVoskSystem(new Systems::GameObjectLayersSystem);
    // A valid layer is set first, so the checks below can tell a refused command from one that
    // resets the layer to 0.
    cart.Command(Commands::SetLayerCommand{1});
    for (const int layer : {-1, 32, 1'000'000}) {
        foundation::Log::Capture log;
        cart.Command(Commands::SetLayerCommand{layer});
        EXPECT_TRUE(log.Has("Cart can't be on layer " + std::to_string(layer)));
        EXPECT_EQ(cart.Object().Layer(), 1);
    }
}

TEST_F(CollisionTest, SettersReachThePartsThatTheirReferencesName) {
    Write("prefabs/Belt", R"({"behaviours": [{"type": "SurfaceEffector"}, {"type": "SpriteRenderer"},
        {"type": "Effector2DPhysicsLayerSetterMonoComponent", "values": {"mandatoryLayers": ["Cart"]}},
        {"type": "SortingTagMonoComponent"}], "children": [{"name": "part",
            "behaviours": [{"type": "SurfaceEffector"}, {"type": "SpriteRenderer"}]}]})");
    // Inherits the Belt's setters and changes only their references. The mandatory layer still
    // applies, as the same masks are expected for both prefabs.
    Write("prefabs/FarBelt", R"({"prefab": "Belt", "behaviours": [
        {"type": "Effector2DPhysicsLayerSetterMonoComponent", "values": {"effector2D": "part"}},
        {"type": "SortingTagMonoComponent", "values": {"spriteRenderer": "part"}}]})");
    Begin();
    for (const auto& [prefab, path] : {std::pair("Belt", ""), {"FarBelt", "part"}}) {
        engine::SceneObject& belt = Make(prefab);
        belt.Get<IHavePhysicsLayer>()->SetPhysicsLayer(0);
        belt.Get<IHaveRendererSorting>()->SetSortingOrder(7);
        const engine::SceneObject& part = *belt.FindChild(path);
        // Layer 0 gives bit 0 and the mandatory layer "Cart" gives bit 1, together 0b11.
        EXPECT_EQ(part.Get<engine::SurfaceEffector>()->mask.bits, 0b11u) << prefab;
        EXPECT_EQ(part.Get<engine::SpriteRenderer>()->SortingOrder(), 7) << prefab;
        belt.Get<IHavePhysicsLayer>()->SetPhysicsLayer(40);
        // Layer 40 has no bit in the mask. The bit of layer 0 goes and the mandatory one stays,
        // which leaves 0b10.
        EXPECT_EQ(part.Get<engine::SurfaceEffector>()->mask.bits, 0b10u) << prefab;
    }
}

TEST_F(CollisionTest, AimsAtTheBodyOrElseAtTheFeet) {
    Actor& cart = MakeCart(3);
    const auto& target = *cart.GetVOSKComponent<TargetProviderComponent>();
    // The body sits 1 above the cart's origin, so a cart at x = 3 is aimed at in (3, 1, 0).
    // Without the body the target is the cart's own position.
    EXPECT_EQ(target.Target(), glm::vec3(3, 1, 0));
    cart.Object().FindChild("body")->Destroy();
    EXPECT_EQ(target.Target(), glm::vec3(3, 0, 0));
}

TEST(TransformComponent, IsSavedInDegreesFromZero) {
    const foundation::Ref<TransformComponent> transform = new TransformComponent;
    transform->SetRotation(engine::RotationFromEuler({0, 0, -90}));
    transform->BeforeSync();
    EXPECT_NEAR(transform->RotationSave.Z, 270, 0.001f);
    // The identity rotation wipes the live value, so the direction checked below can only come
    // from RotationSave. Turned by 270 degrees about z, right points along -y.
    transform->Rotation = {1, 0, 0, 0};
    transform->AfterSync();
    EXPECT_NEAR(transform->Right().y, -1, 0.001f);
}

}   // namespace
