// Graphs from files, run for entities of the default world.
#pragma once

#include "engine/assets/Assets.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "foundation/Task.h"
#include "framework/core/EntityManager.h"
#include "framework/core/World.h"
#include "game/strategies/graph/Strategy.h"

#include <gtest/gtest.h>

#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <optional>
#include <string>
#include <string_view>

namespace Strategies {

// The test nodes Mark and LastMark append their "Text" here, so a test can tell which steps ran.
inline std::string marks;

class GraphTest : public testing::Test {
protected:
    GraphTest() {
        foundation::Clock::Restart();
        marks.clear();
    }
    ~GraphTest() override { std::filesystem::remove_all(folder); }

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
    void WriteFile(const std::filesystem::path& file, std::string_view text) const {
        std::filesystem::create_directories((folder / file).parent_path());
        std::ofstream(folder / file) << text;
    }

    template <class T = Strategy> T& Load(std::string_view name) {
        if (!assets) assets.emplace(folder);
        T& graph = assets->Load<T>(name);
        graph.Init();
        return graph;
    }

    void Frame(float seconds = 0.1f) {
        foundation::Clock::NextFrame(seconds);
        world.GlobalUpdateSystem.Update();
        world.GlobalUpdateSystem.UpdateDelta(seconds);
        world.GlobalUpdateSystem.LateUpdate();
        world.EndFrame();
        waits.Tick();
    }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("graphs-" + std::to_string(getpid()));
    foundation::Waits waits;
    std::optional<engine::Assets> assets;
    EntityManager manager;
    World& world = EntityManager::Default();
    foundation::Log::Capture log;
};

}   // namespace Strategies
