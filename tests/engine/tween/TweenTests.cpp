/*
 * Checks tweens, sequences, TweenAnimation, Curve and Path against worked-out values. In the
 * fixture time moves only by hand: Pass sets the length of the next frame and runs both ticks, and
 * Follow does so in quarter seconds and records value after each. Make builds a linear tween that
 * writes value, and Note builds a callback that adds a word to calls, so tests can compare both
 * what was shown and in which order callbacks came.
 */
#include "engine/render/Colour.h"
#include "engine/scene/Scene.h"
#include "engine/tween/Curve.h"
#include "engine/tween/Path.h"
#include "engine/tween/TweenAnimation.h"
#include "engine/tween/Tweens.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <stdexcept>

using namespace engine;
using foundation::Clock;
using testing::ElementsAre;
using testing::FloatNear;

namespace {

class TweenTest : public testing::Test {
protected:
    // The clock is shared by all tests, so each one starts it afresh, and the destructor undoes a
    // scale that a test has set.
    TweenTest() { Clock::Restart(); }
    ~TweenTest() override { Clock::SetScale(1); }

    // The clock has to move before the ticks, which take the length of the frame from it.
    void Pass(float seconds) {
        Clock::NextFrame(seconds);
        tweens.Tick();
        tweens.TickLate();
    }
    // What the value is after each quarter of a second.
    std::vector<float> Follow(int quarters) {
        std::vector<float> values;
        for (int i = 0; i < quarters; ++i) {
            Pass(0.25f);
            values.push_back(value);
        }
        return values;
    }
    // The tween is not started yet, so a test can add to it or put it into a sequence. The ease is
    // set because the default one is not linear, and expected values are then plain proportions.
    Tween Make(float from, float to, float seconds) {
        return TweenValue(from, to, seconds, [this](float now) { value = now; }).SetEase(Ease::Linear);
    }
    std::function<void()> Note(const std::string& what) {
        return [this, what] { calls.push_back(what); };
    }

