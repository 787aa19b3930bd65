/*
 * Checks how waiting nodes hold a chain back and what becomes of it when the AI stops or the
 * entity ends meanwhile. The fixture writes one graph for each kind of wait, and each marks its
 * own letter once its time is over, so `marks` shows who continued and in which order. Time passes
 * only through Frame.
 */
#include "tests/game/strategies/RunnerTest.h"

namespace Strategies {
namespace {

class WaitTest : public RunnerTest {
protected:
    WaitTest() {
        Write("Plain",
              Start(R"({"a": {"type": "WaitNode", "values": {"WaitTime": 0.5, "MaxWaitTime": 0.5, "Next": "b"}},
            "b": {"type": "LastMark", "values": {"Text": "b"}}})"));
        Write("Careful",
              Start(R"({"a": {"type": "WaitFloatGenericNode", "values": {"TimeForWait": "half", "Next": "b"}},
            "half": {"type": "FloatNode", "values": {"SetValue": 0.5}}, "b": {"type": "LastMark", "values": {"Text": "c"}}})"));
        Write("AtOnce", Start(R"({"a": {"type": "WaitNode", "values": {"WaitTime": 0, "MaxWaitTime": 0, "Next": "b"}},
            "b": {"type": "LastMark", "values": {"Text": "0"}}})"));
    }
    // Eight frames are more than enough for the waits of half a second.
    void Wait() {
        for (int i = 0; i < 8; ++i) Frame();
    }
};

TEST_F(WaitTest, ContinueAfterTheirTime) {
    // Executed directly, without a frame, so a wait of zero has to go on within the call itself.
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

// The same stop hits both units while they wait. WaitNode still marks its "b", but
// WaitFloatGenericNode drops the rest of its chain.
TEST_F(WaitTest, OnlyWaitNodeContinuesAfterTheAIStops) {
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
    Unit("Careful");   // may reuse the slot of either
    // Too short for the new wait, but long enough for the old ones to run out. A mark here would
    // come from a chain that outlived its entity.
    for (int i = 0; i < 4; ++i) Frame();
    EXPECT_EQ(marks, "");
    Wait();
    EXPECT_EQ(marks, "c");
}

TEST_F(RunnerTest, ATimerEndsItsChainEvenWithANextNode) {
    Write("Timer", Start(R"({"a": {"type": "SetWaitNode", "values": {"Time": "half", "parent": "start", "Next": "b"}},
        "half": {"type": "FloatNode", "values": {"SetValue": 0.5}}, "b": {"type": "LastMark", "values": {"Text": "b"}}})"));
    const Entity& unit = Unit("Timer");
    Frame();
    // The node only stores the time in the component and does not wait itself. The chain ends
    // there, so "b" is not reached.
    EXPECT_EQ(unit.GetComponent<WaitStateComponent>()->CurrentWaitTimer, 0.5f);
    EXPECT_EQ(marks, "");
}

}   // namespace
}   // namespace Strategies
