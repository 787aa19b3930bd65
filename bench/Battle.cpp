// Frames of the real game in a full battle. All counters but `crowd` are the thread's CPU time in milliseconds.
#include "bench/FullBattle.h"
#include "engine/render/Screen.h"

#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

namespace {

constexpr int minute = 3600;   // frames

double CpuMilliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}

template <class Work> double TimeOf(Work work) {
    const double start = CpuMilliseconds();
    work();
    return CpuMilliseconds() - start;
}

void Report(benchmark::State& state, const FullBattle& game, std::vector<double> times) {
    if (game.State() != Identifiers::BattleState) return state.SkipWithError("the battle has ended");
    std::ranges::sort(times);
    state.counters["median"] = times[times.size() / 2];
    state.counters["p99"] = times[times.size() * 99 / 100];
    state.counters["worst"] = times.back();
    state.counters["crowd"] = game.CrowdSize();
}

void SimulateAFrame(benchmark::State& state) {
    FullBattle game(static_cast<int>(state.range(0)));
    game.Gather();
    std::vector<double> times;
    for (auto _ : state) times.push_back(TimeOf([&] { game.RunFrame(); }));
    Report(state, game, times);
}
BENCHMARK(SimulateAFrame)->Arg(30)->Arg(300)->Arg(600)->Unit(benchmark::kMillisecond)->Iterations(minute / 2);

// After half a minute a fortress falls, and its blast kills the whole crowd in one frame. Then the crowd gathers again.
void SimulateAMinuteWithABlast(benchmark::State& state) {
    FullBattle game(static_cast<int>(state.range(0)));
    game.Gather();
    std::vector<double> times;
    int smallestCrowd = game.CrowdSize();
    for (auto _ : state) {
        times.push_back(TimeOf([&] {
            if (times.size() == minute / 2) game.BesiegeAFortress();
            game.RunFrame();
        }));
        smallestCrowd = std::min(smallestCrowd, game.CrowdSize());
    }
    if (smallestCrowd > 1) return state.SkipWithError("the crowd has outlived the blast");
    Report(state, game, times);
}
BENCHMARK(SimulateAMinuteWithABlast)->Arg(30)->Arg(300)->Unit(benchmark::kMillisecond)->Iterations(minute);

// From the scene to the triangles in SDL's queue. SDL hands the queue to the driver when the picture is shown, so the
// rasteriser's time is not in the counters.
void DrawAFrame(benchmark::State& state) {
    FullBattle game(static_cast<int>(state.range(0)));
    game.Gather();
    std::vector<double> times;
    const auto draw = [&](engine::Painter& painter) { times.push_back(TimeOf([&] { game.Engine().Draw(painter); })); };
    engine::Screen::Current().Show(draw);   // rasterises the sprites, which a window does while the game loads
    times.clear();
    for (auto _ : state) {
        game.RunFrame();
        engine::Screen::Current().Show(draw);
    }
    Report(state, game, times);
}
BENCHMARK(DrawAFrame)->Arg(300)->Unit(benchmark::kMillisecond)->Iterations(minute / 12);

}   // namespace
