/*
 * Runs the engine without a window on a small asset folder and checks the order of its frame, its
 * clock, loading, repeated calls and the folder for saves. Listener, the hook for the first scene
 * and a task write to one shared list, which the tests compare with what they expect. The list
 * outlives a test, so it is cleared once the engine is made and again after a test's own
 * preparations. Frames last a fixed time, so counts of frames stand for seconds.
 */
#include "engine/Engine.h"

#include "engine/RepeatedCall.h"
#include "engine/scene/Scene.h"
#include "foundation/Log.h"
#include "foundation/Task.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <unistd.h>
#include <csignal>
#include <fstream>

using namespace engine;
using foundation::Clock;
using testing::ElementsAre;

namespace {

std::vector<std::string> calls;

// The scene files name this type, so that loading a scene shows up in the list as well.
class Listener final : public BehaviourOf<Listener> {
public:
    void OnCreated() override { calls.push_back(Object().Name() + " created"); }
    void OnPhysicsStep() override { calls.push_back("step"); }
    void OnFrame() override { calls.push_back("frame"); }
    void OnLateFrame() override { calls.push_back("late frame"); }
    void OnApplicationFocus(bool hasFocus) override { calls.push_back(hasFocus ? "focus" : "no focus"); }
    void OnApplicationPause(bool isPaused) override { calls.push_back(isPaused ? "pause" : "no pause"); }
};

const BeforeFirstScene note([] { calls.push_back("before the first scene"); });

class EngineTest : public testing::Test {
protected:
    EngineTest() {
        std::filesystem::create_directories(folder / "prefabs");
        for (const char* scene : {"First", "Second"})
            std::ofstream(folder / "prefabs" / (std::string(scene) + ".json"))
                << R"({"children": [{"name": ")" << scene << R"(", "behaviours": [{"type": "Listener"}]}]})";
        std::ofstream(folder / "scenes.json") << R"(["First", "Second"])";
        std::filesystem::create_directories(folder / "art");
        // Enough pictures for the first load to spread over several frames, which the loading test
        // measures.
        for (int i = 0; i < 20; ++i)
            std::ofstream(folder / "art" / (std::to_string(i) + ".svg")) << R"(<svg viewBox="0 0 1 1"></svg>)";
        engine.emplace(Engine::Settings{.assets = folder, .frameTime = 1.0f / 60, .seed = 7});
        calls.clear();
    }
    // The engine ends first, since it may still use files in the folder, such as its saves.
    ~EngineTest() override {
        engine.reset();
        std::filesystem::remove_all(folder);
    }
    // Adding the listener notes its creation too, so tests that compare the whole list clear it
    // afterwards.
    Listener& AddListener() { return Scene::Current().Create("listener").Add<Listener>(); }

    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() /
        (std::string("engine-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
    std::optional<Engine> engine;
};

foundation::Task<> NoteNextFrame() {
    co_await foundation::NextFrame();
    calls.push_back("task");
}

TEST_F(EngineTest, AFrameHasItsOrder) {
    AddListener();
    NoteNextFrame().Forget();
    calls.clear();
    engine->RunFrame(1.0f / 60);
    EXPECT_THAT(calls, ElementsAre("step", "frame", "task", "late frame"));
    calls.clear();
    // A scale of 0 stops the physics steps and the passing of game time, but frames still run.
    Clock::SetScale(0);
    engine->RunFrame(1.0f / 60);
    EXPECT_THAT(calls, ElementsAre("frame", "late frame"));
    EXPECT_EQ(Clock::DeltaTime(), 0);
    // The count is -1 before the first frame, 0 during it and 1 after the second.
    EXPECT_EQ(Clock::Frame(), 1);
}

TEST_F(EngineTest, TheWallClockGoesWithTheFrames) {
    const auto start = foundation::DateTime::Now();
    engine->RunFrames(90);
    // 90 frames of 1/60 second are 1500 milliseconds, however quickly the test itself runs. One
    // millisecond is left for rounding.
    EXPECT_NEAR(static_cast<double>(foundation::DateTime::Now().unixMilliseconds - start.unixMilliseconds), 1500, 1);
}

TEST_F(EngineTest, BehavioursHearOfFocusAndPauseOnlyWhenTheyChange) {
    AddListener();
    calls.clear();
    // The engine starts with focus, so this changes nothing and is not passed on. The same goes
    // for the second SetPaused(true).
    engine->SetFocus(true);
    engine->SetFocus(false);
    engine->SetPaused(true);
    engine->SetPaused(true);
    engine->RunFrames(3);
    engine->SetPaused(false);
    EXPECT_THAT(calls, ElementsAre("no focus", "pause", "no pause"));
    // The three frames asked for during the pause were not run: the count is still at its start,
    // and the list has no step or frame.
    EXPECT_EQ(Clock::Frame(), -1);
}

TEST_F(EngineTest, ASceneComesWhenAllPicturesAreRead) {
    const auto runUntilLoaded = [&] {
        std::vector<int> percent;
        // Progress is noted before each frame, so the final value of 1 is not in the list.
        for (; engine->LoadProgress() < 1; engine->RunFrames(1))
            percent.push_back(static_cast<int>(engine->LoadProgress() * 100));
        return percent;
    };
    engine->LoadScene(0);
    EXPECT_THAT(runUntilLoaded(), ElementsAre(0, 34, 68, 90));
    EXPECT_THAT(std::vector(calls.begin(), calls.begin() + 2), ElementsAre("before the first scene", "First created"));
    calls.clear();
    engine->LoadScene(1);
    // The pictures were read for the first scene, so the second goes from 0 straight to 90.
    EXPECT_THAT(runUntilLoaded(), ElementsAre(0, 90));
    EXPECT_THAT(calls, testing::Contains("Second created"));
    EXPECT_THAT(calls, testing::Not(testing::Contains("before the first scene")));
    // The first scene's object is gone. The list of scenes has only the indices 0 and 1, so 2 is
    // refused.
    EXPECT_EQ(Scene::Current().Objects().size(), 1u);
    EXPECT_THROW(engine->LoadScene(2), foundation::DataError);
}

TEST_F(EngineTest, ARepeatedCallAsksForItsIntervalEachRound) {
    Listener& owner = AddListener();
    std::vector<int> frames;
    float interval = 0.1f;
    const auto note = [&] { frames.push_back(static_cast<int>(Clock::Frame())); };
    foundation::Subscription repeated = CallRepeatedly(
        owner, [&] { return interval; },
        [&] {
            note();
            // The new interval is set before the throw, so the failing second call still changes
            // it to 0.
            interval = frames.size() == 1 ? 0.2f : 0;
            // The call ends its own repetition while it is running, which must be allowed.
            if (frames.size() == 4) repeated.End();
            if (frames.size() == 2) throw std::runtime_error("a call may fail");
        });
    foundation::Log::Capture log;
    engine->RunFrames(60);
    // 0.1 seconds are six frames, counted from 0, so the first call is in frame 5. Twelve frames
    // for 0.2 seconds lead to 17, and an interval of 0 gives one call per frame, 18 and 19. The
    // exception in frame 17 is logged and does not stop the rest.
    EXPECT_THAT(frames, ElementsAre(5, 17, 18, 19));
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "a call may fail"));

