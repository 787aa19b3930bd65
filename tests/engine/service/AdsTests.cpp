/*
 * Drives the ad service frame by frame and compares the callbacks it makes, and their order, with
 * what is expected. The base fixture subscribes recorders that turn callbacks into words; running
 * a frame moves the clock, ticks the waits and hands over the words gathered since the last time.
 * In the tests on that fixture the settings decide how an ad ends. The panel tests add input,
 * canvases and a scene, and there taps on the screen decide it.
 */
#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "engine/service/AdPanel.h"
#include "engine/ui/Canvases.h"
#include "engine/ui/Text.h"
#include "foundation/Clock.h"
#include "foundation/Log.h"
#include "foundation/Task.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace engine;
using foundation::Clock;
using testing::ElementsAre;
using testing::IsEmpty;
using Outcome = AdSettings::Outcome;

namespace {

class AdsTest : public testing::Test {
protected:
    // The clock is shared by the whole process, so it restarts before the ads begin to use it. The
    // listeners are in place before Start, and the frame run at the end throws its words away, so
    // that a test's first list holds nothing from the start-up.
    explicit AdsTest(std::unique_ptr<AdScreen> screen = nullptr) : ads({}, std::move(screen)) {
        Clock::Restart(0);
        for (const AdFormat format : {AdFormat::Rewarded, AdFormat::Interstitial, AdFormat::Banner}) {
            AdCallbacks& on = ads.Of(format);
            // The inner lambda takes arguments of whatever number and type, so one recorder fits
            // callbacks with different signatures. The format is not noted: words of a rewarded ad
            // and of a banner look alike.
            const auto note = [this](const char* what) { return [this, what](auto&&...) { Note(what); }; };
            listeners.push_back(on.loaded.Subscribe(note("loaded")));
            listeners.push_back(on.loadFailed.Subscribe(note("load failed")));
            listeners.push_back(on.displayed.Subscribe(note("displayed")));
            listeners.push_back(on.revenuePaid.Subscribe(note("revenue")));
            listeners.push_back(on.rewardReceived.Subscribe(note("reward")));
            listeners.push_back(on.hidden.Subscribe(note("hidden")));
            listeners.push_back(on.displayFailed.Subscribe(
                [this](auto&, const AdError& error, auto&) { Note("display failed " + std::to_string(error.code)); }));
        }
        ads.Start("key");
        RunFrame();
    }

    void Note(std::string what) { calls.push_back(std::move(what)); }
    std::vector<std::string> RunFrame() {
        // The clock moves first, so that the waits are ticked with the new frame's time.
        // Exchanging the list for an empty one means that a word is returned once.
        Clock::NextFrame(0.1f);
        waits.Tick();
        return std::exchange(calls, {});
    }
    // Joins the words of several frames into one flat list, in which the frame borders are lost.
    // Use RunFrame where the exact frame matters.
    std::vector<std::string> RunFrames(int count) {
        std::vector<std::string> all;
        while (count-- > 0)
            for (auto& call : RunFrame()) all.push_back(std::move(call));
        return all;
    }

    // Members are destroyed from the bottom up: the listeners go first, while the list they write
    // to and the ads they listen to still exist, and the waits outlive them all.
    foundation::Waits waits;
    Ads ads;
    std::vector<std::string> calls;
    std::vector<foundation::Subscription> listeners;
};

TEST_F(AdsTest, CallbacksAreDeferredAndTheRewardPrecedesHidden) {
    ads.Load(AdFormat::Rewarded, "unit");
    EXPECT_FALSE(ads.IsReady("unit"));
    EXPECT_THAT(calls, IsEmpty());
    EXPECT_THAT(RunFrame(), ElementsAre("loaded"));
    ASSERT_TRUE(ads.IsReady("unit"));
    ads.Show(AdFormat::Rewarded, "unit");
    EXPECT_THAT(calls, IsEmpty());
    EXPECT_THAT(RunFrame(), ElementsAre("displayed"));
    EXPECT_FALSE(ads.IsReady("unit"));
    EXPECT_THAT(RunFrame(), ElementsAre("revenue"));
    // The scale stays 1 while the time step is 0, so the ad stops the game without touching the
    // scale that the game sets itself.
    EXPECT_EQ(Clock::DeltaTime(), 0) << "game time stands still";
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_THAT(RunFrame(), ElementsAre("reward", "hidden"));
    RunFrame();
    EXPECT_GT(Clock::DeltaTime(), 0);
}

TEST_F(AdsTest, TheSettingsChooseTheOutcome) {
    // Load and Show follow each other without a frame between, so Show comes before the load is
    // reported. A finished interstitial ends like a closed one, without a reward, and a failed
    // load makes Show fail too, with -2.
    const std::tuple<AdFormat, Outcome, std::vector<std::string>> cases[] = {
        {AdFormat::Rewarded, Outcome::Closed, {"loaded", "displayed", "revenue", "hidden"}},
        {AdFormat::Interstitial, Outcome::Finished, {"loaded", "displayed", "revenue", "hidden"}},
        {AdFormat::Interstitial, Outcome::NoneLoaded, {"load failed", "display failed -2"}},
        {AdFormat::Rewarded, Outcome::DisplayError, {"loaded", "display failed -5602"}},
    };
    ads.settings.displayError = AdError::ActivitiesNotKept;
    for (const auto& [format, outcome, expected] : cases) {
        ads.settings.outcome = outcome;
        ads.Load(format, "unit");
        ads.Show(format, "unit");
        EXPECT_EQ(RunFrames(5), expected);
    }
}

TEST_F(AdsTest, OnlyOneAdShowsAtATime) {
    ads.Load(AdFormat::Rewarded, "unit");
    ads.Load(AdFormat::Rewarded, "unit");
    ads.Show(AdFormat::Rewarded, "unit");
    ads.Show(AdFormat::Rewarded, "unit");
    // Two loads of one unit count as two ads. The first Show takes one; the second fails with -23
    // because an ad is already up, and must not use up the other.
    EXPECT_THAT(RunFrame(), ElementsAre("loaded", "loaded", "displayed", "display failed -23"));
    RunFrames(3);
    EXPECT_TRUE(ads.IsReady("unit")) << "the second one is still there";
}

TEST_F(AdsTest, WithoutAKeyNothingStarts) {
    // A second instance is needed, since the fixture's own ads have already started. The refused
    // start must not block the later one.
    Ads other;
    const auto listener = other.started.Subscribe([this] { Note("started"); });
    other.Start("");
    EXPECT_THAT(RunFrames(3), IsEmpty());
    other.Start("key");
    EXPECT_THAT(RunFrames(3), ElementsAre("started"));
}

class AdPanelTest : public AdsTest {
protected:
    // The base is built first, so the ads start and run a frame before the input, canvases and
    // scene below exist; these are also destroyed before the ads and their panel.
    AdPanelTest() : AdsTest(std::make_unique<AdPanel>()) {}

