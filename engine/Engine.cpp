/*
 * Prepares SDL and the player's folder, builds the modules and drives them frame by frame. Run
 * polls events, measures the time passed and hands it to RunFrame, which steps the modules in a
 * fixed order and then shows the picture unless it is held. LoadScene only notes what has to be
 * read; ContinueLoading works through that in the following frames and swaps the scene at the
 * start of one. Ending signals merely set a flag that Run looks at between frames, while
 * TellPlayer lifts that arrangement for as long as its box is open.
 */
#include "engine/Engine.h"

#include "engine/animation/Animations.h"
#include "engine/audio/Audio.h"
#include "engine/input/Input.h"
#include "engine/physics/Physics.h"
#include "engine/render/Renderers.h"
#include "engine/render/Screen.h"
#include "engine/render/SortingLayers.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/service/LogFile.h"
#include "engine/service/Services.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Canvases.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "foundation/Log.h"
#include "foundation/Random.h"
#include "foundation/Task.h"

#include <SDL.h>

#include <pthread.h>
#include <spawn.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>
#include <algorithm>
#include <cerrno>
#include <chrono>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <thread>
#include <utility>

namespace engine {

using foundation::Clock;
using foundation::Log;

namespace {

// A static inside a function is built on first use. Global BeforeFirstScene objects in other
// source files may register before this file's own globals exist, so a plain global list could be
// used too early.
std::vector<void (*)()>& FunctionsBeforeFirstScene() {
    static std::vector<void (*)()> functions;
    return functions;
}

// Reads a settings file. Without the file, the defaults hold.
template <class T> T ReadSettings(const std::filesystem::path& file) {
    // Value-initialised, so numbers start at zero unless the type says otherwise, and a list
    // starts empty. Without scenes.json, LoadScene therefore finds no valid index.
    T value{};
    const foundation::Where where(file.string());
    if (std::filesystem::exists(file)) foundation::ReadValue(foundation::ReadJsonFile(file, where), value, where);
    return value;
}

// Where no display can be reached, SDL takes its offscreen driver, and the game would run unseen. Whoever wants that
// sets SDL_VIDEODRIVER.
void RequireDisplay() {
    const char* const chosen = SDL_GetHint(SDL_HINT_VIDEODRIVER);   // the environment sets it too
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw std::runtime_error(std::string("No display can be reached: ") + SDL_GetError());
    // A driver that is set but empty counts as not chosen, so falling back to offscreen is refused
    // then, too.
    if (!(chosen && *chosen) && std::strcmp(SDL_GetCurrentVideoDriver(), "offscreen") == 0)
        throw std::runtime_error("No display can be reached. Start the game on a desktop.");
}

// Empty if the folder can't be made.
std::filesystem::path UserDataFolder(const std::string& name) {
    // An empty XDG_DATA_HOME counts as unset, but SDL would take it for the root folder.
    const char *const data = std::getenv("XDG_DATA_HOME"), *const home = std::getenv("HOME");
    if (data && !*data && home) SDL_setenv("XDG_DATA_HOME", (std::string(home) + "/.local/share").c_str(), true);
    // SDL allocates the path, so SDL_free has to release it; a null result is not passed to the
    // deleter.
    const std::unique_ptr<char, decltype(&SDL_free)> path(SDL_GetPrefPath("", name.c_str()), &SDL_free);
    if (path) return path.get();
    Engine::TellPlayer(std::string("Nothing can be saved, so progress ends with this run:\n") + SDL_GetError());
    return {};
}

// A signal handler may write little else than this type. Nothing sets it back, so once a signal
// has come, a later Run returns without a frame and TellPlayer shows no more boxes.
volatile std::sig_atomic_t isToldToEnd = 0;

// Handles the signals by which the system or a closed terminal ends the game, unless it was started to outlive them.
void OnEndingSignals(void (*handle)(int)) {
    // std::signal returns the previous handler. If that was SIG_IGN, as nohup sets it for SIGHUP,
    // it is put back at once.
    for (const int signal : {SIGHUP, SIGINT, SIGTERM})
        if (std::signal(signal, handle) == SIG_IGN) std::signal(signal, SIG_IGN);
}
// The handler does nothing but set the flag. Run then finishes its frame and returns, so that the
// destructors still get their turn.
void EndInOrder() {
    OnEndingSignals([](int) { isToldToEnd = 1; });
}

// SDL shows a message box in a forked process. It must not outlive the game, whose lock on the player's folder it
// shares, nor the display: Xlib then calls exit, and the graphics driver's part of that would hang there.
void TieBoxToGame() {
    prctl(PR_SET_PDEATHSIG, SIGKILL);
    // Exit handlers run in reverse order of registration, so this one, registered last, ends the
    // child before those inherited from the game can run.
    std::atexit([] { _exit(1); });
}

// SDL would show a message box even if the game's window is drawn nowhere.
bool IsSeen() {
    const char* const driver = SDL_GetHint(SDL_HINT_VIDEODRIVER);   // the environment sets it too
    return !driver || (std::strcmp(driver, "offscreen") != 0 && std::strcmp(driver, "dummy") != 0);
}

// SDL_OpenURL reports success even if there is no browser.
foundation::Task<> OpenInBrowser(std::string address) {
    std::string opener = "xdg-open";
    char* const arguments[] = {opener.data(), address.data(), nullptr};
    pid_t process = 0;
    int fault = posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments, environ);
    // With WNOHANG, waitpid returns 0 while the opener runs, so the game goes on meanwhile.
    // Afterwards `fault` holds the wait status, which is not zero if the opener failed: exit code
    // 3 arrives as 768. Waiting also keeps the ended process from staying behind as a zombie.
    if (!fault) co_await foundation::Until([&] { return waitpid(process, &fault, WNOHANG) != 0; });
    if (fault) Engine::TellPlayer("No browser could open this page:\n" + address);
}

std::filesystem::path MakeTemporaryFolder(const std::string& name) {
    // mkdtemp replaces the six X in place with characters that make the name unique, hence the
    // writable string, which then holds the real path.
    std::string path = std::filesystem::temp_directory_path() / (name + "-XXXXXX");
    if (!mkdtemp(path.data())) throw std::system_error(errno, std::generic_category(), path);
    return path;
}

}   // namespace

