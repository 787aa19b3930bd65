/*
 * Runs strategies frame by frame and follows control by the letters that their nodes append to
 * `marks`. A unit starts on a graph by its name; SetStateNode then enters a state, whose update
 * chain runs in the frames that follow until ExitStateNode hands control to the Exit chain of
 * whoever entered it. The tests check this nesting, what happens when the AI or the entity ends on
 * the way, and a state with nothing to update. The last one does the same for sub-graphs that
 * answer yes or no to their caller.
 */
#include "tests/game/strategies/RunnerTest.h"

namespace Strategies {
namespace {

class StateTest : public RunnerTest {
protected:
    StateTest() {
        // Outer marks "o" every frame until its wait timer runs out, then enters Inner, which leaves after one update.
        Write("Enter", Start(R"({"a": {"type": "SetStateNode", "values": {"State": "Outer", "Exit": "out"}},
            "out": {"type": "LastMark", "values": {"Text": "!"}}})"));
        // When Inner exits, "back" marks "<" and leaves Outer too, so control returns through both
        // levels to "out" in Enter.
        Write("Outer", R"({"start": {"type": "StartDecision", "values": {"startDecision": "end"}}, "end": "ChainEnd",
            "update": {"type": "UpdateStateNode", "values": {"Update": "o"}},
            "o": {"type": "Mark", "values": {"Text": "o", "Next": "wait"}},
            "wait": {"type": "IsWaitStateComplete", "values": {"Positive": "enter", "Negative": "end"}},
            "enter": {"type": "SetStateNode", "values": {"State": "Inner", "EarlyUpdateNodes": "early", "Exit": "back"}},
            "early": {"type": "LastMark", "values": {"Text": "e"}},
            "back": {"type": "Mark", "values": {"Text": "<", "Next": "leave"}}, "leave": "ExitStateNode"})",
              "State");
        // Has no start chain and leaves in its first update, so each visit gives a single "i".
        Write("Inner", R"({"update": {"type": "UpdateStateNode", "values": {"Update": "i"}},
            "i": {"type": "Mark", "values": {"Text": "i", "Next": "leave"}}, "leave": "ExitStateNode"})",
              "State");
        // Can be entered but has no update node, which is an error that the runner has to report.
        Write("Silent", R"({"start": "StartDecision"})", "State");
        Write("EnterSilent", Start(R"({"a": {"type": "SetStateNode", "values": {"State": "Silent", "Exit": "out"}},
            "out": "EmptyFinalNode"})"));
    }
};

TEST_F(StateTest, RunEachFrameAndReturnToTheOneBefore) {
    Entity& unit = Unit("Enter");
    unit.AddComponent<WaitStateComponent>().CurrentWaitTimer = 0.15f;
    Frame();
    EXPECT_EQ(ContextOf(unit).CurrentState->Name(), "Outer");
    for (int i = 0; i < 6; ++i) Frame();
    // Three updates of Outer until the timer ends, then Inner's early node and its update, then
    // the exit of Inner and the exit of Outer.
    EXPECT_EQ(marks, "oooei<!");
    EXPECT_EQ(ContextOf(unit).StrategyState, StrategyState::Stop);
    // Each exit has to take its own entry off, so nothing is left for a later run.
    EXPECT_TRUE(ContextOf(unit).ExitStateNodes.empty());

    unit.Command(NeedDecisionCommand());   // a second run must not restore a state of the first
    for (int i = 0; i < 6; ++i) Frame();
    // The timer is already used up, so Outer marks a single "o" before it enters Inner this time.
    EXPECT_EQ(marks, "oooei<!oei<!");
    EXPECT_EQ(ContextOf(unit).StrategyState, StrategyState::Stop);
}

TEST_F(StateTest, EndWhenTheAIStops) {
    Entity& unit = Unit("Enter");
    // Far longer than the test runs, so Outer would go on marking if the stop did not end it.
    unit.AddComponent<WaitStateComponent>().CurrentWaitTimer = 9;
    for (int i = 0; i < 3; ++i) Frame();
    unit.Command(ForceStopAICommand());
    marks.clear();
    Frame();
    EXPECT_EQ(marks, "");
}

TEST_F(StateTest, AreNotEnteredIfTheStartChainStopsTheAIOrEndsTheEntity) {
    // Marks as soon as it is entered, so empty marks prove that neither unit got that far.
    Write("Marking",
          Start(R"({"a": {"type": "LastMark", "values": {"Text": "entered"}}, "update": "UpdateStateNode"})"), "State");
    // OnStartStateNodes runs before the state is entered. Here it stops the AI, and in the next
    // graph it ends the entity, so SetStateNode must check both after that chain returns.
    Write("Stops", Start(R"({"first": "StopStrategyNode", "out": "EmptyFinalNode",
        "a": {"type": "SetStateNode", "values": {"State": "Marking", "OnStartStateNodes": "first", "Exit": "out"}}})"));
    Write("Ends", Start(R"({"first": {"type": "EndEntity", "values": {"Next": "out"}}, "out": "EmptyFinalNode",
        "a": {"type": "SetStateNode", "values": {"State": "Marking", "OnStartStateNodes": "first", "Exit": "out"}}})"));
    const Entity &stopped = Unit("Stops"), &ended = Unit("Ends");
    Frame();
    EXPECT_EQ(marks, "");
    EXPECT_EQ(ContextOf(stopped).StrategyState, StrategyState::Stop);
    // Entering the state after all must not put a context back on the ended entity.
    EXPECT_FALSE(ended.ContainsMask<StateContextComponent>());
    EXPECT_TRUE(log.entries.empty());
}

TEST_F(StateTest, WithoutAnUpdateAreReportedOnce) {
    Unit("EnterSilent");
    for (int i = 0; i < 3; ++i) Frame();
    // Three frames but one entry: the error is not repeated in each frame.
    EXPECT_EQ(log.entries.size(), 1u);
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "Silent has no UpdateStateNode"));
}

TEST_F(RunnerTest, SubGraphsReturnToTheirCallers) {
    Write(
        "Asks",
        Start(
            R"({"a": {"type": "DilemmaStrategyNode", "values": {"Strategy": "Middle", "Positive": "yes", "Negative": "no"}},
        "yes": {"type": "LastMark", "values": {"Text": "+"}}, "no": {"type": "LastMark", "values": {"Text": "-"}}})"));
    Write(
        "Middle",
        Start(
            R"({"a": {"type": "DilemmaStrategyNode", "values": {"Strategy": "Last", "Positive": "yes", "Negative": "no"}},
        "yes": "PositiveExitNode", "no": {"type": "Mark", "values": {"Text": "m", "Next": "yes"}}})"),
        "DilemmaStrategy");
    // Answers no, so Middle marks "m" and goes on to its positive exit, and Asks then marks "+". A
    // sub-graph's answer reaches its direct caller alone; otherwise Asks would mark "-".
    Write("Last", Start(R"({"a": "NegativeExitNode"})"), "DilemmaStrategy");
    Unit("Asks");
    Frame();
    EXPECT_EQ(marks, "m+");

    Load<DilemmaStrategy>("Middle");
    // Here Last is a unit's own strategy. No caller waits for its answer, so the exit node has
    // nowhere to return to and reports that.
    Unit("Last");
    Frame();
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "we dont have exit"));
}

}   // namespace
}   // namespace Strategies
