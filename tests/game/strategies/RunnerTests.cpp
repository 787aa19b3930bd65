#include "Scripts/Commands/Strategies.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/components/StrategyComponents.h"
#include "game/systems/Strategies/AINPCSystem.h"
#include "game/systems/Strategies/ShowUICommandToStrategySystems.h"
#include "game/systems/Strategies/StrategyOnInitSystem.h"
#include "tests/game/strategies/GraphTest.h"

namespace Strategies {
namespace {

class RunnerTest : public GraphTest {
protected:
    // Marks and ends; `start` leads to the node "a".
    static std::string Start(std::string_view others) {
        return R"("start": {"type": "StartDecision", "values": {"startDecision": "a"}}, )" + std::string(others);
    }

    Entity& Unit(std::string_view graph, bool manualStart = false) {
        Entity& unit = Entity::Get("Unit");
        auto& strategy = unit.AddComponent<AIStrategyComponent>();
        strategy.baseStrategy = &Load(graph);
        strategy.manualStart = manualStart;
        unit.AddVoskSystem(new Systems::AINPCSystem);
        return unit.Init();
    }
    static StateContextComponent& ContextOf(const Entity& unit) { return *unit.GetComponent<StateContextComponent>(); }
};

TEST_F(RunnerTest, DecidesOnceAFrameWheneverAsked) {
    Write("Once", Start(R"("a": {"type": "LastMark", "values": {"Text": "a"}})"));
    Entity& unit = Unit("Once");
    Frame();
    Frame();
    EXPECT_EQ(marks, "a");
    const int iteration = ContextOf(unit).CurrentIteration;
    unit.Command(NeedDecisionCommand());
    unit.Command(NeedDecisionCommand());
    Frame();
    EXPECT_EQ(marks, "aa");
    EXPECT_EQ(ContextOf(unit).CurrentIteration, iteration + 3);

    unit.Command(ForceStopAICommand());
    unit.Command(NeedDecisionCommand());
    Frame();
    EXPECT_EQ(marks, "aa");
    unit.Command(ForceStartAICommand());
    Frame();
    EXPECT_EQ(marks, "aaa");
}

TEST_F(RunnerTest, ChangesItsGraphFromWithin) {
    Write("First", Start(R"("a": {"type": "Mark", "values": {"Text": "1", "Next": "b"}},
        "b": {"type": "ChangeStrategyDecision", "values": {"Strategy": "Second"}},
        "stop": {"type": "OnForceStopNode", "values": {"Stop": "c"}},
        "c": {"type": "Mark", "values": {"Text": "-", "Next": "d"}}, "d": "StopStrategyNode")"));
    Write("Second",
          Start(R"("a": {"type": "Mark", "values": {"Text": "2", "Next": "b"}}, "b": "SetDefaultStrategyNode")"));
    Entity& unit = Unit("First", true);
    Frame();
    EXPECT_EQ(marks, "");
    unit.Command(ForceStartAICommand());
    Frame();
    Frame();
    EXPECT_EQ(marks, "1-");   // giving the first one up has stopped the AI
    unit.Command(ForceStartAICommand());
    Frame();
    Frame();
    EXPECT_EQ(marks, "1-21-");
}

TEST_F(RunnerTest, SaysWhichNodeFailsAndGoesOn) {
    Write("Absent", Start(R"("a": {"type": "SetCurrentAttackTarget", "values": {"Target": "self", "Next": "b"}},
        "self": "GetStrategyOwner", "b": {"type": "LastMark", "values": {"Text": "b"}})"));
    Write("Circle", Start(R"("a": {"type": "Mark", "values": {"Text": "", "Next": "a"}})"));
    Unit("Absent");
    Unit("Circle");
    Frame();
    EXPECT_EQ(marks, "");
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error,
                        "strategies/Absent.json: nodes.a on Unit: Unit has no CurrentAttackTargetComponent"));
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "the chain runs in a circle"));