BeforeFirstScene::BeforeFirstScene(void (*function)()) { FunctionsBeforeFirstScene().push_back(function); }

// Members are built in the order of their declaration and destroyed in reverse, whatever the
// initialiser list says. The canvases ask the screen for its size, so the screen must stay above
// them.
struct Engine::Modules {
    Modules(const Settings& settings, const std::filesystem::path& persistentFolder)
        : assets(settings.assets),
          screen(
              {.title = settings.title, .icon = settings.icon, .size = settings.size, .isVisible = settings.hasWindow}),
          physics(ReadSettings<PhysicsSettings>(settings.assets / "physics.json")),
          canvases(screen.Size(), settings.safeInset),
          services(settings.assets, persistentFolder) {}

    Assets assets;
    Screen screen;
    foundation::Waits waits;
    Input input;
    Physics physics;
    Audio audio;
    Animations animations;
    Tweens tweens;
    Renderers renderers;
    Canvases canvases;
    Services services;
    Scene scene;   // destroyed first: its last hooks may use any other module
};

struct Engine::Loading {
    std::string scene;
    std::vector<std::string> pictures;
    // Both the number of pictures dealt with and the index of the next one.
    std::size_t read = 0;
    const Prefab* prefab = nullptr;   // set once all pictures are read
};

// The list of functions is copied, so each engine can use up its own and a later engine still
// calls them all.
Engine::Engine(Settings given) : settings(std::move(given)), beforeFirstScene(FunctionsBeforeFirstScene()) {
    if (!settings.hasWindow) SDL_SetHint(SDL_HINT_AUDIODRIVER, "dummy");
    // Settled before the hint is set, as TellPlayer takes the title of its box from that hint,
    // even while this constructor runs.
    if (settings.title.empty()) settings.title = settings.name;
    SDL_SetHint(SDL_HINT_APP_NAME, settings.title.c_str());
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");   // Run has its own
    // A log that nobody reads any more must not end the game. Unlike SIG_IGN, a handler is not passed on to a browser.
    std::signal(SIGPIPE, [](int) {});
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");         // or a finger would press twice
    SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");   // the click that gives the window its focus counts, too
    // Comes before any folder is chosen or made, so a start without a display leaves nothing on
    // the disk.
    if (settings.hasWindow) RequireDisplay();
    // A headless run must not touch the player's saves.
    std::filesystem::path folder = settings.persistentFolder;
    if (folder.empty() && settings.hasWindow) folder = UserDataFolder(settings.name);
    // Also true when UserDataFolder has failed: the player can go on, but the destructor deletes
    // what was saved.
    isFolderTemporary = folder.empty();
    if (isFolderTemporary) folder = MakeTemporaryFolder(settings.name);
    Log::Guard("the player's folder", [&] { std::filesystem::create_directories(folder); });
    // Two games on one folder would overwrite each other's progress.
    if (folderLock.emplace(folder).IsHeldByAnother())
        throw std::runtime_error("Another game is already running on " + folder.string());
    // Only once the lock is held, or the unfinished writes of another running game could be
    // removed.
    foundation::RemoveAbandonedWrites(folder);
    // Appending an empty part adds a slash if there is none, and parent_path takes it off: "/a/b"
    // and "/a/b/" both become "/a/b".
    persistentFolder = (folder / "").parent_path().string();
    if (settings.hasWindow) logFile = std::make_unique<LogFile>(folder / "game.log");

    // Clock, random seed and layers are set up before the modules, so that a module asking for
    // them while it is built finds them ready.
    Clock::Restart();
    if (settings.frameTime) Clock::SimulateWallClock(settings.now);
    if (settings.seed) foundation::Random::Seed(*settings.seed);
    if (const auto file = settings.assets / "layers.json"; std::filesystem::exists(file)) Layers::Load(file);
    if (const auto file = settings.assets / "sorting-layers.json"; std::filesystem::exists(file))
        SortingLayers::Load(file);
    modules = std::make_unique<Modules>(settings, persistentFolder);
}

