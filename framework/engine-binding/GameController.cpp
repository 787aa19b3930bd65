/*
 * Sets up the worlds and the permanent entities, then drives the worlds through start, frame,
 * physics step and quit. OnCreated makes the entities, OnStart fills and initialises them and
 * starts the worlds, and LateStartProvider calls LateStart once the other behaviours have started.
 * From then on OnFrame and OnLateFrame take each world's GlobalUpdateSystem through its lists in
 * turn.
 */
#include "framework/engine-binding/GameController.h"

#include "engine/scene/SceneObject.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/VOSKDebugRunhostSide.h"

namespace VOSKFramework::Runhost {

using Core::Entity;
using Core::EntityManager;
using Core::World;

namespace {

// The controller adds this behaviour, which starts after all others.
class LateStartProvider final : public engine::BehaviourOf<LateStartProvider> {
public:
    void OnStart() override { Object().Get<GameController>()->LateStart(); }
    int ExecutionOrder() const override { return std::numeric_limits<int>::max(); }
};

// Each world starts once, when it is initialised. All that are new start before any of them has its late start.
void StartNewWorlds() {
    EntityManager::ForEachWorld([](World& world) {
        if (world.IsInited() && !world.GlobalUpdateSystem.IsGlobalStarted()) world.GlobalUpdateSystem.Start();
    });
}
void LateStartNewWorlds() {
    EntityManager::ForEachWorld([](World& world) {
        Core::GlobalUpdateSystem& updates = world.GlobalUpdateSystem;
        // Start sets its flag before it calls hooks, so a world is passed over on later rounds. A
        // world that has not had its global start is passed over too.
        if (updates.IsGlobalStarted() && !updates.IsLateStarted()) updates.LateStart();
    });
}

}   // namespace

foundation::FieldTable GameController::Fields() {
    return foundation::TableOf<foundation::AtLeast<&GameController::worldCount, 1>, &GameController::playerContainer,
                               &GameController::gameLogicContainer, &GameController::uiManagerContainer,
                               &GameController::sceneManagerContainer, &GameController::inputManagerContainer,
                               &GameController::additionalGlobalEntities>();
}

GameController::GameController() = default;
GameController::~GameController() = default;

void GameController::OnCreated() {
    // Set before the entities are made, because StartUpdates does nothing while Current() is null.
    current = this;
    Core::VOSKDebug::Init(std::make_unique<VOSKDebugRunhostSide>());
    entityManager = std::make_unique<EntityManager>(worldCount);
    gameLogic = &Entity::Get("GameLogic");
    player = &Entity::Get("Player");
    uiManager = &Entity::Get("UiManager");
    sceneManager = &Entity::Get("SceneManager");
    inputManager = &Entity::Get("InputManager");
    // These get their container's contents here already, while the five fixed entities are filled
    // in OnStart. Both kinds are initialised in OnStart.
    for (const ContainerRef& container : additionalGlobalEntities) {
        additionalEntities.push_back(&Entity::Get(container->Name()));
        container->Init(*additionalEntities.back());
    }
    Object().Add<LateStartProvider>();
}

void GameController::OnStart() {
    const auto fill = [](const ContainerRef& container, Entity& entity) {
        if (container) container->Init(entity);
    };
    // All five are filled before the first Init, so an Init can already find what the containers
    // put into the others.
    fill(playerContainer, *player);
    fill(gameLogicContainer, *gameLogic);
    fill(uiManagerContainer, *uiManager);
    fill(sceneManagerContainer, *sceneManager);
    fill(inputManagerContainer, *inputManager);
    for (Entity* const entity : {player, uiManager, sceneManager, gameLogic}) entity->Init();
    player->GenerateGuid();
    inputManager->Init();

    EntityManager::OnThreadStartInvoke();
    for (Entity* const entity : additionalEntities)
        foundation::Log::Guard(entity->NameInLog(), [=] { entity->Init(); });
    StartNewWorlds();
}

void GameController::LateStart() {
    // The game begins before the late starts, so a LateStart hook can build on what StartGame has
    // set up. Without an IStartSystem only the late starts run.
    if (auto* const start = gameLogic->GetSystem<IStartSystem>()) start->StartGame();
    LateStartNewWorlds();
}

void GameController::OnPhysicsStep() {
    EntityManager::ForEachWorld([](World& world) { world.GlobalUpdateSystem.FixedUpdate(); });
}

void GameController::OnFrame() {
    // Catches worlds that were initialised since the last frame. One initialised in frame 10 after
    // this point has both starts at the top of frame 11, before that frame's updates.
    StartNewWorlds();
    LateStartNewWorlds();
    EntityManager::ForEachWorld([](World& world) {
        world.GlobalUpdateSystem.Update();
        world.GlobalUpdateSystem.UpdateDelta(foundation::Clock::DeltaTime());
    });
}

void GameController::OnLateFrame() {
    EntityManager::ForEachWorld([](World& world) {
        // LateUpdate must come first, as EndFrame runs PreFinishUpdate and settles the frame's
        // changes. Each world finishes both before the next begins.
        world.GlobalUpdateSystem.LateUpdate();
        world.EndFrame();
    });
}

void GameController::OnApplicationQuit() {
    EntityManager::ForEachWorld([](World& world) {
        Entity& quit = world.GetEntityFromPool("OnQuit");
        Core::AddComponentReactGlobal(quit.AddComponent<Components::OnApplicationQuitTagComponent>());
        quit.Init();
    });
}

void GameController::OnDisabled() { entityManager->Dispose(); }

}   // namespace VOSKFramework::Runhost
