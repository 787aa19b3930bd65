/*
 * Covers how an Actor on a scene object gains, keeps, exchanges and loses its Entity, how a
 * loading location binds its actors to a World, how fast actors are linked to fast entities, and
 * how a separately spawned view reaches its entity. Prefabs and containers are written as JSON
 * first, Begin comes next, and objects are made from that data afterwards. Much of the behaviour
 * is spread over frames, so the same question is often asked before and after RunFrame. The view
 * tests share one cart whose entity carries a ViewWitness, and that system's record shows how
 * often and in which state a view was announced.
 */
#include "framework/engine-binding/actors/Actor.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/SingleOf.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/WorldHelpers.h"
#include "framework/engine-binding/actors/FastActor.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/physics/CollisionProvider.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "framework/engine-binding/systems/SpawnViewSystem.h"
#include "tests/TestData.h"
#include "tests/framework/engine-binding/BindingTest.h"
#include "tests/framework/engine-binding/TestTypes.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Components;
using namespace Systems;
using testing::ElementsAre;

namespace {

class ActorTest : public BindingTest {
protected:
    // `actor` holds further values of the Actor behaviour.
    void WriteCart(std::string_view actor = "{}", const std::string& container = "{}") {
        // Container and prefab are both named Cart, and the prefab refers to the container by that
        // name, so InitWithContainer works without further setup.
        Write("containers/Cart", container);
        auto prefab =
            foundation::Json::parse(R"({"behaviours": [{"type": "Actor", "values": {"actorContainer": "Cart"}}]})");
        // Merged over the defaults rather than replacing them: {"guidRule": "PersistentUnique"}
        // leaves actorContainer at "Cart" and only adds the rule.
        MergeJson(prefab["behaviours"][0]["values"], foundation::Json::parse(actor));
        Write("prefabs/Cart", prefab.dump());
    }
    // The scene owns the cart, so the reference is good only until its object is destroyed. The
    // prefab must have an Actor on its root, because the result of Get is dereferenced.
    Actor& MakeCart() { return *Make("Cart").Get<Actor>(); }
};

// InitOnAwake has done its work by the time Make returns, InitOnStart needs one frame, and the two
// other modes leave the actor alone even after that frame.
TEST_F(ActorTest, InitialisesAtTheMomentOfItsMode) {
    const std::tuple<const char*, bool, bool> modes[] = {{"Default", false, false},
                                                         {"TryToLoadOrInitOnStart", false, false},
                                                         {"InitOnStart", false, true},
                                                         {"InitOnAwake", true, true}};
    for (const auto& [mode, onAwake, onStart] : modes) {
        WriteCart(foundation::Json{{"initActorMode", mode}}.dump());
        // Begin is repeated in each round because the prefab has just been rewritten with another
        // mode, and the cart must be made from the new text.
        Begin();
        const Actor& cart = MakeCart();
        EXPECT_EQ(cart.IsInited(), onAwake) << mode;
        RunFrame();
        EXPECT_EQ(cart.IsInited(), onStart) << mode;
        // An actor that was not initialised reports an empty container ID, even though its prefab
        // names a container.
        EXPECT_EQ(cart.ContainerID(), onStart ? "Cart" : "") << mode;
    }
}

// A second InitWithContainer must keep a living entity, or whatever others hold of it would go
// stale. After a Dispose the same call builds a new one, which takes over the GUID because the
// rule is PersistentUnique.
TEST_F(ActorTest, KeepsItsEntityUntilTheEntityIsDisposed) {
    WriteCart(R"({"guidRule": "PersistentUnique"})");
    Begin();
    Actor& cart = MakeCart();
    cart.InitWithContainer();
    Entity* const first = cart.Entity();
    // Copied by value, since it is compared after the first entity has been disposed.
    const auto guid = first->GUID;
    cart.InitWithContainer();
    EXPECT_EQ(cart.Entity(), first);

    first->Dispose();
    EXPECT_FALSE(cart.Entity());
    cart.InitWithContainer();
    EXPECT_NE(cart.Entity(), first);
    EXPECT_EQ(cart.Entity()->GUID, guid);
}

// The lifetimes are tied in both directions: the first half destroys the object and watches the
// entity, the second destroys the entity and watches the object.
TEST_F(ActorTest, DestroyingObjectOrEntityEndsBoth) {
    WriteCart(R"({"initActorMode": "InitOnAwake"})", R"({"systems": ["DriftSystem"]})");
    Begin();
    const AliveEntity first = MakeCart().Entity();
    scene->FindFirst<Actor>()->Object().Destroy();
    // Ending the frame is enough for the destruction of the object to reach its entity; no further
    // full frame is run here.
    scene->EndFrame();
    EXPECT_FALSE(first.IsAlive());

    // A Handle can be asked after the actor is gone, when it turns false; a plain pointer could
    // not tell.
    const engine::Handle<Actor> second = &MakeCart();
    VOSKDestroyEndOfFrame(*second->Entity());
    RunFrame();
    EXPECT_FALSE(second);
    EXPECT_EQ(ObjectCount(), 0u);
}

// Injecting a container exchanges the entity instead of refilling it. The old one is dead at once,
// without a frame in between.
TEST_F(ActorTest, TakesAnotherContainer) {
    WriteCart();
    Write("containers/Boat", R"({"components": ["DriftComponent"]})");
    Begin();
    Actor& cart = MakeCart();
    cart.InitWithContainer();
    const AliveEntity first = cart.Entity();
    const Entity& boat = cart.InjectContainer(Load<EntityContainer>("Boat"));
    EXPECT_FALSE(first.IsAlive());
    EXPECT_EQ(boat.ContainerID(), "Boat");
    // With the default arguments the new entity is filled and has its GUID but is not initialised
    // yet, so a caller can still add to it before calling Init.
    EXPECT_FALSE(boat.IsInited || boat.GUID.IsEmpty());
}

// The prefab is inactive, so the Actor is destroyed without ever having been active. The entity
// made by the explicit Init must end all the same.
TEST_F(ActorTest, AnActorThatWasNeverActiveEndsItsEntityWithItsObject) {
    Write("prefabs/Cart", R"({"active": false, "behaviours": [{"type": "Actor"}]})");
    Begin();
    Actor& cart = MakeCart();
    cart.Init();
    const AliveEntity entity = cart.Entity();
    cart.Object().Destroy();
    RunFrame();
    EXPECT_FALSE(entity.IsAlive());
}

// Init on an actor that already has an entity also repairs it: the link back to the actor and the
// transform component are put back if they were removed in the meantime.
TEST_F(ActorTest, ARepeatedInitRestoresTheLinkAndTheTransform) {
    WriteCart("{}");
    Begin();
    Actor& cart = MakeCart();
    cart.Init();
    cart.Entity()->RemoveComponent<ActorProviderComponent>();
    cart.Entity()->RemoveComponent<RunhostTransformComponent>();
    cart.Init();
    // An ASSERT, because the next lines make sense only if the entity leads to this cart again.
    ASSERT_EQ(AsActor(*cart.Entity()), &cart);
    EXPECT_EQ(&GetTransform(*cart.Entity()), &cart.GetTransform());
    EXPECT_EQ(cart.InitModule().ID(), "Cart");
}

// Castle covers four cases: Sentry and Gate are ordinary actors, Ghost is inactive, and Hasty
// initialises itself on awake, before the loader can bind it. The world is a second one beside the
// default, so an actor bound to the wrong world is noticed.
class LocationTest : public BindingTest {
protected:
    LocationTest() {
        Write("containers/Sentry", R"({"systems": ["SentrySystem"]})");
        Write("containers/Gate", "{}");
        Write("prefabs/Castle", R"({"children": [
            {"name": "Sentry", "behaviours": [{"type": "Actor", "values": {"actorContainer": "Sentry"}}]},
            {"name": "Gate", "behaviours": [{"type": "Actor", "values": {"actorContainer": "Gate"}}]},
            {"name": "Ghost", "active": false, "behaviours": [{"type": "Actor"}]},
            {"name": "Hasty", "behaviours": [
                {"type": "Actor", "values": {"actorContainer": "Gate", "initActorMode": "InitOnAwake"}}]}]})");
        Begin();
        world = &EntityManager::AddWorld();
        world->Init();
    }
    engine::SceneObject* Await(foundation::Task<engine::SceneObject*>& task) {
        // Limited to five frames, so that a load which never finishes fails the test instead of
        // hanging it. The task is taken by reference and stays with the caller.
        for (int i = 0; i < 5 && !task.IsDone(); ++i) RunFrame();
        return task.await_resume();
    }

    // As a member it is constructed before the constructor body runs, so it also holds messages
    // logged during Begin and the setup of the world. The test that counts entries therefore
    // counts those as well.
    foundation::Log::Capture log;
    World* world = nullptr;
};

