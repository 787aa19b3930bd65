// An entity filled from its container against the same entity filled by code that knows all types and values.
#include "engine/assets/Assets.h"
#include "framework/core/EntityManager.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/components/TransformComponents.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "tests/framework/core/TestTypes.h"
#include "tests/framework/engine-binding/TestTypes.h"

#include <benchmark/benchmark.h>

#include <filesystem>
#include <fstream>

using namespace VOSKFramework::Core;
using namespace Components;
using namespace Systems;

namespace {

// Times the life of one entity per iteration. Init, Dispose and EndFrame are the same for both
// benchmarks, so the difference between their results comes from the fill.
template <class Fill> void Measure(benchmark::State& state, Fill fill) {
    const auto folder = std::filesystem::temp_directory_path() / "bench-containers";
    std::filesystem::create_directories(folder / "containers");
    std::ofstream(folder / "containers/Troll.json") << R"({"components": [
        {"type": "NameComponent", "values": {"LocalizationKey": "troll", "DefaultName": "Troll"}}, "NPCTagComponent",
        {"type": "DriftComponent", "values": {"speed": 2}}, "HealthComponent", "ItemTagComponent", "TextComponent",
        {"type": "AppVersionComponent", "values": {"Version": 7}}, "TransformComponent"], "systems": ["HealthSystem"]})";
    {
        // The inner block ends the life of the assets and the manager before the folder is
        // removed.
        engine::Assets assets(folder);
        EntityManager manager;
        // Loaded once ahead of the loop, so the load itself is not part of the measured time.
        const auto& container = assets.Load<VOSKFramework::Runhost::EntityContainer>("Troll");
        for (auto _ : state) {
            Entity& troll = Entity::Get("Troll");
            fill(troll, container);
            troll.Init();
            troll.Dispose();
            manager.Default().EndFrame();
        }
    }
    std::filesystem::remove_all(folder);
}

// The container is generic here: it has to work out from its data what to add.
void FromItsContainer(benchmark::State& state) {
    Measure(state, [](Entity& troll, const auto& container) { container.Init(troll); });
}
BENCHMARK(FromItsContainer);

// Must add the same components, values and system as the JSON in Measure, such as speed 2 and
// version 7. A change to one side alone makes the comparison meaningless.
void ByCode(benchmark::State& state) {
    Measure(state, [](Entity& troll, const auto&) {
        // The JSON doesn't list this component; here the code sets the container's name itself.
        troll.AddComponent<ActorContainerID>().ID = "Troll";
        auto& name = troll.AddComponent<NameComponent>();
        name.LocalizationKey = "troll";
        name.DefaultName = "Troll";
        troll.AddComponent<NPCTagComponent>();
        troll.AddComponent<DriftComponent>().speed = 2;
        troll.AddComponent<HealthComponent>();
        troll.AddComponent<ItemTagComponent>();
        troll.AddComponent<TextComponent>();
        troll.AddComponent<AppVersionComponent>().Version = 7;
        troll.AddComponent<TransformComponent>();
        troll.AddVoskSystem(new HealthSystem);
    });
}
BENCHMARK(ByCode);

}   // namespace
