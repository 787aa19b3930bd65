/*
 * Runs the real engine on a small game written as JSON, from the loading of its scene to its end.
 * The fixture starts the engine itself instead of calling Begin, because here the controller comes
 * from the scene with values of its own. It runs two frames before each test, after which the
 * placed actor and the worlds are ready. From then on time passes only in frames of 0.1 seconds
 * that a test asks for, so positions and intervals can be worked out exactly.
 */
#include "framework/engine-binding/GameController.h"

#include "engine/Engine.h"
#include "engine/scene/Scene.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/CustomUpdates.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "tests/framework/engine-binding/BindingTest.h"
#include "tests/framework/engine-binding/TestTypes.h"

#include <gmock/gmock.h>

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using testing::ElementsAre;

namespace {

// The whole game in small: an actor stands in the scene, others come later, and one system moves them all.
class GameControllerTest : public BindingTest {
protected:
    GameControllerTest() {
        Write("containers/Cart",
              R"({"components": ["PoolableTagComponent", {"type": "DriftComponent", "values": {"speed": 2}},
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "CartView"}}], "systems": ["DriftSystem"]})");
        Write("containers/Player", R"({"components": ["PlayerTagComponent"]})");
        Write("containers/Manager", R"({"components": ["GameLogicTagComponent"]})");
        Write("prefabs/CartView", R"({"behaviours": [{"type": "Actor"}]})");
        // The world count of 2 is what the last but one test relies on when it expects two
        // witnesses.
        Write("prefabs/Game", R"({"children": [
            {"name": "cart", "position": [1, 5, 0], "behaviours": [
                {"type": "Actor", "values": {"actorContainer": "Cart", "initActorMode": "InitOnAwake"}}]},
            {"name": "GameController", "behaviours": [{"type": "GameController", "values": {
                "worldCount": 2, "playerContainer": "Player", "additionalGlobalEntities": ["Manager"]}}]}]})");
        Write("scenes", R"(["Game"])");
        engine.emplace(engine::Engine::Settings{.assets = folder, .frameTime = 0.1f, .seed = 7});
        engine->LoadScene(0);
        engine->RunFrames(2);
    }
    Actor* Await(foundation::Task<Actor*> task) {
        // The limit of five frames keeps a task that never ends from hanging the test. A task that
        // is already done costs no frame, so nothing moves meanwhile.
        for (int i = 0; i < 5 && !task.IsDone(); ++i) engine->RunFrames(1);
        return task.await_resume();
    }
    float PlaceOf(const Actor* actor) { return actor->GetTransform().Position().x; }
};

TEST_F(GameControllerTest, RunsAScene) {
    auto* const placed = engine::Scene::Current().FindFirst<Actor>();
    ASSERT_TRUE(placed && placed->IsInited());
    // The ID is the name of the scene object, "cart", and not that of the container, "Cart".
    EXPECT_EQ(placed->Entity()->ID, "cart");

    const auto& container = engine::Assets::Current().Load<EntityContainer>("Cart");
    Actor* const spawned = Await(GetActor(container));
    Actor* const pooled = Await(GetActorFromPool(container));
    // Neither has been initialised yet, so they stand still while other tasks are awaited. Placing
    // both at 10 just before Init gives them a known start.
    for (Actor* const actor : {spawned, pooled}) {
        EXPECT_FALSE(actor->IsInited());
        actor->GetTransform().SetPosition({10, 0, 0});
        actor->Init();
    }
    // Read here and not taken from the prefab, because the placed cart has been moving during the
    // frames before. The speed of 2 is added per frame, whatever its length: three frames make 6,
    // so the others get from 10 to 16.
    const float start = PlaceOf(placed);
    engine->RunFrames(3);
    EXPECT_EQ(PlaceOf(placed), start + 6);
    EXPECT_EQ(PlaceOf(spawned), 16);
    EXPECT_EQ(PlaceOf(pooled), 16);

    // Takes effect only at the end of the next frame. The actor then loses its entity and is
    // switched off, but the object survives, and the pool hands out the same one again.
    VOSKDestroyEndOfFrame(*pooled->Entity());
    engine->RunFrames(1);
    EXPECT_FALSE(pooled->Entity() || pooled->Object().IsActive());
    EXPECT_EQ(Await(GetActorFromPool(container)), pooled);
}