// Sentry comes before Gate in the prefab, yet its system finds the gate. That works only if the
// entities of all active actors are in the world before the first of them starts.
TEST_F(LocationTest, BindsAllActiveActorsToTheWorldBeforeAnyStarts) {
    auto load = WorldHelpers::LoadLocationToWorld(world, "Castle");
    engine::SceneObject* const castle = Await(load);
    const auto entityOf = [&](const char* name) { return castle->FindChild(name)->Get<Actor>()->Entity(); };
    EXPECT_EQ(entityOf("Sentry")->World, world);
    EXPECT_TRUE(entityOf("Sentry")->GetSystem<SentrySystem>()->foundGate);
    EXPECT_FALSE(entityOf("Ghost"));
    // Hasty had its entity before the loader reached it, so it stays in the default world and
    // causes the single log entry checked below.
    EXPECT_EQ(entityOf("Hasty")->World, &EntityManager::Default());
    ASSERT_EQ(log.entries.size(), 1u);
    EXPECT_THAT(log.entries[0].text, testing::HasSubstr("should not be inited"));
}

// The load must notice on its own that its world has gone: it returns null and takes away the
// objects it had already made, which one more frame completes.
TEST_F(LocationTest, LeavesNothingBehindWhenTheWorldEndsDuringTheLoad) {
    auto load = WorldHelpers::LoadLocationToWorld(world, "Castle");
    // Without a load that is still pending, removing the world would test nothing.
    ASSERT_FALSE(load.IsDone());
    EntityManager::RemoveWorld(world->Index());
    EXPECT_EQ(Await(load), nullptr);
    RunFrame();
    EXPECT_EQ(ObjectCount(), 0u);
}

