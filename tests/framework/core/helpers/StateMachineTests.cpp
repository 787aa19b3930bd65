/*
 * Drives a state machine through the world's global update and records what its states are told in
 * one string, so a single comparison covers both the calls and their order. A plus or minus with
 * an id stands for Enter or Exit, and a u for an Update.
 */
#include "framework/core/EntityManager.h"
#include "framework/core/World.h"
#include "framework/core/helpers/StateMachine.h"

#include <gtest/gtest.h>

#include <string>

namespace VOSKFramework::Core {
namespace {

std::string calls;

class NamedState final : public BaseFSMState {
public:
    NamedState(StateMachine& machine, int id, int next) : BaseFSMState(machine, next), id(id) {}
    int StateID() const override { return id; }
    void Enter(Entity&) override { calls += "+" + std::to_string(id); }
    void Exit(Entity&) override { calls += "-" + std::to_string(id); }
    void Update(Entity&) override {
        calls += "u";
        // State 2 ends itself in its first update; the others stay until a change is requested.
        if (id == 2) EndState();
    }

private:
    const int id;
};

struct Transition final : ITransition {
    int ToState() const override { return 3; }
    bool IsReady() const override { return isReady; }
    // Static, so the test can still switch it after the transition has been handed over to the
    // machine.
    inline static bool isReady = false;
};

TEST(StateMachine, ChangesOnceAnUpdateAndFollowsTheFirstReadyTransition) {
    EntityManager manager;
    World& world = EntityManager::Default();
    StateMachine machine(Entity::Get("Owner").Init());
    for (const auto& [id, next] : {std::pair(1, 2), {2, 1}, {3, 0}})
        machine.AddState(std::make_unique<NamedState>(machine, id, next));
    machine.AddTransition(2, std::make_unique<Transition>());

    calls.clear();
    machine.ChangeState(1);
    machine.ChangeState(2);
    // State 1 gets its update although 2 was requested right after it. State 2 then ends itself
    // and gives way to its next state, 1.
    for (int i = 0; i < 3; ++i) world.GlobalUpdateSystem.Update();
    EXPECT_EQ(calls, "+1u-1+2u-2+1u");
    EXPECT_EQ(machine.PreviousState(), 2);

    calls.clear();
    // A ready transition goes before the next state given at construction: 2 now leads to 3 and
    // not to 1.
    Transition::isReady = true;
    machine.ChangeState(2);
    for (int i = 0; i < 2; ++i) world.GlobalUpdateSystem.Update();
    EXPECT_EQ(calls, "-1+2u-2+3u");
    // No state has the id 0. The machine comes to rest there, and state 3 records neither an Exit
    // nor another Update.
    machine.ChangeState(0);
    world.GlobalUpdateSystem.Update();
    EXPECT_EQ(machine.CurrentState(), 0);
    EXPECT_EQ(calls, "-1+2u-2+3u");
}

}   // namespace
}   // namespace VOSKFramework::Core