    frames.clear();
    interval = 0.1f;
    repeated = CallRepeatedly(owner, [&] { return interval; }, note);
    engine->RunFrames(10);
    owner.Object().Destroy();
    engine->RunFrames(10);
    // One call falls within the first ten frames. The next would be due in the twelfth, but by
    // then the owner is destroyed.
    EXPECT_EQ(frames.size(), 1u);
}

TEST_F(EngineTest, PlayingWithoutAWindowLeavesNoTrace) {
    // No folder was given in the settings, so the engine uses one of its own and removes it when
    // it ends. A given folder is kept, and its trailing slash is dropped.
    const std::filesystem::path place = engine->PersistentFolder();
    EXPECT_TRUE(std::filesystem::is_directory(place));
    EXPECT_NE(place.string().back(), '/');
    engine.reset();
    EXPECT_FALSE(std::filesystem::exists(place));
    engine.emplace(Engine::Settings{.assets = folder, .persistentFolder = folder / "saves/"});
    EXPECT_EQ(engine->PersistentFolder(), (folder / "saves").string());
}

// By default this signal ends the process, so the test passes by getting through the call.
TEST_F(EngineTest, ALogThatNobodyReadsAnyMoreDoesNotEndTheGame) { std::raise(SIGPIPE); }

TEST_F(EngineTest, ASecondOneOnThePlayersFolderEndsAndTouchesNothing) {
    const auto saves = folder / "saves";
    const Engine::Settings settings{.assets = folder, .persistentFolder = saves};
    // Replaces the fixture's engine by one that holds the saves folder.
    engine.emplace(settings);
    // Removed so that its return would show that the second engine wrote to the folder before it
    // was refused.
    std::filesystem::remove(saves / "analytics.log");
    const auto beingWritten = saves / ("save.json." + std::to_string(getpid()) + "-0.new");
    std::ofstream(beingWritten) << "half";

    EXPECT_THAT([&] { Engine{settings}; },
                testing::ThrowsMessage<std::exception>(testing::HasSubstr("already running")));
    EXPECT_FALSE(std::filesystem::exists(saves / "analytics.log"));
    EXPECT_TRUE(std::filesystem::exists(beingWritten));
    // The failed start must not have taken the place of the running engine.
    EXPECT_EQ(&Engine::Current(), &*engine);
    // emplace destroys the old engine before it makes the new one, so the lock must be free by
    // then.
    EXPECT_NO_THROW(engine.emplace(settings)) << "the lock ends with its engine";
}

}   // namespace
