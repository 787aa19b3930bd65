/*
 * Drives units frame by frame and reads marks and the log to see which chains ran. The cases write
 * graphs, load them and let entities start them through AINPCSystem, on Init or by a command.
 * Files have to be written before the first Load, which fixes the view of the folder. Marks pile
 * up, so an expected string such as "1-21-" is the whole history since the last clear.
 */
#include "framework/core/components/SharedComponents.h"
#include "game/systems/Strategies/ShowUICommandToStrategySystems.h"
#include "game/systems/Strategies/StrategyOnInitSystem.h"
#include "tests/game/strategies/RunnerTest.h"

namespace Strategies {
namespace {

TEST_F(RunnerTest, DecidesOnceAFrameWheneverAsked) {
    Write("Once", Start(R"({"a": {"type": "LastMark", "values": {"Text": "a"}}})"));
    Entity& unit = Unit("Once");
    Frame();
    Frame();
    EXPECT_EQ(marks, "a");
    const int iteration = ContextOf(unit).CurrentIteration;
    unit.Command(NeedDecisionCommand());
    unit.Command(NeedDecisionCommand());
    Frame();
    EXPECT_EQ(marks, "aa");
    // Two requests give one more mark, yet the counter moves by 3, so it doesn't count decisions.
    EXPECT_EQ(ContextOf(unit).CurrentIteration, iteration + 3);

    unit.Command(ForceStopAICommand());
    // A stopped unit doesn't act on a request; the start below brings a decision without a new
    // one.
    unit.Command(NeedDecisionCommand());
    Frame();
    EXPECT_EQ(marks, "aa");
    unit.Command(ForceStartAICommand());
    Frame();
    EXPECT_EQ(marks, "aaa");
}

TEST_F(RunnerTest, ChangesItsGraphFromWithin) {
    Write("First", Start(R"({"a": {"type": "Mark", "values": {"Text": "1", "Next": "b"}},
        "b": {"type": "ChangeStrategyDecision", "values": {"Strategy": "Second"}},
        "stop": {"type": "OnForceStopNode", "values": {"Stop": "c"}},
        "c": {"type": "Mark", "values": {"Text": "-", "Next": "d"}}, "d": "StopStrategyNode"})"));
    Write("Second",
          Start(R"({"a": {"type": "Mark", "values": {"Text": "2", "Next": "b"}}, "b": "SetDefaultStrategyNode"})"));
    Entity& unit = Unit("First", true);
    Frame();
    EXPECT_EQ(marks, "");
    unit.Command(ForceStartAICommand());
    Frame();
    Frame();
    EXPECT_EQ(marks, "1-");   // the force-stop chain of First has stopped the AI
    unit.Command(ForceStartAICommand());
    // Second is now the current graph: it marks 2 and returns to the default, First, which marks
    // 1, changes to Second again and is stopped by its own chain with "-".
    Frame();
    Frame();
    EXPECT_EQ(marks, "1-21-");
}

TEST_F(RunnerTest, LogsTheFailingNodeAndKeepsRunning) {
    Write("Absent", Start(R"({"a": {"type": "SetCurrentAttackTarget", "values": {"Target": "self", "Next": "b"}},
        "self": "GetStrategyOwner", "b": {"type": "LastMark", "values": {"Text": "b"}}})"));
    Write("Circle", Start(R"({"a": {"type": "Mark", "values": {"Text": "", "Next": "a"}}})"));
    // Both units fail in the same frame and both errors must be logged, so one failure may not
    // keep the other unit from running. In Absent, b isn't reached after the failing step.
    Unit("Absent");
    Unit("Circle");
    Frame();
    EXPECT_EQ(marks, "");
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error,
                        "strategies/Absent.json: nodes.a on Unit: Unit has no CurrentAttackTargetComponent"));
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "the chain runs in a circle"));

    // This entity has the system but no AIStrategyComponent. The commands have nothing to act on;
    // the test asks only that they and the frame pass without an exception or a crash.
    Entity& without = Entity::Get("Without");
    without.AddVoskSystem(new Systems::AINPCSystem);
    without.Init();
    without.Command(SetDefaultStrategyCommand());
    without.Command(ChangeStrategyCommand());
    without.Command(ForceStartAICommand());
    Frame();
}

TEST_F(RunnerTest, AGraphMayWaitOnAUnitWithoutAStrategy) {
    Write("Wait", Start(R"({"a": {"type": "WaitFloatGenericNode", "values": {"TimeForWait": "pause", "Next": "b"}},
        "pause": {"type": "FloatNode", "values": {"SetValue": 0.1}}, "b": {"type": "LastMark", "values": {"Text": "b"}}})"));
    Entity& unit = Entity::Get("Unit");
    unit.AddComponent<StrategyOnInitComponent>().Strategy = &Load("Wait");
    unit.AddVoskSystem(new Systems::AINPCSystem);
    unit.AddVoskSystem(new Systems::StrategyOnInitSystem);
    // Init runs the strategy as far as the wait. Three frames are 0.3 s, enough for the pause of
    // 0.1 s.
    unit.Init();
    EXPECT_EQ(marks, "");
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(marks, "b");
}

