/*
 * Plays named scenarios on a puppet of three limbs and reads the progress from how far the limbs
 * have moved. A scenario is built from tweens, pauses and steps that lead to other scenarios, and
 * it can be played with a callback, awaited, or taken as a tween into another sequence. A limb
 * moves evenly from 0 to 1 in a second and After runs frames of 0.1 seconds, so its numbers in
 * tenths match the frames a limb has been moving.
 */
#include "Scripts/Components/Presentation/Views/Motion/TweenSequencer.h"

#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace Components;
using testing::ElementsAre;

namespace {

class TweenSequencerTest : public GameTest {
protected:
    TweenSequencerTest() {
        Write("identifiers", R"({"ActionIdentifier": ["Wave", "Bow", "Greet", "Turn"]})");
        Write("prefabs/Limb", R"({"behaviours": [{"type": "TweenAnimation", "values": {
            "target": "Position", "to": [1, 0, 0], "duration": 1, "ease": "Linear"}}]})");
        // Wave has two entries, which play in turn: Left and a pause of 1 second, then a step to
        // Bow. Bow moves Head and Right together and steps to Greet, which has no entry. Turn
        // steps to itself.
        Write("prefabs/Puppet", R"({"behaviours": [{"type": "TweenSequencer", "values": {"SequenceScenario": [
                {"ActionIdentifier": "Wave", "Animations": [
                    {"Animations": [{"Animation": "Left"}, {"SequenceType": "Interval", "Interval": 1}]}]},
                {"ActionIdentifier": "Wave", "Animations": [
                    {"ScenarioType": "Step", "AnimationScenario": "Bow"}]},
                {"ActionIdentifier": "Bow", "Animations": [
                    {"Animations": [{"Animation": "Head"}, {"SequenceType": "Join", "Animation": "Right"}]},
                    {"ScenarioType": "Step", "AnimationScenario": "Greet"}]},
                {"ActionIdentifier": "Turn", "Animations": [{"ScenarioType": "Step", "AnimationScenario": "Turn"}]}]}}],
            "children": [{"name": "Left", "prefab": "Limb"}, {"name": "Right", "prefab": "Limb"},
                {"name": "Head", "prefab": "Limb"}]})");
        Begin();
        puppet = &Make("Puppet");
    }
    // How far each part is, in tenths.
    std::vector<int> After(int frames) {
        RunFrames(frames, 0.1f);
        std::vector<int> places;
        for (const char* const part : {"Left", "Head", "Right"})
            places.push_back(
                static_cast<int>(std::lround(puppet->FindChild(part)->GetTransform().LocalPosition().x * 10)));
        return places;
    }

    engine::SceneObject* puppet = nullptr;
};

TEST_F(TweenSequencerTest, ScenariosOfOneNamePlayOneAfterTheOther) {
    bool isDone = false;
    puppet->Get<TweenSequencer>()->Play(foundation::HashOfName("Wave"), [&] { isDone = true; });
    EXPECT_THAT(After(5), ElementsAre(5, 0, 0));
    // 1.5 seconds have passed. Left arrived after the first, and the pause holds the others back
    // until 2.
    EXPECT_THAT(After(10), ElementsAre(10, 0, 0));
    EXPECT_THAT(After(10), ElementsAre(10, 5, 5));
    EXPECT_FALSE(isDone);
    // Head and Right arrive at 3 seconds. The sixth frame goes past that point, so the end does
    // not hang on the rounding of many small steps.
    EXPECT_THAT(After(6), ElementsAre(10, 10, 10));
    EXPECT_TRUE(isDone);
}

TEST_F(TweenSequencerTest, AStoppedScenarioSkipsItsCallback) {
    auto& sequencer = *puppet->Get<TweenSequencer>();
    int calls = 0;
    sequencer.Play(foundation::HashOfName("Wave"), [&] { ++calls; });
    After(5);
    sequencer.Stop();
    // Left stays where the stop caught it, at half its way, and neither the rest of the scenario
    // nor its callback follows.
    EXPECT_THAT(After(30), ElementsAre(5, 0, 0));
    EXPECT_EQ(calls, 0);
    // The step that would lead back into Turn is left out with an error in the log. The scenario
    // is then empty, but it still ends and calls back.
    sequencer.Play(foundation::HashOfName("Turn"), [&] { ++calls; });   // a part of itself
    After(1);
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "part of itself"));
}

TEST_F(TweenSequencerTest, ACallerTakesAScenarioIntoASequenceOfItsOwn) {
    const auto& sequencer = *puppet->Get<TweenSequencer>();
    // A name without a scenario takes no time in the sequence, so Bow starts at once and is
    // halfway after 5 frames. Wave follows when Bow has ended, which puts Left at 5 after 15.
    engine::Sequence()
        .Append(sequencer.GetScenarioTween(foundation::HashOfName("Greet")))   // there is none
        .Append(sequencer.GetScenarioTween(foundation::HashOfName("Bow")))
        .Append(sequencer.GetScenarioTween(foundation::HashOfName("Wave")))
        .Start();
    EXPECT_THAT(After(5), ElementsAre(0, 5, 5));
    EXPECT_THAT(After(10), ElementsAre(5, 10, 10));
}

TEST_F(TweenSequencerTest, ACancelledWaitFailsAtOnceOrWhenTheScenarioHasEnded) {
    auto& sequencer = *puppet->Get<TweenSequencer>();
    std::stop_source stop;
    std::vector<std::string> ends;
    // Captures nothing and takes what it needs as parameters. Those are copied into the
    // coroutine's frame, whereas captures would stay in the lambda object.
    const auto await = [](foundation::Task<> play, std::vector<std::string>* ends) -> foundation::Task<> {
        try {
            co_await play;
            ends->push_back("played");
        } catch (const std::system_error& error) {
            ends->push_back(error.code() == std::errc::operation_canceled ? "cancelled" : error.what());
        }
    };
    const auto play = [&](const char* scenario) {
        await(sequencer.PlayAsync(foundation::HashOfName(scenario), stop.get_token()), &ends).Forget();
    };

    // There is no such scenario, so the wait simply succeeds.
    play("Greet");
    After(2);
    play("Bow");
    // Bow is already playing and plays to its end; its wait reports the cancellation only then.
    // Wave meets a token that is already stopped, so it fails at once and never moves Left.
    stop.request_stop();
    play("Wave");
    EXPECT_THAT(After(5), ElementsAre(0, 5, 5));
    EXPECT_THAT(ends, ElementsAre("played", "cancelled"));
    // 1.2 seconds after its start Bow is over, which adds the second "cancelled". The first was
    // Wave's.
    EXPECT_THAT(After(7), ElementsAre(0, 10, 10));
    EXPECT_THAT(ends, ElementsAre("played", "cancelled", "cancelled"));
}

}   // namespace
