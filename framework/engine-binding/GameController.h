// Owns the framework's life: makes the worlds when its scene loads, fills the entities that the game always has, and
// then drives every world through the frames. One stands in the game's scene.
//
//     {"type": "GameController",
//      "values": {"playerContainer": "Player", "additionalGlobalEntities": ["RewardManager"]}}
//
// It is created and started before all other behaviours, but canvases, and it is the first in each frame.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/Behaviour.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <limits>
#include <memory>
#include <vector>

namespace VOSKFramework::Core {
class EntityManager;
}

namespace VOSKFramework::Runhost {

class GameController final : public engine::BehaviourOf<GameController> {
public:
    static foundation::FieldTable Fields();
    static GameController* Current() { return current.get(); }

    GameController();
    ~GameController() override;

    void OnCreated() override;
    void OnStart() override;
    void LateStart();   // once every behaviour of the scene has started
    void OnPhysicsStep() override;
    void OnFrame() override;
    void OnLateFrame() override;
    void OnApplicationQuit() override;
    void OnDisabled() override;
    int ExecutionOrder() const override { return std::numeric_limits<int>::min(); }

private:
    using ContainerRef = engine::AssetRef<ActorContainer>;

    int worldCount = 1;
    // Each container is optional; its entity is created either way.
    ContainerRef playerContainer, gameLogicContainer, uiManagerContainer, sceneManagerContainer, inputManagerContainer;
    std::vector<ContainerRef> additionalGlobalEntities;   // one entity each

    std::unique_ptr<Core::EntityManager> entityManager;
    Core::Entity *gameLogic = nullptr, *player = nullptr, *uiManager = nullptr, *sceneManager = nullptr,
                 *inputManager = nullptr;
    std::vector<Core::Entity*> additionalEntities;

    static inline engine::Handle<GameController> current;
};

// For a system of the "GameLogic" entity: the game begins.
class IStartSystem {
public:
    virtual void StartGame() = 0;
};

}   // namespace VOSKFramework::Runhost