Engine::~Engine() {
    // The modules go first, while log file and folder lock still exist, and before a temporary
    // folder is removed under them.
    modules.reset();
    Clock::UseRealWallClock();
    if (std::error_code ignored; isFolderTemporary) std::filesystem::remove_all(persistentFolder, ignored);
}

// At 60 frames a second, it sleeps until 12.5 ms after the frame's start, which leaves about 4 ms
// for the wait for vertical sync.
int Engine::Run() {
    using Time = std::chrono::steady_clock;
    EndInOrder();
    for (auto last = Time::now(); !isQuitting && !isToldToEnd;) {
        PollEvents();
        const auto now = Time::now();
        const std::chrono::duration<float> passed = now - std::exchange(last, now);
        // A stall of 2 s counts as 0.1 s. While paused, the time only feeds the retry timer, and
        // PollEvents may wait a whole second; with the limit, a retry due after 3 s could take 30.
        RunFrame(isPaused ? passed.count() : std::min(passed.count(), 0.1f));   // nothing jumps after a stall
        // Sleep for most of the frame; vertical sync does the rest.
        std::this_thread::sleep_until(now + std::chrono::duration<float>(0.75f / static_cast<float>(frameRate)));
    }
    return exitCode;
}

void Engine::RunFrames(int count) {
    // Throws std::bad_optional_access if the settings have no frameTime.
    for (int i = 0; i < count; ++i) RunFrame(settings.frameTime.value());
}

void Engine::RunFrame(float seconds) {
    constexpr float secondsBetweenRetries = 3;
    // Counted before the check for the pause, so that retries go on during it.
    secondsSinceRetry += seconds;
    if (secondsSinceRetry >= secondsBetweenRetries) {
        // Starts again from zero instead of subtracting, so a gap of 10 s brings one retry and not
        // three.
        secondsSinceRetry = 0;
        OnTimeToRetry.InvokeGuarded("a retry");
    }
    if (isPaused) return;
    Clock::NextFrame(seconds);
    // A finished scene is swapped in before the input is delivered and the modules tick, so this
    // frame already belongs to it.
    ContinueLoading();
    Modules& all = *modules;
    secondsWithoutPresses -= seconds;
    // The exchange stands on the left because it must run each frame: it ends the hold, which
    // lasts only one frame unless HoldPicture is called again. The 0.6 s set by ForgetTouches drop
    // presses for about 36 frames at 60 a second.
    if (std::exchange(isPictureHeld, false) || secondsWithoutPresses > 0) all.input.DropPresses();
    all.input.Deliver();
    all.physics.Tick();
    all.scene.RunFrame();
    all.waits.Tick();
    all.animations.Tick();
    all.tweens.Tick();
    // The late hooks run after animations and tweens, so they see what those have changed in this
    // frame.
    all.scene.RunLateFrame();
    all.tweens.TickLate();
    all.scene.EndFrame();
    // A frame that isn't held makes the last drawn picture outdated, so a later hold can't fall
    // back on it.
    if (!isPictureHeld) hasPictureToHold = false;
    if (settings.hasWindow && !isPictureHeld) all.screen.Show(NextPicture());   // a window keeps its picture by itself
}

