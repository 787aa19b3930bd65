// The real engine with an empty world, and data that each test writes for itself.
#pragma once

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/World.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "tests/TestData.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <optional>
#include <string>
#include <string_view>

class GameTest : public testing::Test {
protected:
    // Writes an asset; call it before Begin. `extra` is merged into `json`, and both are whole JSON objects:
    //
    //     Write("containers/Troll", R"({"systems": ["HealthSystem"]})", R"({"systems": ["MoveSystem"]})");
    void Write(const std::string& name, std::string_view json) const { assetsFolder.Write(name + ".json", json); }
    void Write(const std::string& name, std::string_view json, std::string_view extra) const {
        Write(name, Merged(json, extra));
    }

    // Starts the engine and a world. A second call starts both anew.
    void Begin() {
        engine.reset();
        std::filesystem::copy_file(SOURCE_FOLDER "/assets/layers.json", assetsFolder.path / "layers.json",
                                   std::filesystem::copy_options::skip_existing);
        Write("prefabs/TestScene", R"({"behaviours": [{"type": "GameController"}]})");
        engine.emplace(engine::Engine::Settings{
            .assets = assetsFolder.path, .persistentFolder = playersFolder.path, .frameTime = 0.125f, .seed = 7});
        scene = &engine::Scene::Current();
        Make("TestScene");
        RunFrame(0);   // the controller starts the world
    }

    template <class T> T& Load(const std::string& name) { return engine::Assets::Current().Load<T>(name); }
    engine::SceneObject& Make(const std::string& prefab) { return scene->Instantiate(Load<engine::Prefab>(prefab)); }

    VOSKFramework::Core::World& World() { return VOSKFramework::Core::EntityManager::Default(); }

    // Creates an entity from the container, without an actor, and does not initialise it.
    VOSKFramework::Core::Entity& Fill(const std::string& container) {
        return VOSKFramework::Runhost::GetEntity(Load<VOSKFramework::Runhost::EntityContainer>(container));
    }
    VOSKFramework::Core::Entity& Spawn(const std::string& container) { return Fill(container).Init(); }
    VOSKFramework::Core::Entity& SpawnActor(const std::string& container, glm::vec3 position = {}) {
        using namespace VOSKFramework::Runhost;
        return MakeActor(Load<EntityContainer>(container), nullptr, position).Entity()->Init();
    }

    void RunFrame(float seconds = 0.125f) { engine->RunFrame(seconds); }
    void RunFrames(int count, float seconds = 0.125f) {
        while (count-- > 0) RunFrame(seconds);
    }

    bool IsLogged(std::string_view part) const { return log.Has(part); }

    foundation::Log::Capture log;
    TemporaryFolder assetsFolder, playersFolder;
    std::optional<engine::Engine> engine;
    engine::Scene* scene = nullptr;
};
