// The real game in a window: how long the player waits, in seconds, and how much memory it takes, in megabytes.
// Each measurement starts this program anew with the name of a trial, which prints its counters as "NAME VALUE" lines.
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "bench/FullBattle.h"
#include "engine/render/Screen.h"
#include "foundation/Task.h"

#include <benchmark/benchmark.h>

#include <sys/resource.h>

#include <chrono>
#include <cstdio>
#include <iostream>

using VOSKFramework::Core::EntityManager;

namespace {

// The steady clock is the same in all processes.
double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

void Print(std::string_view counter, double value) { std::cout << counter << ' ' << value << '\n'; }

rusage Usage() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return usage;
}
void PrintPeakMemory() { Print("peakMB", static_cast<double>(Usage().ru_maxrss) * 1024 / 1e6); }

// ---- trials -----------------------------------------------------------------------------------------

bool IsInLobby() {
    const auto* const state =
        EntityManager::IsAlive() ? EntityManager::GetSingleComponent<Components::GameStateComponent>() : nullptr;
    return state && state->CurrentState == Identifiers::WaitForStartBattleState;
}

// The lobby has been shown once the frame after its first one runs.
foundation::Task<> WatchTheStart(double launch) {
    while (!IsInLobby()) co_await foundation::NextFrame();
    co_await foundation::NextFrame();
    Print("lobby", Now() - launch);
    engine::Engine::Current().Quit();
}

// Repeats the steps of the game's main function, for a player who is through the tutorial.
void Start(double launch) {
    RunningGame player;
    player.Write(FullBattle::ArmedTower());
    engine::Engine engine({.assets = SOURCE_FOLDER "/assets",
                           .persistentFolder = player.Folder(),
                           .hasWindow = true,
                           .size = FullBattle::pictureSize});
    engine.ShowScene(0);
    engine.RunFrame(0);
    Print("firstPicture", Now() - launch);
    WatchTheStart(launch).Forget();
    engine.Run();
}

// No frame counts as shorter than a display of 60 Hz makes it.
double SecondsFromNextToLobby(FullBattle& game) {
    game.GoTo(Identifiers::LoseState);
    game.Run(2);
    double seconds = 0;
    const auto count = [&](int frames, const auto& run) {
        const double start = Now();
        run();
        seconds += std::max(Now() - start, frames / 60.0);
    };
    count(2, [&] { game.Tap("LoseWindow/Next"); });
    while (!IsInLobby()) {
        if (seconds > 30) throw std::runtime_error("\"next\" does not lead to the lobby");
        count(1, [&] { game.RunFrames(1); });
    }
    return seconds;
}

void LoseABattle() {
    FullBattle game(300, true);
    game.Gather();
    Print("nextToLobby", SecondsFromNextToLobby(game));
    PrintPeakMemory();
}

// What SDL and the graphics driver take without the game.
void ShowAnEmptyWindow() {
    engine::Screen screen({.size = FullBattle::pictureSize, .isVisible = true});
    for (int frame = 0; frame < 10; ++frame)
        screen.Show([](engine::Painter& painter) { painter.DrawRectangle(glm::mat4(1), {0, 0}, {100, 100}, {}); });
    PrintPeakMemory();
}

// ---- the benchmarks that start them -----------------------------------------------------------------

void Trial(benchmark::State& state, const std::string& name) {
    setenv("BENCH_PROGRAM", std::filesystem::read_symlink("/proc/self/exe").c_str(), true);
    for (auto _ : state) {
        FILE* const output = popen(("exec \"$BENCH_PROGRAM\" " + name + " " + std::to_string(Now())).c_str(), "r");
        if (!output) return state.SkipWithError("the trial does not start");
        char counter[64];
        for (double value = 0; std::fscanf(output, "%63s %lf", counter, &value) == 2;) state.counters[counter] = value;
        if (pclose(output) != 0) return state.SkipWithError("the trial has failed");
    }
}
BENCHMARK_CAPTURE(Trial, Start, "start")->Unit(benchmark::kSecond)->Iterations(1);
BENCHMARK_CAPTURE(Trial, LostBattle, "lost-battle")->Unit(benchmark::kSecond)->Iterations(1);
BENCHMARK_CAPTURE(Trial, EmptyWindow, "empty-window")->Unit(benchmark::kSecond)->Iterations(1);

}   // namespace

int main(int count, char** arguments) {
    const std::string_view trial = count == 3 ? arguments[1] : "";
    if (trial == "start") {
        Start(std::stod(arguments[2]));
    } else if (trial == "lost-battle") {
        LoseABattle();
    } else if (trial == "empty-window") {
        ShowAnEmptyWindow();
    } else {
        benchmark::Initialize(&count, arguments);
        benchmark::RunSpecifiedBenchmarks();
    }
}