    Entity& without = Entity::Get("Without");
    without.AddVoskSystem(new Systems::AINPCSystem);
    without.Init();
    without.Command(SetDefaultStrategyCommand());
    without.Command(ChangeStrategyCommand());
    without.Command(ForceStartAICommand());
    Frame();
}

TEST_F(RunnerTest, OthersRunGraphsAtTheirOccasions) {
    for (const char* const name : {"a", "b"})
        Write(name, Start(R"("a": {"type": "LastMark", "values": {"Text": ")" + std::string(name) + "\"}}"));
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
    world.Command(ShowUICommand{7});
    EXPECT_EQ(marks, "a");
    window.Command(ShowUICommand{8});
    EXPECT_EQ(marks, "ab");
    EXPECT_EQ(window.GetComponent<GlobalShowUICommandToStrategyComponent>()->Value.UIViewType, 7);
}

// ---- waits ------------------------------------------------------------------------------------------

class WaitTest : public RunnerTest {
protected:
    WaitTest() {
        Write("Plain", Start(R"("a": {"type": "WaitNode", "values": {"WaitTime": 0.5, "MaxWaitTime": 0.5, "Next": "b"}},
            "b": {"type": "LastMark", "values": {"Text": "b"}})"));
        Write("Careful", Start(R"("a": {"type": "WaitFloatGenericNode", "values": {"TimeForWait": "half", "Next": "b"}},
            "half": {"type": "FloatNode", "values": {"SetValue": 0.5}}, "b": {"type": "LastMark", "values": {"Text": "c"}})"));
        Write("AtOnce", Start(R"("a": {"type": "WaitNode", "values": {"WaitTime": 0, "MaxWaitTime": 0, "Next": "b"}},
            "b": {"type": "LastMark", "values": {"Text": "0"}})"));
    }
    void Wait() {
        for (int i = 0; i < 8; ++i) Frame();
    }
};

TEST_F(WaitTest, GoOnAfterTheirTime) {
    Load("AtOnce").Execute(Entity::Get("Anyone").Init());
    EXPECT_EQ(marks, "0");
    const Entity& plain = Unit("Plain");
    Unit("Careful");
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_EQ(marks, "0");
    EXPECT_EQ(ContextOf(plain).StrategyState, StrategyState::Pause);
    Wait();
    EXPECT_EQ(marks, "0bc");
    EXPECT_EQ(ContextOf(plain).StrategyState, StrategyState::Stop);   // as it was
}

TEST_F(WaitTest, OnlyThePlainOneOutlivesAStop) {
    Entity &plain = Unit("Plain"), &careful = Unit("Careful");
    Frame();
    plain.Command(ForceStopAICommand());
    careful.Command(ForceStopAICommand());
    Wait();
    EXPECT_EQ(marks, "b");
    EXPECT_EQ(ContextOf(plain).StrategyState, StrategyState::Stop);
}

TEST_F(WaitTest, EndWithTheirEntity) {
    Entity &plain = Unit("Plain"), &careful = Unit("Careful");
    Frame();
    plain.Dispose();
    careful.Dispose();
    Frame();
    Frame();
    Unit("Careful");   // may have the place of one of them
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_EQ(marks, "");
    Wait();
    EXPECT_EQ(marks, "c");
}

// ---- states -----------------------------------------------------------------------------------------

class StateTest : public RunnerTest {
protected:
    StateTest() {
        // Outer: o each frame, until an int counter... the third frame enters Inner, which leaves after one update.
        Write("Enter", Start(R"("a": {"type": "SetStateNode", "values": {"State": "Outer", "Exit": "out"}},
            "out": {"type": "LastMark", "values": {"Text": "!"}})"));
        Write("Outer", R"("start": {"type": "StartDecision", "values": {"startDecision": "end"}}, "end": "ChainEnd",
            "update": {"type": "UpdateStateNode", "values": {"Update": "o"}},
            "o": {"type": "Mark", "values": {"Text": "o", "Next": "wait"}},
            "wait": {"type": "IsWaitStateComplete", "values": {"Positive": "enter", "Negative": "end"}},
            "enter": {"type": "SetStateNode", "values": {"State": "Inner", "EarlyUpdateNodes": "early", "Exit": "back"}},
            "early": {"type": "LastMark", "values": {"Text": "e"}},
            "back": {"type": "Mark", "values": {"Text": "<", "Next": "leave"}}, "leave": "ExitStateNode")",
              "State");
        Write("Inner", R"("update": {"type": "UpdateStateNode", "values": {"Update": "i"}},
            "i": {"type": "Mark", "values": {"Text": "i", "Next": "leave"}}, "leave": "ExitStateNode")",
              "State");
        Write("Silent", R"("start": "StartDecision")", "State");
        Write("EnterSilent", Start(R"("a": {"type": "SetStateNode", "values": {"State": "Silent", "Exit": "out"}},
            "out": "EmptyFinalNode")"));
    }
};

TEST_F(StateTest, RunEachFrameAndReturnToTheOneBefore) {
    Entity& unit = Unit("Enter");
    unit.AddComponent<WaitStateComponent>().CurrentWaitTimer = 0.15f;
    Frame();
    EXPECT_EQ(ContextOf(unit).CurrentState->Name(), "Outer");
    for (int i = 0; i < 6; ++i) Frame();
    EXPECT_EQ(marks, "oooei<!");
    EXPECT_EQ(ContextOf(unit).StrategyState, StrategyState::Stop);
    EXPECT_TRUE(ContextOf(unit).ExitStateNodes.empty());

    unit.Command(NeedDecisionCommand());   // once more, from the same graph: nothing of the first time comes back
    for (int i = 0; i < 6; ++i) Frame();
    EXPECT_EQ(marks, "oooei<!oei<!");
    EXPECT_EQ(ContextOf(unit).StrategyState, StrategyState::Stop);
}

TEST_F(StateTest, EndWithAStopOfTheAI) {
    Entity& unit = Unit("Enter");
    unit.AddComponent<WaitStateComponent>().CurrentWaitTimer = 9;
    for (int i = 0; i < 3; ++i) Frame();
    unit.Command(ForceStopAICommand());
    marks.clear();
    Frame();
    EXPECT_EQ(marks, "");
}

TEST_F(StateTest, WithoutAnUpdateAreReportedOnce) {
    Unit("EnterSilent");
    for (int i = 0; i < 3; ++i) Frame();
    EXPECT_EQ(log.entries.size(), 1u);
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "Silent has no UpdateStateNode"));
}

TEST_F(RunnerTest, SubGraphsReturnToTheirCallers) {
    const auto call = [](std::string_view graph, std::string_view positive, std::string_view negative) {
        return R"("a": {"type": "DilemmaStrategyNode", "values": {"Strategy": ")" + std::string(graph) +
               R"(", "Positive": ")" + std::string(positive) + R"(", "Negative": ")" + std::string(negative) + "\"}}, ";
    };
    Write("Asks", Start(call("Middle", "yes", "no") + R"("yes": {"type": "LastMark", "values": {"Text": "+"}},
        "no": {"type": "LastMark", "values": {"Text": "-"}})"));
    Write("Middle", Start(call("Last", "yes", "no") + R"("yes": "PositiveExitNode",
        "no": {"type": "Mark", "values": {"Text": "m", "Next": "yes"}})"),
          "DilemmaStrategy");
    Write("Last", Start(R"("a": "NegativeExitNode")"), "DilemmaStrategy");
    Unit("Asks");
    Frame();
    EXPECT_EQ(marks, "m+");

    Load<DilemmaStrategy>("Middle");
    Unit("Last");
    Frame();
    EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "we dont have exit"));
}

}   // namespace
}   // namespace Strategies