struct Glow : IFastComponent {
    // Lists strength as a field that data may set, which lets the prefab below write {"Component":
    // {"strength": 3}}.
    static foundation::FieldTable Fields() { return foundation::TableOf<&Glow::strength>(); }
    float strength = 0;
};
class GlowProvider final : public FastComponentMonoProvider<GlowProvider, Glow> {};

class Firefly final : public engine::BehaviourOf<Firefly, FastActor> {
public:
    // Starts at -1 so that three outcomes can be told apart: -1 if OnEntityAdded was not called, 0
    // if Glow still had its default, 3 if the prefab's value had arrived.
    float glowWhenAdded = -1;

private:
    void OnEntityAdded() override { glowWhenAdded = FastEntity().GetComponent<Glow>().strength; }
};

// Firefly stands before GlowProvider in the prefab, so calling the behaviours simply in their
// order would be too early. AddEntity has to let the providers add their components first and
// notify the actor afterwards.
TEST_F(ActorTest, AFastActorHearsOfItsEntityAfterItsProvidersHaveAddedTheirValues) {
    Write("prefabs/Firefly", R"({"behaviours": [{"type": "Firefly"},
                                                {"type": "GlowProvider", "values": {"Component": {"strength": 3}}}]})");
    Begin();
    Firefly& firefly = *Make("Firefly").Get<Firefly>();
    const FastEntity entity = FastEntity::Get();
    firefly.AddEntity(entity);
    EXPECT_EQ(firefly.glowWhenAdded, 3);
    EXPECT_EQ(entity.GetComponent<FastActorProvider>().FastActor.get(), &firefly);
}

// AddEntity is called on the swarm's own FastActor, but the provider names the child Queen. The
// designers' choice wins over the default link to the actor that received the entity.
TEST_F(ActorTest, AProviderLinksAFastEntityToTheActorThatDesignersChose) {
    Write("prefabs/Swarm", R"({"active": false, "behaviours": [{"type": "FastActor"},
            {"type": "FastActorProviderFastProvider", "values": {"Component": {"FastActor": "Queen"}}}],
        "children": [{"name": "Queen", "behaviours": [{"type": "FastActor"}]}]})");
    Begin();
    engine::SceneObject& swarm = Make("Swarm");
    const FastEntity entity = FastEntity::Get();
    swarm.Get<FastActor>()->AddEntity(entity);
    EXPECT_EQ(entity.GetComponent<FastActorProvider>().FastActor.get(), swarm.FindChild("Queen")->Get<FastActor>());
}

