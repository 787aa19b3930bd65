// The engine with a game controller, a UI manager and two canvases. Each test writes its own windows.
#pragma once

#include "engine/Engine.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/RectTransform.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "tests/TestData.h"

#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <optional>
#include <string>

// Base for tests that need a real engine but not the real game. The constructor writes the shared
// assets, the test adds its own, and Begin starts the engine, so whatever is to be loaded at the
// start has to be written before Begin.
class UITest : public testing::Test {
protected:
    using Json = foundation::Json;

    UITest() {
        const std::filesystem::path& folder = assets.path;
        // These come from the real assets, so identifiers and layers in the tests are the ones the
        // game uses.
        for (const char* const shared : {"identifiers.json", "layers.json", "sorting-layers.json"})
            std::filesystem::copy(std::filesystem::path(SOURCE_FOLDER "/assets") / shared, folder);
        std::filesystem::create_directory(folder / "art");
        for (const char* const sprite : {"ui-point-on.svg", "ui-point-off.svg"})
            std::filesystem::copy(std::filesystem::path(SOURCE_FOLDER "/assets/art/ui") / sprite, folder / "art");
        Write("scenes", R"(["Game"])");
        Write("containers/UIManager", R"({"systems": ["UISystem", "VisualQueueGlobalSystem"]})");
        Write("containers/MainCanvas", R"({"systems": ["AdditionalCanvasesSystem"]})");
        Write("containers/Popups", R"({"components": [
            {"type": "AdditionalCanvasTagComponent", "values": {"AdditionalCanvasIdentifier": "PopupsCanvas"}}]})");
        // Main has to stay the last object, because Find takes the last one in the scene for the
        // main canvas. Popups is a canvas nested in it and is reached by the path "Popups".
        Write("prefabs/Game", R"({"children": [
            {"name": "Controller", "behaviours": [{"type": "GameController", "values": {"uiManagerContainer": "UIManager"}}]},
            {"name": "Main", "behaviours": [
                {"type": "Canvas"},
                {"type": "Actor", "values": {"actorContainer": "MainCanvas", "initActorMode": "InitOnStart"}}],
             "children": [{"name": "Popups", "behaviours": [
                {"type": "Canvas"},
                {"type": "Actor", "values": {"actorContainer": "Popups", "initActorMode": "InitOnAwake"}}]}]}]})");
    }

    void Write(const std::string& name, const std::string& json) const { assets.Write(name + ".json", json); }

    void Begin() {
        // A frame lasts an eighth of a second, so 8 frames make exactly one second. Tests with
        // timing count on this.
        engine.emplace(
            engine::Engine::Settings{.version = "1.2", .assets = assets.path, .size = {270, 480}, .frameTime = 0.125f});
        engine->LoadScene(0);
        RunFrames(8);   // the scene loads, and then the blueprints
    }
    void RunFrames(int count) { engine->RunFrames(count); }

    static VOSKFramework::Core::World& World() { return VOSKFramework::Core::EntityManager::Default(); }
    // An object by its path from the main canvas; "" is that canvas.
    static engine::SceneObject* Find(const std::string& path) {
        return engine::Scene::Current().Objects().back()->FindChild(path);
    }
    static engine::SceneObject& Make(const std::string& prefab) {
        // New objects become children of the main canvas and are therefore found by their name.
        return engine::Scene::Current().Instantiate(engine::Assets::Current().Load<engine::Prefab>(prefab), Find(""));
    }
    bool IsLogged(std::string_view part) const { return log.Has(part); }

    // Members are destroyed in reverse order: the engine goes first, while its asset folder still
    // exists and the log is still being captured. Keep this order.
    TemporaryFolder assets;
    foundation::Log::Capture log;
    // Empty until Begin, so RunFrames must not be called earlier.
    std::optional<engine::Engine> engine;
};
