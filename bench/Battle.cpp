// One frame of the real game in a full battle, without its picture: six armed blocks and the hero fire into a crowd
// that is topped up as its members die. `median` and `p99` are the thread's CPU time for a frame, in milliseconds.
#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "foundation/Random.h"
#include "framework/core/components/SharedComponents.h"
#include "tests/game/StagedBattle.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

using namespace Components;

namespace {

double CpuMilliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

void FrameOfAFullBattle(benchmark::State& state) {
    StagedBattle game;
    game.Begin({.blocks = {{.weapon = "Saw"},
                           {.weapon = "PlasmaGun"},
                           {.weapon = "PlasmaGun"},
                           {.weapon = "LaserGun"},
                           {.weapon = "LaserGun"},
                           {.weapon = "LaserGun"}}});
    EntitiesFilter& crowd =
        game.World().GetFilter(Filter::Get<ContactInfoComponent>(), Filter::Get<IsDeadTagComponent>());

    int frame = 0;
    const auto runFrame = [&] {
        if (++frame % 4 == 0 && crowd.Count() < state.range(0)) {
            const bool isFat = foundation::Random::Range(0, 8) == 0;
            game.Spawn(isFat ? "MinotaurContainer" : "SatyrContainer", {7, 0}, frame % 3, isFat ? 720 : 180);
        }
        game.RunFrames(1);
    };
    while (crowd.Count() < state.range(0)) runFrame();

    std::vector<double> times;
    for (auto _ : state) {
        const double start = CpuMilliseconds();
        runFrame();
        times.push_back(CpuMilliseconds() - start);
    }
    if (game.State() != Identifiers::BattleState) return state.SkipWithError("the battle has ended");
    std::ranges::sort(times);
    state.counters["median"] = times[times.size() / 2];
    state.counters["p99"] = times[times.size() * 99 / 100];
    state.counters["crowd"] = crowd.Count();
}
BENCHMARK(FrameOfAFullBattle)->Arg(30)->Arg(300)->Arg(600)->Unit(benchmark::kMillisecond)->Iterations(1800);

}   // namespace