    // Declared before tweens and so destroyed after them, as a tween may be tied to an object of
    // the scene.
    Scene scene;
    Tweens tweens;
    // A value that no tween here passes through, so a missing start value is noticed.
    float value = -1;
    std::vector<std::string> calls;
};

TEST_F(TweenTest, TheStartValueShowsAtOnceAndStaysDuringTheDelay) {
    const Tween tween = Make(4, 8, 1).SetDelay(0.5f).OnComplete(Note("done")).Start();
    EXPECT_EQ(value, 4);
    // Two quarters of delay stay at 4, then 4 units in one second make one unit a quarter. The
    // sixth quarter below reaches 8 and ends the tween.
    EXPECT_THAT(Follow(5), ElementsAre(4, 4, 5, 6, 7));
    EXPECT_TRUE(tween.IsRunning());
    EXPECT_THAT(calls, ElementsAre());
    Pass(0.25f);
    EXPECT_EQ(value, 8);
    EXPECT_FALSE(tween.IsRunning());
    // Time after the end must not call "done" a second time.
    Pass(1);
    EXPECT_THAT(calls, ElementsAre("done"));
}

TEST_F(TweenTest, LoopsRestartReverseOrAccumulate) {
    // One run takes two quarters, with 1 unit in each. A count of 0 or 1 plays once, and -1 never
    // ends. On the border between two runs the start of the next one shows: Restart gives 0 at
    // half a second and not 2. Incremental begins its second run at 2 and so ends at 4.
    const struct {
        int count;
        Loop loop;
        std::vector<float> values;
        bool isRunning;
    } cases[] = {
        {0, Loop::Restart, {1, 2, 2, 2, 2}, false},     {1, Loop::BackAndForth, {1, 2, 2, 2, 2}, false},
        {2, Loop::Restart, {1, 0, 1, 2, 2}, false},     {2, Loop::BackAndForth, {1, 2, 1, 0, 0}, false},
        {2, Loop::Incremental, {1, 2, 3, 4, 4}, false}, {-1, Loop::BackAndForth, {1, 2, 1, 0, 1}, true},
    };
    for (const auto& one : cases) {
        const Tween tween = Make(0, 2, 0.5f).SetLoops(one.count, one.loop).Start();
        EXPECT_EQ(Follow(5), one.values) << one.count << " " << int(one.loop);
        EXPECT_EQ(tween.IsRunning(), one.isRunning);
        // The last case is endless and would go on writing value.
        tweens.KillAll();
    }
}

TEST_F(TweenTest, MovesVectorsAndColours) {
    glm::vec2 place;
    Colour colour;
    TweenValue(glm::vec2(0, 2), {4, 0}, 1, [&](glm::vec2 now) { place = now; }).SetEase(Ease::Linear).Start();
    // Keeps the default ease, which is three quarters of the way at half the time: red falls from
    // 1 to 0.25 and green rises to 0.75.
    TweenValue(Colour{1, 0, 0, 1}, {0, 1, 0, 0}, 1, [&](const Colour& now) { colour = now; }).Start();
    Pass(0.5f);
    EXPECT_EQ(place, glm::vec2(2, 1));
    EXPECT_EQ(colour, (Colour{0.25f, 0.75f, 0, 0.25f}));
}

TEST_F(TweenTest, AKilledTweenStaysWhereItIsAndCallsNothingBack) {
    Tween tween = Make(0, 4, 1).OnComplete(Note("done")).Start();
    Pass(0.25f);
    tween.Kill();
    EXPECT_FALSE(tween.IsRunning());
    EXPECT_THAT(Follow(5), ElementsAre(1, 1, 1, 1, 1));
    // Killing twice, or killing a handle that never had a tween, has no effect.
    tween.Kill();
    Tween().Kill();
    EXPECT_THAT(calls, ElementsAre());
}

TEST_F(TweenTest, EndsSilentlyWithTheObjectItIsTiedTo) {
    SceneObject& icon = scene.Create("icon");
    const Tween tween = Make(0, 4, 1).TieTo(icon).OnComplete(Note("done")).Start();
    // Only the part is tied to the icon, not the sequence, so the part ends with the icon while
    // the sequence goes on to its call.
    const Tween parent = Sequence().Append(Make(0, 4, 1).TieTo(icon)).Call(Note("sequence goes on")).Start();
    Pass(0.25f);
    icon.Destroy();
    EXPECT_FALSE(tween.IsRunning());
    EXPECT_THAT(Follow(4), ElementsAre(1, 1, 1, 1));
    EXPECT_THAT(calls, ElementsAre("sequence goes on"));
}

TEST_F(TweenTest, UnscaledTweensRunOnWhileTheGameStandsStill) {
    Clock::SetScale(0);
    const Tween still = Make(0, 4, 1).Start();
    EXPECT_THAT(Follow(2), ElementsAre(0, 0));
    // Both tweens write value and the first is still running; TickLate comes after Tick, so the
    // late one has the last word in each frame.
    Make(0, 4, 1).SetUnscaled().SetLate().Start();
    EXPECT_THAT(Follow(2), ElementsAre(1, 2));
}

TEST_F(TweenTest, AThrowingSetterIsLoggedWithItsObjectAndCalledAgain) {
    foundation::Log::Capture log;
    TweenValue(0.f, 1.f, 1, [](float) { throw std::runtime_error("tripped"); }).TieTo(scene.Create("clumsy")).Start();
    Pass(0.5f);
    Pass(0.5f);
    // One entry comes from the start value, which is set in Start, and one from each of the two
    // frames: a throw does not end the tween.
    ASSERT_EQ(log.entries.size(), 3u);
    EXPECT_EQ(log.entries[2].object, "clumsy");
}

TEST_F(TweenTest, ASequencePlaysItsPartsInOrderAndShowsTheirStartWhenItGetsThere) {
    float other = -1;
    // Join starts its tween together with the one appended before it, and the longer of the two
    // decides when the step ends. So the first step ends at 1 s, the wait at 1.25 s and the last
    // tween at 1.75 s.
    const Tween sequence = Sequence()
                               .Call(Note("begin"))
                               .Append(Make(0, 1, 0.25f))
                               .Join(TweenValue(0.f, 4.f, 1, [&](float now) { other = now; }).SetEase(Ease::Linear))
                               .Wait(0.25f)
                               .Append(Make(10, 12, 0.5f).OnComplete(Note("part")))
                               .Call(Note("end"))
                               .OnComplete(Note("done"))
                               .Start();
    // The first tween shows its start at once, while "begin" waits for the first tick. The start
    // value 10 of the later tween must not show before its turn at 1.25 s.
    EXPECT_EQ(value, 0);
    EXPECT_THAT(calls, ElementsAre());
    EXPECT_THAT(Follow(4), ElementsAre(1, 1, 1, 1));
    EXPECT_EQ(other, 4);
    EXPECT_THAT(calls, ElementsAre("begin"));
    EXPECT_THAT(Follow(3), ElementsAre(10, 11, 12));
    EXPECT_THAT(calls, ElementsAre("begin", "part", "end", "done"));
    EXPECT_FALSE(sequence.IsRunning());
}

TEST_F(TweenTest, ALongFrameSkipsNoCallbackOfASequence) {
    const auto make = [&](int loops, Loop loop) {
        return Sequence()
            .Call(Note("a"))
            .Wait(0.3f)
            .Append(Sequence().Call(Note("b")).Wait(0.1f).Call(Note("c")).SetLoops(2))
            .SetLoops(loops, loop);
    };
    make(2, Loop::Restart).OnComplete(Note("done")).Start();
    // One run takes 0.3 + 2 * 0.1 = 0.5 s, so this single frame spans the whole sequence many
    // times over, and each callback must still come in order.
    Pass(10);
    EXPECT_THAT(calls, ElementsAre("a", "b", "c", "b", "c", "a", "b", "c", "b", "c", "done"));

    calls.clear();
    make(2, Loop::BackAndForth).Start();
    for (int i = 0; i < 12; ++i) Pass(0.1f);
    // Five calls forward, then the same in reverse, but the "c" at the turning point comes once
    // and not twice. Twelve steps for a sequence of 1 s leave room for rounding.
    EXPECT_THAT(calls, ElementsAre("a", "b", "c", "b", "c", "b", "c", "b", "a"));
}

TEST_F(TweenTest, ASequenceLoopsLikeATween) {
    const auto make = [&] { return Sequence().Append(Make(0, 2, 0.5f)).Append(Make(2, 1, 0.25f)); };
    make().SetLoops(2).Start();
    // A run takes three quarters. The third one falls on the border and shows 0, the start of the
    // second run, while the sixth has no run after it and keeps the end value 1.
    EXPECT_THAT(Follow(6), ElementsAre(1, 2, 0, 1, 2, 1));
    make().SetLoops(2, Loop::BackAndForth).Start();
    EXPECT_THAT(Follow(6), ElementsAre(1, 2, 1, 2, 1, 0));
    Sequence().Append(Make(0, 2, 0.5f)).SetLoops(2, Loop::Incremental).Start();
    EXPECT_THAT(Follow(4), ElementsAre(1, 2, 3, 4));
}

TEST_F(TweenTest, AnEmptySequenceCompletesInTheNextStep) {
    // An endless loop of no length could never get to its end by the clock, so it completes in the
    // first tick, even though no time has passed.
    Tween sequence = Sequence().SetLoops(-1).OnComplete(Note("done")).Start();
    EXPECT_TRUE(sequence.IsRunning());
    tweens.Tick();
    EXPECT_FALSE(sequence.IsRunning());
    EXPECT_THAT(calls, ElementsAre("done"));
}

TEST_F(TweenTest, CallbacksMayKillAndStartTweens) {
    // Has a name so that its own callback can kill it. Nothing after that call may run, though the
    // frame is long enough for all of it.
    Sequence sequence;
    sequence.Wait(0.1f).Call([&] { sequence.Kill(); }).Call(Note("too late")).OnComplete(Note("too late")).Start();
    // The new tween shows its start value 5 but gets nothing of the frame in which it was started;
    // the next full second takes it to 6.
    Make(0, 1, 0.1f).OnComplete([&] { Make(5, 6, 1).Start(); }).Start();
    Pass(1);
    EXPECT_THAT(calls, ElementsAre());
    EXPECT_EQ(value, 5);
    Pass(1);
    EXPECT_EQ(value, 6);
}

TEST_F(TweenTest, AnAnimationIsMadeAgainOnlyWhenItsTweenHasEnded) {
    auto& animation = scene.Create("icon").Add<TweenAnimation>();
    const auto json = foundation::Json::parse(R"({"target": "Rotation", "to": [0, 0, 720], "duration": 1,
                                                  "curve": [[0, 0], [1, 1]]})");
    ReadFields(json, &animation, TweenAnimation::Fields(), foundation::Where("icon.json"));
    const Tween first = animation.Get().Start();
    // The curve is a straight line, so an eighth of a second turns by an eighth of 720 degrees,
    // which is 90.
    Pass(0.125f);
    EXPECT_NEAR(animation.GetTransform().EulerAngles().z, 90, 0.01);
    EXPECT_EQ(first, animation.Get());
    // Now 1.125 s have passed and the first tween is over, so Get has to make another one.
    Pass(1);
    EXPECT_FALSE(first == animation.Get());
}