    void Tap(glm::vec2 point) {
        input.Down(Input::mouse, point);
        input.Up(Input::mouse, point);
        input.Deliver();
        scene.EndFrame();
    }

    Input input;
    Canvases canvases{{540, 960}};
    Scene scene;
};

TEST_F(AdPanelTest, ThePlayerFinishesOrCloses) {
    // With no seconds to wait, the finish button at height 480 works at once; 370 hits the close
    // button and 200 neither.
    ads.settings.rewardedSeconds = 0;
    for (const auto& [point, ending] : {std::pair(glm::vec2(270, 480), std::vector<std::string>{"reward", "hidden"}),
                                        std::pair(glm::vec2(270, 370), std::vector<std::string>{"hidden"})}) {
        ads.Load(AdFormat::Rewarded, "unit");
        ads.Show(AdFormat::Rewarded, "unit");
        EXPECT_THAT(RunFrames(5), ElementsAre("loaded", "displayed", "revenue"));
        Tap({270, 200});
        EXPECT_THAT(RunFrame(), IsEmpty()) << "beside the buttons";
        Tap(point);
        EXPECT_GT(scene.ObjectCount(), 0u) << "the panel stays until the game has its answer";
        EXPECT_EQ(RunFrame(), ending);
        scene.EndFrame();
        EXPECT_EQ(scene.ObjectCount(), 0u);
    }
}

TEST_F(AdPanelTest, ARewardedAdCanBeFinishedOnlyAfterItsSecondsAndAnInterstitialOnlyBeClosed) {
    constexpr glm::vec2 finish(270, 480), close(270, 370);
    const auto open = [&](AdFormat format) {
        ads.Load(format, "unit");
        ads.Show(format, "unit");
        RunFrames(2);
    };
    Clock::SetScale(0);   // a paused game
    open(AdFormat::Rewarded);
    // Two frames in, 15 is shown; ten frames of 0.1 seconds later it is 14, though the game's
    // scale is 0. With the 130 frames below, 2 + 10 + 10 + 130 = 152 frames make 15.2 seconds,
    // just past the wait.
    for (const char* const seconds : {"15", "14"}) {
        EXPECT_EQ(scene.Objects().front()->FindChild("Frame/Reward/Countdown")->Get<engine::Text>()->GetText(),
                  seconds);
        Tap(finish);
        EXPECT_THAT(RunFrames(10), IsEmpty());
    }
    RunFrames(130);
    Tap(finish);
    EXPECT_THAT(RunFrames(2), ElementsAre("reward", "hidden"));

    open(AdFormat::Rewarded);
    Tap(close);
    EXPECT_THAT(RunFrames(2), ElementsAre("hidden"));
    open(AdFormat::Interstitial);
    Tap(finish);
    EXPECT_THAT(RunFrames(2), IsEmpty());
    Tap(close);
    EXPECT_THAT(RunFrames(2), ElementsAre("hidden"));
}

TEST_F(AdPanelTest, ABannerComesOnceItHasLoadedUnlessItWasHiddenMeanwhile) {
    // The visible case runs first, so the hidden one must also leave nothing of the earlier banner
    // in the scene.
    for (const bool isHidden : {false, true}) {
        ads.CreateBanner("banner", BannerPosition::TopCentre);
        ads.ShowBanner();
        // Hiding comes before the frame that reports the load, which must not bring the banner
        // back.
        if (isHidden) ads.HideBanner();
        RunFrame();
        scene.EndFrame();
        EXPECT_EQ(scene.ObjectCount() > 0, !isHidden);
    }
}

}   // namespace