Screen::Draw Engine::NextPicture() {
    // An empty function stands for keeping the last picture. A held frame still draws if nothing
    // has been drawn since the last frame that was not held, as happens without a window.
    if (isPictureHeld && hasPictureToHold) return {};
    hasPictureToHold = true;
    return [this](Painter& painter) { Draw(painter); };
}

void Engine::Draw(Painter& painter) {
    modules->renderers.Draw(painter);
    modules->canvases.Draw(painter);
}

void Engine::SavePicture(const std::filesystem::path& file) { modules->screen.Save(file, NextPicture()); }

std::vector<std::string> Engine::SceneNames(const std::filesystem::path& assets) {
    return ReadSettings<std::vector<std::string>>(assets / "scenes.json");
}

void Engine::LoadScene(int index) {
    const auto scenes = SceneNames(settings.assets);
    if (index < 0 || static_cast<std::size_t>(index) >= scenes.size())
        throw foundation::DataError((settings.assets / "scenes.json").string() + ": there is no scene " +
                                    std::to_string(index));
    // The exchange empties the list, so the functions run once per engine, and not at all if the
    // index was wrong.
    for (const auto function : std::exchange(beforeFirstScene, {})) Log::Guard("before the first scene", function);
    // Replaces a loading that is still under way. Pictures it has read stay loaded and are skipped
    // later.
    loading = std::make_unique<Loading>(
        Loading{.scene = scenes[static_cast<std::size_t>(index)], .pictures = modules->assets.Names(Sprite::folder)});
}

void Engine::ShowScene(int index) {
    LoadScene(index);
    // Taken out at once, so ContinueLoading finds nothing to do. Going through LoadScene keeps its
    // check of the index and the functions before the first scene.
    const std::string scene = std::exchange(loading, nullptr)->scene;
    modules->scene.Load(modules->assets.Load<Prefab>(scene));
}

float Engine::LoadProgress() const {
    if (!loading) return 1;
    if (loading->prefab) return 0.9f;
    // The prefab counts as one more step, which also keeps the divisor above zero. With 9
    // pictures, reading them all gives 0.9 * 9 / 10 = 0.81, and the prefab then lifts it to 0.9.
    return 0.9f * static_cast<float>(loading->read) / static_cast<float>(loading->pictures.size() + 1);
}

void Engine::ContinueLoading() {
    if (!loading) return;
    // The prefab was read in an earlier call, so a loader scene gets to see 0.9. `loading` is
    // emptied before the new scene loads, so a LoadScene called from there is not overwritten.
    if (loading->prefab) return modules->scene.Load(*std::exchange(loading, nullptr)->prefab);
    Assets& assets = modules->assets;
    const auto& pictures = loading->pictures;
    // Only pictures that are really read count towards the eight. If the first 4 of 20 are loaded
    // already, one call gets to 12 and the next to 20.
    for (int newOnes = 0; newOnes < 8 && loading->read < pictures.size(); ++loading->read) {
        const std::string& name = pictures[loading->read];
        if (assets.IsLoaded(Sprite::folder, name)) continue;
        assets.Load<Sprite>(name);
        ++newOnes;
    }
    // Happens in the same call as the last picture, or in the first one if there are no pictures.
    if (loading->read == pictures.size()) loading->prefab = &assets.Load<Prefab>(loading->scene);
}

void Engine::SetFocus(bool hasFocus) {
    if (!hasFocus) modules->input.LoseFocus();
    modules->scene.SetFocus(hasFocus);
}

void Engine::SetPaused(bool paused) {
    isPaused = paused;
    modules->audio.SetPaused(paused);
    modules->scene.SetPaused(paused);
}

