// Runs the game: in a window for players, frame by frame for tests.
//
//     Engine engine({.assets = "assets", .persistentFolder = temporary, .frameTime = 1.0f / 60, .seed = 7});
//     engine.LoadScene(0);
//     engine.RunFrames(60);
//     engine.SavePicture("after-a-second.png");
//
// It owns the modules; each is reached through its Current().
#pragma once

#include "foundation/Clock.h"
#include "foundation/Event.h"
#include "foundation/Files.h"
#include "foundation/Reachable.h"

#include <glm/vec2.hpp>
#include <glm/vec4.hpp>

#include <chrono>
#include <filesystem>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace engine {

class LogFile;
class Painter;

class Engine : public foundation::Reachable<Engine> {
public:
    struct Settings {
        std::string name = "game";   // names the player's folder
        std::string title;           // the window's title; empty: the name
        std::filesystem::path icon;
        std::string version = "0";
        std::filesystem::path assets;
        std::filesystem::path persistentFolder;   // empty: the user's data folder, or a temporary one without a window
        bool hasWindow = false;
        glm::ivec2 size{0};       // the picture's size in pixels; zeros: as large as the display allows
        glm::vec4 safeInset{0};   // left, top, right, bottom, in reference units
        // For tests: each frame takes this long, and the wall clock, which starts at `now`, goes with them.
        std::optional<float> frameTime;
        foundation::DateTime now{1'750'000'000'000};
        std::optional<std::uint64_t> seed;
    };
    explicit Engine(Settings settings);   // throws, and touches no file, if another engine runs on the same folder
    ~Engine();

    int Run();   // until the player or the game quits; returns the program's exit code
    void RunFrame(float seconds);
    void RunFrames(int count);     // each of Settings::frameTime
    void Draw(Painter& painter);   // the world, and the UI above it
    // This frame shows the picture of the last one again. It takes no new touch, as the player can't see what it hits.
    void HoldPicture() { isPictureHeld = true; }
    void Quit(int code = 0) {
        isQuitting = true;
        exitCode = code;
    }
    // Comes every few seconds, also while the game is paused or minimised, for whoever has to repeat what has failed.
    foundation::Event<> OnTimeToRetry;

    static std::vector<std::string> SceneNames(const std::filesystem::path& assets);
    // Index in assets/scenes.json, a list of prefabs. All pictures are read first, some in each frame, so that nothing
    // is waited for in mid-game; the scene then takes the place of the old one between two frames.
    void LoadScene(int index);
    float LoadProgress() const;   // up to 0.9; 1 when no scene is loading
    // Shows a scene without reading other pictures ahead, so that a loader scene is there in the first frame.
    void ShowScene(int index);

    void SetFocus(bool hasFocus);
    void SetPaused(bool isPaused);   // no frame runs then, and no sound is heard

    void SetTargetFrameRate(int frames) { frameRate = frames < 1 ? 1 : frames; }
    static void KeepScreenAwake(bool isKept);
    void OpenAddress(const std::string& address);   // in the browser
    // Logs what the game's own windows can't tell, and shows it in a message box of the system. With an alternative,
    // the box also offers to try again: true if the player wants to. Where no box can be shown, nobody does.
    static bool TellPlayer(const std::string& text, const char* alternative = nullptr);
    const std::string& Version() const { return settings.version; }
    const std::string& PersistentFolder() const { return persistentFolder; }   // without a slash at its end
    void SavePicture(const std::filesystem::path& file);                       // as PNG

private:
    struct Modules;
    struct Loading;

    void PollEvents();
    void ForgetTouches();   // after a message box: those beside it, those that are held, and a second click on it
    void ContinueLoading();
    std::function<void(Painter&)> NextPicture();

    Settings settings;
    std::string persistentFolder;
    std::optional<foundation::FolderLock> folderLock;   // outlives all that writes to the folder
    bool isFolderTemporary = false;
    int frameRate = 60;
    bool isPaused = false, isQuitting = false;
    int exitCode = 0;
    float secondsSinceRetry = 0;
    float secondsWithoutPresses = 0;
    std::string openedAddress;
    std::chrono::steady_clock::time_point openedAt;
    bool isPictureHeld = false;
    bool hasPictureToHold = false;   // without a window, only the frames that are saved are drawn
    std::vector<void (*)()> beforeFirstScene;
    std::unique_ptr<LogFile> logFile;   // with a window only: tests read the log on the terminal
    std::unique_ptr<Loading> loading;
    std::unique_ptr<Modules> modules;
};

// A global object of this type registers a function that each engine calls before its first scene loads.
class BeforeFirstScene {
public:
    explicit BeforeFirstScene(void (*function)());
};

}   // namespace engine
