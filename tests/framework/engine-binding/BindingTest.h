// The real engine with a world and a scene, and data that each test writes for itself.
#pragma once

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Task.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/GameController.h"
#include "tests/TestData.h"

#include <gtest/gtest.h>

#include <optional>
#include <string>

class BindingTest : public testing::Test {
protected:
    // Before Begin: "containers/Troll", R"({"systems": ["HealthSystem"]})"
    void Write(const std::string& name, const std::string& json) const { assetsFolder.Write(name + ".json", json); }

    // Starts the engine and a world. A second call starts both anew.
    void Begin() {
        engine.emplace(engine::Engine::Settings{.assets = folder, .frameTime = 1.0f / 60, .seed = 7});
        assets = &engine::Assets::Current();
        scene = &engine::Scene::Current();
        scene->Create("GameController").Add<VOSKFramework::Runhost::GameController>();
        RunFrame(0);   // the controller starts the world
    }

    template <class T> T& Load(const std::string& name) { return assets->Load<T>(name); }
    engine::SceneObject& Make(const std::string& prefab) { return scene->Instantiate(Load<engine::Prefab>(prefab)); }
    void RunFrame(float seconds = 1.0f / 60) { engine->RunFrame(seconds); }

    // Both leave out the controller.
    std::size_t ObjectCount() const { return scene->ObjectCount() - 1; }
    engine::SceneObject& FirstObject() const { return *scene->Objects().at(1); }

    const TemporaryFolder assetsFolder;
    const std::filesystem::path folder = assetsFolder.path;
    std::optional<engine::Engine> engine;
    engine::Assets* assets = nullptr;
    engine::Scene* scene = nullptr;
};