TEST_F(GameControllerTest, CreatesTheGlobalEntitiesWithoutContainers) {
    const auto find = [](const std::string& id) {
        return EntityManager::Default().GetEntity([&](const Entity& entity) { return entity.ID == id; });
    };
    // Only "Player" and "Manager" have a container in the fixture. The other four must come into
    // being without one.
    for (const char* id : {"GameLogic", "Player", "UiManager", "SceneManager", "InputManager", "Manager"})
        EXPECT_TRUE(find(id) && find(id)->IsInited) << id;
    EXPECT_EQ(EntityManager::Default().GetEntityBySingleComponent<Components::PlayerTagComponent>(), find("Player"));
}

std::string starts;

class StartWitness final : public SystemOf<StartWitness, BaseSystem, IGlobalStart, ILateStart> {
public:
    void GlobalStart() override { starts += "start "; }
    void LateStart() override { starts += "late "; }
};

TEST_F(GameControllerTest, StartsWorldsThatComeLater) {
    // The string is global and keeps its words from one test to the next.
    starts.clear();
    for (World* const later : {&EntityManager::AddWorld(), &EntityManager::AddWorld()}) {
        Entity& witness = Entity::Get(*later, "Witness");
        witness.AddVoskSystem(new StartWitness);
        // Left to the world's Init, so the frame that runs before it must start nothing.
        later->AddToInit(witness);
    }
    engine->RunFrames(1);
    EXPECT_EQ(starts, "");
    // This also reaches the worlds that are already running, for which a second Init must change
    // nothing. The late starts come after the starts of both new worlds, not world by world.
    EntityManager::ForEachWorld([](World& world) { world.Init(); });
    engine->RunFrames(2);
    EXPECT_EQ(starts, "start start late late ") << "whoever starts late may count on all worlds";
}

using QuitCommand = Commands::AddComponentReactGlobalCommand<Components::OnApplicationQuitTagComponent>;

class QuitWitness final : public SystemOf<QuitWitness, BaseSystem, IReactGlobalCommand<QuitCommand>> {
public:
    // A throw here must keep neither world from being disposed of, which is where the witnesses
    // note whether the game was quitting.
    void CommandGlobalReact(const QuitCommand&) override { throw std::runtime_error("a fault at the quit"); }
    void Dispose() override { wasQuitting = IsQuitting(); }
    bool wasQuitting = false;
};

TEST_F(GameControllerTest, EndsWithItsScene) {
    const foundation::Log::Capture log;
    // These Refs keep the witnesses readable after the engine and the worlds have gone.
    std::vector<foundation::Ref<QuitWitness>> witnesses;
    EntityManager::ForEachWorld([&](World& world) {
        Entity::Get(world, "Witness").Init().AddVoskSystem(witnesses.emplace_back(new QuitWitness));
    });
    engine.reset();
    ASSERT_EQ(witnesses.size(), 2u);
    for (const auto& witness : witnesses) EXPECT_TRUE(witness->wasQuitting);
    EXPECT_FALSE(EntityManager::IsAlive());
    // Both witnesses throw, but with the same name and message, so they share one entry.
    EXPECT_EQ(log.entries.size(), 1u) << "only the witnesses' fault";
}

TEST_F(GameControllerTest, CallsAtIntervals) {
    std::vector<int> rounds;
    CustomUpdateHandler handler(0.5f, [&] { rounds.push_back(static_cast<int>(foundation::Clock::Frame())); });
    const int now = static_cast<int>(foundation::Clock::Frame());
    handler.StartUpdates();
    // At 0.1 seconds per frame, half a second is over after 5 and after 10 frames. The eleventh
    // shows that no call follows too early, and the ten after the stop would have brought two
    // more.
    engine->RunFrames(11);
    EXPECT_THAT(rounds, ElementsAre(now + 5, now + 10));
    EXPECT_EQ(handler.Elapsed, 1);
    handler.StopUpdates();
    engine->RunFrames(10);
    EXPECT_EQ(handler.RoundsPassed, 2);
}

}   // namespace
