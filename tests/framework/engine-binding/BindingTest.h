// A world and a scene, with data that each test writes for itself.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Task.h"
#include "framework/core/EntityManager.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <optional>
#include <string>

class BindingTest : public testing::Test {
protected:
    BindingTest() { std::filesystem::create_directories(folder); }
    ~BindingTest() override {
        scene.reset();
        std::filesystem::remove_all(folder);
    }

    // Before Begin: "containers/Troll", R"({"systems": ["HealthSystem"]})"
    void Write(const std::string& name, const std::string& json) const {
        const auto file = folder / (name + ".json");
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << json;
    }
    void Begin() {
        scene.reset();
        assets.emplace(folder);
        manager.emplace();
        scene.emplace();
    }

    template <class T> T& Load(const std::string& name) { return assets->Load<T>(name); }
    engine::SceneObject& Make(const std::string& prefab) { return scene->Instantiate(Load<engine::Prefab>(prefab)); }

    void RunFrame() {
        foundation::Clock::NextFrame(1.0f / 60);
        auto& world = manager->Default();
        scene->RunFrame();
        world.GlobalUpdateSystem.Update();
        world.GlobalUpdateSystem.UpdateDelta(foundation::Clock::DeltaTime());
        waits.Tick();
        world.GlobalUpdateSystem.LateUpdate();
        world.EndFrame();
        scene->EndFrame();
    }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() /
        (std::string("binding-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
    foundation::Waits waits;
    std::optional<engine::Assets> assets;
    std::optional<VOSKFramework::Core::EntityManager> manager;
    std::optional<engine::Scene> scene;   // destroyed before the worlds
};
