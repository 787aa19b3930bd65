// A view from its pool against one that is made anew and destroyed. Taking one and giving it back allocates nothing.
#include "engine/assets/Assets.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "foundation/Task.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "tests/CountedAllocations.h"

#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

namespace {

// Assets needs a real folder to read from, so a prefab with two sprite renderers, one of them on a
// child, is written to disk for each measurement and removed after it.
struct Stage {
    Stage() {
        std::filesystem::create_directories(folder / "prefabs");
        std::ofstream(folder / "prefabs/Shot.json")
            << R"({"behaviours": [{"type": "PoolableMonoComponent"}, {"type": "SpriteRenderer"}],
                   "children": [{"name": "glow", "behaviours": [{"type": "SpriteRenderer"}]}]})";
    }
    ~Stage() { std::filesystem::remove_all(folder); }

    const std::filesystem::path folder = std::filesystem::temp_directory_path() / "bench-pools";
};

template <class Turn> void Measure(benchmark::State& state, Turn turn) {
    // Declared before the assets, so the folder is deleted only after they have been destroyed.
    const Stage stage;
    foundation::Waits waits;
    engine::Assets assets(stage.folder);
    VOSKFramework::Core::EntityManager manager;
    engine::Scene scene;
    const auto& shot = assets.Load<engine::Prefab>("Shot");
    auto& pools = *manager.Default().GetSingleSystem<Systems::PoolingSystem>();
    // One turn goes ahead uncounted, so that whatever is made on first use, such as the pool's
    // first view, is not charged to the loop.
    turn(pools, shot);
    const std::size_t before = allocations;
    for (auto _ : state) turn(pools, shot);
    // The average per turn: 600 allocations in 200 iterations give 3.
    state.counters["allocations"] = static_cast<double>(allocations - before) / static_cast<double>(state.iterations());
}

void MadeAnew(benchmark::State& state) {
    Measure(state, [](Systems::PoolingSystem&, const engine::Prefab& shot) {
        engine::Scene::Current().Instantiate(shot, {1, 2, 0}).Destroy();
        engine::Scene::Current().EndFrame();
    });
}
BENCHMARK(MadeAnew);

void FromThePool(benchmark::State& state) {
    Measure(state, [](Systems::PoolingSystem& pools, const engine::Prefab& shot) {
        // The view goes back in the same expression, so each turn finds the pool as the last one
        // left it.
        pools.ReleaseView(pools.TakeView(shot, {1, 2, 0}));
    });
}
BENCHMARK(FromThePool);

}   // namespace
