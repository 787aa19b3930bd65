// The real game, with its own data, run without a window and faster than real time:
//
//     RunningGame game;
//     game.Start({.gold = 100, .blocks = {{.weapon = "Saw"}}});   // in the lobby
//     game.Tap("LobbyUI/Start");
//     game.RunUntilState(Identifiers::LoseState);
//     EXPECT_EQ(game.Complaints(), "");
//
// A wait that runs out, or a button that is not on the screen, throws. Tests and benchmarks both use it.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/Engine.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/Filter.h"
#include "tests/TestData.h"

#include <filesystem>
#include <functional>
#include <optional>
#include <string>
#include <vector>

// The progress with which a test begins. The default is a player who is through the tutorial and owns nothing.
struct Progress {
    struct Block {
        int level = 1;
        std::string weapon;   // its container, or none
        int weaponLevel = 1, weaponStage = 0;
        int sellCost = 0;
    };
    int gold = 0, location = 0, energyLevel = 0;
    std::vector<Block> blocks;         // from the bottom up
    std::optional<int> tutorialStep;   // none: the tutorial is over
};

class RunningGame {
public:
    using Entity = VOSKFramework::Core::Entity;

    struct Settings {
        glm::ivec2 size{270, 480};
        float frameTime = 1.0f / 60;
        std::uint64_t seed = 7;
        std::filesystem::path assets;   // empty: the game's own
        glm::vec4 safeInset{0};         // left, top, right, bottom, in reference units
        bool hasWindow = false;
    };
    RunningGame() : RunningGame(Settings{}) {}
    explicit RunningGame(Settings settings) : settings(std::move(settings)) {}

    // ---- starting ----

    // Starts the program, or quits and starts it again, on whatever Folder() holds. Returns in the first state.
    void Launch();
    void Quit() { engine.reset(); }
    void Write(const Progress& progress);   // quits, and replaces the player's save file
    void Start(const Progress& progress = {}, std::int32_t state = Identifiers::WaitForStartBattleState);
    // Moves on by commands alone, skipping comics and deciding battles, until the state is entered.
    void GoTo(std::int32_t state);

    // ---- time ----

    void RunFrames(int count) { engine->RunFrames(count); }
    void Run(float seconds);
    void RunUntil(const std::function<bool()>& condition, float atMostSeconds = 30);
    void RunUntilState(std::int32_t state, float atMostSeconds = 30);

    // ---- touches, in pixels of the picture; each takes its frames ----

    void Tap(glm::vec2 pixel);
    void Tap(std::string_view path) { Tap(PixelOf(path)); }
    void Drag(glm::vec2 from, glm::vec2 to);
    // An active object by its name, or by the names of some objects above it and its own: "LobbyUI/Start".
    engine::SceneObject* Find(std::string_view path) const;
    glm::vec2 PixelOf(std::string_view path) const;   // the middle of a rectangle of the UI
    glm::vec2 PixelOf(glm::vec3 worldPoint) const;
    glm::vec2 PixelOfBlock(const Entity& block) const;   // the block's middle

    // ---- what there is ----

    engine::Engine& Engine() { return *engine; }
    VOSKFramework::Core::World& World() const { return VOSKFramework::Core::EntityManager::Default(); }
    template <class T> T& Single() const { return *World().GetSingleComponent<T>(); }
    template <class T> std::vector<Entity*> AllWith() const { return World().GetEntitiesByComponent<T>(); }
    std::int32_t State() const;
    std::string StateName() const;
    Entity& Tower() const;
    Entity& Block(std::size_t place) const;                               // from the bottom up; the hero is the last
    const std::filesystem::path& Folder() const { return folder.path; }   // the player's; it goes with this object
    void SavePicture(const std::filesystem::path& file) { engine->SavePicture(file); }
    std::string Complaints() const;   // the log's warnings and errors, a line each

    foundation::Log::Capture log;

private:
    void Push();

    const Settings settings;
    const TemporaryFolder folder;
    std::optional<engine::Engine> engine;
};
