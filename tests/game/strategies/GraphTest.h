// Graphs from files, run for entities of the default world.
#pragma once

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "foundation/Task.h"
#include "framework/core/EntityManager.h"
#include "framework/core/World.h"
#include "framework/engine-binding/GameController.h"
#include "game/strategies/graph/Strategy.h"
#include "tests/TestData.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Strategies {

// The test nodes Mark and LastMark append their "Text" here, so a test can tell which steps ran.
inline std::string marks;
// The test node MarkOrFail throws while this is set.
inline bool isBroken = false;

class GraphTest : public testing::Test {
protected:
    GraphTest() { marks.clear(); }
    ~GraphTest() override { scene.Quit(); }   // the entities end before the graphs that they run

    // `nodes` is the whole "nodes" object of a graph. Write all files before loading the first.
    void Write(std::string_view name, std::string_view nodes, std::string_view type = "Strategy") const {
        WriteFile("strategies/" + std::string(name) + ".json",
                  R"({"type": ")" + std::string(type) + R"(", "nodes": )" + std::string(nodes) + "}");
    }
    // Adds a StartDecision that leads to the node "a".
    static std::string Start(std::string_view nodes) {
        foundation::Json graph = foundation::Json::parse(nodes);
        graph["start"] = {{"type", "StartDecision"}, {"values", {{"startDecision", "a"}}}};
        return graph.dump();
    }
    void WriteFile(const std::filesystem::path& file, std::string_view text) const { assetsFolder.Write(file, text); }

    template <class T = Strategy> T& Load(std::string_view name) {
        if (!assets) assets.emplace(folder);
        T& graph = assets->Load<T>(name);
        graph.Init();
        return graph;
    }

    void Frame(float seconds = 0.1f) { engine.RunFrame(seconds); }

    const TemporaryFolder assetsFolder;
    const std::filesystem::path folder = assetsFolder.path;
    engine::Engine engine{{.assets = folder, .frameTime = 0.1f}};
    engine::Scene& scene = engine::Scene::Current();
    std::optional<engine::Assets> assets;   // replaces the engine's, which saw the folder before the test wrote to it
    World& world = StartWorld();
    foundation::Log::Capture log;

private:
    World& StartWorld() {
        scene.Create("GameController").Add<Runhost::GameController>();
        Frame(0);
        return EntityManager::Default();
    }
};

}   // namespace Strategies