TEST(Curve, RunsThroughItsKeysAndKeepsTheirValuesBeyondTheEnds) {
    const auto read = [](const char* text) {
        Curve curve;
        ReadValue(foundation::Json::parse(text), curve, foundation::Where("Flight.json"));
        return curve;
    };
    // Keys of two numbers get their slopes from their neighbours. The arc starts with a slope of 2
    // and is level at its peak, which gives 0.625 at a quarter where a straight line would give
    // 0.5.
    const Curve line = read("[[0, 1], [2, 5]]"), arc = read("[[0, 0], [0.5, 1], [1, 0]]");
    // With zeros as third and fourth numbers the curve leaves and arrives level: 3 * 0.25² - 2 *
    // 0.25³ = 0.15625.
    const Curve flat = read("[[0, 0, 0, 0], [1, 1, 0, 0]]");
    for (const auto& [curve, time, value] : {std::tuple(&line, -1.f, 1.f),
                                             {&line, 0.5f, 2.f},
                                             {&line, 9.f, 5.f},
                                             {&arc, 0.5f, 1.f},
                                             {&arc, 0.25f, 0.625f},
                                             {&arc, 0.75f, 0.625f},
                                             {&flat, 0.25f, 0.15625f},
                                             {&flat, 0.5f, 0.5f},
                                             {&flat, 2.f, 1.f}})
        EXPECT_THAT(curve->At(time), FloatNear(value, 1e-5f)) << time;
    EXPECT_EQ(Curve().At(1), 0);
    // Two keys at the same time are refused when the curve is read.
    EXPECT_THROW(read("[[0, 1], [0, 2]]"), foundation::DataError);
}