TEST_F(RunnerTest, AFailureCostsOneDecisionWhereverItHappens) {
    Write("Step", Start(R"({"a": "MarkOrFail"})"));
    Write("Wait", Start(R"({"a": {"type": "WaitFloatGenericNode", "values": {"TimeForWait": "pause", "Next": "b"}},
        "pause": {"type": "FloatNode", "values": {"SetValue": 0.1}}, "b": "MarkOrFail"})"));
    Write("Resting", R"({"update": {"type": "UpdateStateNode", "values": {"Update": "a"}}, "a": "MarkOrFail"})",
          "State");
    Write("State", Start(R"({"a": {"type": "SetStateNode", "values": {"State": "Resting", "Exit": "end"}},
        "end": "EmptyFinalNode"})"));
    // The node throws in the first step, after a wait, and in the update of a state.
    for (const char* const graph : {"Step", "Wait", "State"}) {
        SCOPED_TRACE(graph);
        isBroken = true;
        Entity& unit = Unit(graph);
        // In these 3.5 s the failure may be logged once, not once per frame. When the node works
        // again, 1.5 s must bring a mark without any command.
        for (int i = 0; i < 35; ++i) Frame();
        EXPECT_EQ(marks, "");
        ASSERT_EQ(log.entries.size(), 1u);
        EXPECT_TRUE(log.Has("a broken node"));

        isBroken = false;
        for (int i = 0; i < 15; ++i) Frame();
        // Only the first mark is compared, so the number of runs doesn't matter. On empty marks
        // substr gives an empty string, and the check fails without an exception.
        EXPECT_EQ(marks.substr(0, 1), "!");
        unit.Dispose();
        marks.clear();
        log.entries.clear();
    }
}

TEST_F(RunnerTest, AChainStopsWhenItsEntityEnds) {
    Write("Ends", Start(R"({"a": {"type": "EndEntity", "values": {"Next": "tag"}},
        "tag": {"type": "GetOrAddComponentNode", "values": {"ComponentIndex": "IsDeadTagComponent", "Next": "b"}},
        "b": {"type": "LastMark", "values": {"Text": "b"}}})"));
    const Entity& unit = Unit("Ends");
    Frame();
    // The nodes tag and b follow the step that disposes the unit, so neither may run. The unit is
    // still read after its Dispose.
    EXPECT_EQ(marks, "");
    EXPECT_FALSE(unit.ContainsMask<IsDeadTagComponent>());
    EXPECT_TRUE(log.entries.empty());
}

TEST_F(RunnerTest, ALoopOfLivenessChecksIsReported) {
    Write("Loop", Start(R"({"self": "GetStrategyOwner",
        "a": {"type": "CheckGenericEntityAlive", "values": {"InEntity": "self", "Positive": "a", "Negative": "a"}}})"));
    Unit("Loop");
    Frame();
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "nodes.a on Unit: the chain runs in a circle"));
}

TEST_F(RunnerTest, StrategiesRunOnInitAndOnShowUICommand) {
    Write("a", Start(R"({"a": {"type": "LastMark", "values": {"Text": "a"}}})"));
    Write("b", Start(R"({"a": {"type": "LastMark", "values": {"Text": "b"}}})"));
    Entity& several = Entity::Get("Several");
    several.AddComponent<MultipleStrategiesOnInitComponent>().Strategies = {&Load("a"), &Load("b")};
    several.AddVoskSystem(new Systems::StrategyOnInitSystem);
    several.Init();
    EXPECT_EQ(marks, "ab");

    Entity& window = Entity::Get("Window");
    window.AddComponent<GlobalShowUICommandToStrategyComponent>().strategy = &Load("a");
    window.AddComponent<LocalShowUICommandToStrategyComponent>().strategy = &Load("b");
    window.AddVoskSystem(new Systems::GlobalShowUICommandToStrategySystem);
    window.AddVoskSystem(new Systems::LocalShowUICommandToStrategySystem);
    window.Init();
    marks.clear();
    // A command to the world reaches the global component, one to the window the local one. The
    // second must leave the first alone, so the stored value stays 7 and doesn't become 8.
    world.Command(ShowUICommand{7});
    EXPECT_EQ(marks, "a");
    window.Command(ShowUICommand{8});
    EXPECT_EQ(marks, "ab");
    EXPECT_EQ(window.GetComponent<GlobalShowUICommandToStrategyComponent>()->Value.UIViewType, 7);
}

// A command that only a test knows.
struct RingCommand {
    int times = 0;
};

TEST_F(RunnerTest, AStrategyRunsOnAnyCommand) {
    Write("a", Start(R"({"a": {"type": "LastMark", "values": {"Text": "a"}}})"));
    Entity& bell = Entity::Get("Bell").Init();
    StrategyByCommandComponent<RingCommand> byCommand;
    // The component isn't added to bell, so its owner is set by hand. Execute keeps the command,
    // here with times = 3, besides running the strategy.
    byCommand.Owner = &bell;
    byCommand.strategy = &Load("a");
    byCommand.Execute({3});
    EXPECT_EQ(marks, "a");
    EXPECT_EQ(byCommand.Value.times, 3);
}

}   // namespace
}   // namespace Strategies