// Fast lists a component but no system. A position of x = 5 after one frame shows both that
// DriftSystem from the first container is still at work and that it reads the new speed of 5.
TEST_F(ActorTest, SystemsFollowTheComponentsOfARefill) {
    WriteCart("{}", R"({"components": ["DriftComponent"], "systems": ["DriftSystem"]})");
    Write("containers/Fast", R"({"components": [{"type": "DriftComponent", "values": {"speed": 5}}]})");
    Begin();
    Actor& cart = MakeCart();
    cart.InitWithContainer();
    cart.InjectContainer(Load<EntityContainer>("Fast"), nullptr, true);
    RunFrame();
    EXPECT_EQ(cart.GetTransform().Position().x, 5);
}

// ---- a view that comes later --------------------------------------------------------------------------

// Records what the entity knows of its view when the ready tag is announced.
class ViewWitness final
    : public SystemOf<ViewWitness, BaseSystem, IReactCommand<AddComponentReactLocalCommand<ViewReadyTagComponent>>> {
public:
    // Adds two entries for each announcement, so a list of exactly two also proves that the tag
    // was announced once. The owner needs a TargetProviderComponent, which the container of the
    // fixture supplies.
    void CommandReact(const AddComponentReactLocalCommand<ViewReadyTagComponent>& command) override {
        calls.push_back(command.Value.View ? "view" : "no view yet");
        calls.push_back(Owner->GetComponent<TargetProviderComponent>()->Get() ? "part" : "no part yet");
    }
    std::vector<std::string> calls;
};

class SpawnViewTest : public ActorTest {
protected:
    SpawnViewTest() {
        WriteCart(
            "{}",
            R"({"components": [{"type": "ViewReferenceGameObjectComponent", "values": {"ViewReference": "Sail"}}, "TargetProviderComponent"],
            "systems": ["SpawnViewSystem", "DriftSystem"]})");
        // Position and scale differ from the defaults on purpose, so that the first test can see
        // which of them a spawned view keeps.
        Write("prefabs/Sail", R"({"position": [9, 9, 0], "scale": [2, 2, 1],
                                  "behaviours": [{"type": "TargetExactPointMonoComponent"}]})");
        Begin();
        cart = &MakeCart();
        cart->Object().GetTransform().SetPosition({1, 2, 0});
        // Leaves the entity uninitialised, which gives the chance to add the witness. It has to be
        // in place before entity->Init, because that call starts the spawning of the view.
        cart->Init(nullptr, false, true);
        entity = cart->Entity();
        entity->AddVoskSystem(witness);
        entity->Init();
    }
    // The Cart prefab has no children of its own, so the first child can only be the view; null
    // means that there is none at the moment.
    engine::SceneObject* View() const {
        return cart->Object().Children().empty() ? nullptr : cart->Object().Children()[0].get();
    }
    bool IsReady() const { return entity->ContainsMask<ViewReadyTagComponent>(); }

    Actor* cart = nullptr;
    Entity* entity = nullptr;
    // Created before the constructor body, which hands it to the entity. The fixture keeps its own
    // reference and reads the calls from there.
    const foundation::Ref<ViewWitness> witness = new ViewWitness;
};

TEST_F(SpawnViewTest, ReadiesTheEntityWhenItsViewIsThere) {
    EXPECT_FALSE(IsReady());
    EXPECT_EQ(entity->GetSystem<DriftSystem>()->views, 0);
    RunFrame();
    ASSERT_TRUE(IsReady());
    // Systems that react to the tag run before the view is stored in it and before the target part
    // can be found. Both are available once the frame has passed, as the next checks show.
    EXPECT_THAT(witness->calls, ElementsAre("no view yet", "no part yet"));
    EXPECT_EQ(entity->GetComponent<ViewReadyTagComponent>()->View.get(), View());
    EXPECT_EQ(&entity->GetComponent<TargetProviderComponent>()->Get()->Object(), View());
    EXPECT_EQ(entity->GetSystem<DriftSystem>()->views, 1);
    // The prefab's position (9, 9, 0) is dropped, so the view sits exactly on its actor, while its
    // scale of (2, 2, 1) is kept.
    EXPECT_EQ(View()->GetTransform().LocalPosition(), glm::vec3(0));
    EXPECT_EQ(View()->GetTransform().Scale(), glm::vec3(2, 2, 1));
}