TEST(Path, PassesItsPointsAtOneSpeed) {
    const Path path({{0, 0, 0}, {3, 0, 0}, {3, 3, 0}, {0, 3, 0}});
    EXPECT_EQ(path.At(0), glm::vec3(0, 0, 0));
    EXPECT_EQ(path.At(1), glm::vec3(0, 3, 0));
    EXPECT_NEAR(path.At(0.5f).y, 1.5f, 1e-4);
    // Equal shares must cover nearly equal distances wherever they lie on the curve, so a share
    // measures length and not the number of points passed.
    const auto step = [&](float share) { return glm::distance(path.At(share), path.At(share + 0.01f)); };
    EXPECT_NEAR(step(0.1f), step(0.48f), 0.01);
    EXPECT_EQ(Path({{1, 2, 3}}).At(0.7f), glm::vec3(1, 2, 3));

    // The parts are 3 and 1 long, 4 in all, so a share of 0.25 is 1 unit along and 0.75 is just at
    // the corner. Counting by points would put 0.25 at 1.5.
    const Path straight({{0, 0, 0}, {3, 0, 0}, {3, 1, 0}}, PathType::Linear);
    EXPECT_LT(glm::distance(straight.At(0.25f), glm::vec3(1, 0, 0)), 1e-5f);
    EXPECT_LT(glm::distance(straight.At(0.75f), glm::vec3(3, 0, 0)), 1e-5f);
}

}   // namespace