void Engine::PollEvents() {
    Input& input = modules->input;
    const glm::vec2 size = modules->screen.Size();
    // SDL has fitted them to the picture already, however large the window is.
    const auto mouse = [&](int x, int y) { return glm::vec2(x, size.y - static_cast<float>(y)); };
    // Fingers come as fractions of the window: (0.5, 0.25) in a picture of 540 by 960 becomes
    // (270, 720).
    const auto finger = [&](const SDL_TouchFingerEvent& touch) { return glm::vec2(touch.x, 1 - touch.y) * size; };
    SDL_Event event;
    // While paused, waits up to a second for an event instead of spinning, yet returns in time for
    // the retries. What else has queued up is then taken without waiting.
    for (bool isThere = isPaused ? SDL_WaitEventTimeout(&event, 1000) : SDL_PollEvent(&event); isThere;
         isThere = SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_MOUSEBUTTONDOWN:
                if (event.button.button == SDL_BUTTON_LEFT)
                    input.Down(Input::mouse, mouse(event.button.x, event.button.y));
                break;
            case SDL_MOUSEBUTTONUP:
                if (event.button.button == SDL_BUTTON_LEFT)
                    input.Up(Input::mouse, mouse(event.button.x, event.button.y));
                break;
            case SDL_MOUSEMOTION:
                input.Move(Input::mouse, mouse(event.motion.x, event.motion.y));
                break;
            case SDL_FINGERDOWN:
                input.Down(event.tfinger.fingerId, finger(event.tfinger));
                break;
            case SDL_FINGERMOTION:
                input.Move(event.tfinger.fingerId, finger(event.tfinger));
                break;
            case SDL_FINGERUP:
                input.Up(event.tfinger.fingerId, finger(event.tfinger));
                break;
            case SDL_WINDOWEVENT:
                switch (event.window.event) {
                    case SDL_WINDOWEVENT_FOCUS_GAINED:
                        SetFocus(true);
                        break;
                    case SDL_WINDOWEVENT_FOCUS_LOST:
                        SetFocus(false);
                        break;
                    case SDL_WINDOWEVENT_MINIMIZED:
                        SetPaused(true);
                        break;
                    case SDL_WINDOWEVENT_RESTORED:
                        SetPaused(false);
                        break;
                }
                break;
            case SDL_APP_WILLENTERBACKGROUND:
                SetPaused(true);
                break;
            case SDL_APP_DIDENTERFOREGROUND:
                SetPaused(false);
                break;
            case SDL_QUIT:
                // Only sets a flag, so the frame that follows in Run is still played.
                Quit();
                break;
        }
    }
}

void Engine::ForgetTouches() {
    // Fetches what the system still holds into SDL's queue first; otherwise it would arrive after
    // the flush.
    SDL_PumpEvents();
    SDL_FlushEvents(SDL_MOUSEMOTION, SDL_FINGERMOTION);   // everything of the mouse and of fingers
    modules->input.DropPresses();
    modules->input.LoseFocus();
    secondsWithoutPresses = 0.6f;   // a double click on the box's button takes no longer
}

void Engine::KeepScreenAwake(bool isKept) { isKept ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver(); }

void Engine::OpenAddress(const std::string& address) {
    if (!settings.hasWindow) return Log::Warning(address + " can't be opened without a window");
    const auto now = std::chrono::steady_clock::now();
    // `openedAt` moves with every call, ignored ones included, so clicks at 0, 400 and 800 ms open
    // the page once.
    const bool isDoubleClick = address == openedAddress && now - openedAt < std::chrono::milliseconds(500);
    openedAddress = address;
    openedAt = now;
    if (isDoubleClick) return;
    OpenInBrowser(address).Forget();
}

bool Engine::TellPlayer(const std::string& text, const char* alternative) {
    Log::Error(text);
    // Before there is an engine, `current` is null and the video driver alone decides.
    if (isToldToEnd || !IsSeen() || (current && !current->settings.hasWindow)) return false;
    constexpr auto enter = SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, escape = SDL_MESSAGEBOX_BUTTON_ESCAPEKEY_DEFAULT;
    // The middle value is the button's number, which comes back in `answer`. Only "Try again" has
    // 1, so "OK" and the alternative both end in false.
    const SDL_MessageBoxButtonData ok[] = {{enter | escape, false, "OK"}},
                                   question[] = {{enter, true, "Try again"}, {escape, false, alternative}};
    const SDL_MessageBoxData box{.flags = SDL_MESSAGEBOX_ERROR,
                                 .window = SDL_GL_GetCurrentWindow(),
                                 .title = SDL_GetHint(SDL_HINT_APP_NAME),
                                 .message = text.c_str(),
                                 .numbuttons = alternative ? 2 : 1,
                                 .buttons = alternative ? question : ok,
                                 .colorScheme = nullptr};
    // Handlers for forks can't be removed, so a static registers this one a single time, however
    // many boxes are shown.
    [[maybe_unused]] static const int once = pthread_atfork(nullptr, nullptr, TieBoxToGame);
    int answer = false;
    OnEndingSignals(SIG_DFL);   // or they would wait for the player's answer
    const bool isAnswered = SDL_ShowMessageBox(&box, &answer) == 0;
    EndInOrder();
    // The modules are missing while the constructor still looks for the folder, and that can
    // already bring up a box.
    if (current && current->modules) current->ForgetTouches();
    return isAnswered && answer == true;
}

}   // namespace engine