TEST_F(SpawnViewTest, ExchangesTheView) {
    RunFrame();
    entity->Command(Commands::RespawnViewCommand{});
    // The old view goes during the command itself: tag, child and target are already gone here.
    // Only the replacement needs the frames that follow.
    EXPECT_FALSE(IsReady() || View());
    EXPECT_FALSE(entity->GetComponent<TargetProviderComponent>()->Get());
    RunFrame();
    RunFrame();
    EXPECT_TRUE(IsReady() && View());
    // Two views have come by now, but the system counts one.
    EXPECT_EQ(entity->GetSystem<DriftSystem>()->views, 1);
}

// The gaps of 0, 1 and 2 frames let the second command arrive at different stages of the first
// exchange. In the first round even the initial view is still on its way.
TEST_F(SpawnViewTest, TwoRespawnsGiveOneViewWhateverTheFramesBetweenThem) {
    for (int frames = 0; frames < 3; ++frames) {
        entity->Command(Commands::RespawnViewCommand{});
        for (int frame = 0; frame < frames; ++frame) RunFrame();
        entity->Command(Commands::RespawnViewCommand{});
        // Cleared after the second command, so that only announcements made from here on count.
        // Two entries then mean one announcement, where a leftover of the first respawn would add
        // two more.
        witness->calls.clear();
        for (int frame = 0; frame < 4; ++frame) RunFrame();
        EXPECT_EQ(cart->Object().Children().size(), 1u) << frames;
        EXPECT_THAT(witness->calls, ElementsAre("no view yet", "no part yet")) << frames;
    }
}

// An exchange takes two frames, so after three the replacement would have shown itself if the
// deletion had not stopped it.
TEST_F(SpawnViewTest, ADeletionCancelsARespawnThatIsUnderWay) {
    RunFrame();
    entity->Command(Commands::RespawnViewCommand{});
    entity->Command(Commands::DeleteActorCommand{cart});
    for (int frame = 0; frame < 3; ++frame) RunFrame();
    EXPECT_FALSE(IsReady() || View());
}

// A view whose owner has died goes back to the pool: it remains in the scene as an inactive object
// instead of being destroyed or left visible.
TEST_F(SpawnViewTest, GivesTheViewBackWhenItsOwnerIsGone) {
    VOSKDestroyEndOfFrame(*entity);   // while the view is still on its way
    RunFrame();
    RunFrame();
    ASSERT_EQ(scene->Objects().size(), 2u);   // the controller and the view
    EXPECT_FALSE(FirstObject().IsActive());
}

TEST_F(SpawnViewTest, AViewReleasedInItsSpawnFrameIsNotReady) {
    // Sent before the first frame, when the view exists but is not ready. The pending step must
    // not set the tag for a view that has been given back.
    entity->Command(Commands::DeleteActorCommand{cart});
    RunFrame();
    EXPECT_FALSE(IsReady());
}

TEST_F(SpawnViewTest, AViewThatOthersReturnInItsSpawnFrameIsNotReady) {
    // Goes past the entity's commands straight to the pool, so the entity is not told. The child
    // is there right after Init; only its readiness waits for the frame.
    SingleOf<Systems::PoolingSystem>().ReleaseView(*cart->Object().Children().at(0));
    RunFrame();
    EXPECT_FALSE(IsReady());
}

// Disposing the first cart frees its view, and the next cart takes the same one over. The hull is
// inactive and still points to the old actor, so the new owner must be passed on to inactive
// children as well.
TEST_F(SpawnViewTest, InactivePartsOfAReusedViewGetTheNewOwner) {
    RunFrame();
    engine::SceneObject& hull = scene->Create("hull");
    hull.SetActive(false);
    hull.SetParent(View());
    auto& provider = hull.Add<CollisionProvider>();
    provider.Actor = cart;
    cart->Dispose();
    Actor& next = MakeCart();
    next.InitWithContainer();
    EXPECT_EQ(provider.Actor.get(), &next);
}

}   // namespace
