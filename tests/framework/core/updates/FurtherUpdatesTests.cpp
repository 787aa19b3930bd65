/*
 * Exercises the modules that queue, count down and step work, each built bare and without a
 * running game. Where a test ticks the module by hand, the callbacks add a letter or raise a
 * number on each call, so that the final comparison shows how often they ran. The asynchronous
 * module is ticked by nobody here: it calls its members on another thread, so those tests share
 * atomics with it and spin until a count is reached.
 */
#include "foundation/Log.h"
#include "framework/core/EntityManager.h"
#include "framework/core/async/UpdateModuleAsync.h"
#include "framework/core/updates/DispatchModules.h"

#include <gmock/gmock.h>

#include <atomic>
#include <stdexcept>
#include <string>
#include <thread>

using namespace VOSKFramework::Core;

TEST(DispatchModule, CallsPredicatesUntilTheyAreTrueAndActionsOnce) {
    DispatchModule module;
    std::string calls;
    int left = 2;
    module.AddToDispatch([&] {
        // The first tick lowers left from 2 to 1 and the predicate stays, the second lowers it to
        // 0 and the predicate goes, the third finds nothing. With the action behind it in the
        // first tick, that makes "p", "a", "p".
        calls += "p";
        return --left == 0;
    });
    // The join puts the action into the queue before the first tick, and leaves this thread alone
    // with the string.
    std::thread([&] { module.AddToDispatch([&] { calls += "a"; }); }).join();
    for (int i = 0; i < 3; ++i) module.UpdateLocal();
    EXPECT_EQ(calls, "pap");
}

TEST(DispatchModule, GoesOnBehindWhatThrows) {
    DispatchModule module;
    int calls = 0;
    module.AddToDispatch([]() -> bool { throw std::runtime_error("no such entity"); });
    module.AddToDispatch([] { throw std::runtime_error("no such entity"); });
    // This is never true, since the count only grows. In a single tick it adds one and the action
    // behind it another, which makes the 2 below.
    module.AddToDispatch([&] { return ++calls < 0; });
    module.AddToDispatch([&] { ++calls; });
    const foundation::Log::Capture log;
    module.UpdateLocal();
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(log.entries.size(), 2u);
}

TEST(UpdateModuleReacts, CountsDownEachActionOnceInATick) {
    UpdateModuleReacts module;
    std::string calls;
    const auto action = [&](const char* name, float seconds) {
        return std::make_shared<DelayedAction>(DelayedAction{seconds, [&calls, name] { calls += name; }});
    };
    // Kept in a variable because the same pointer has to be passed again to take the action out.
    const auto removed = action("r", 1);
    module.Register(action("a", 1), true);
    module.Register(removed, true);
    module.Register(action("b", 2), true);
    module.Register(removed, false);
    module.Register(AddUpdateWithPredicate{[&] { return (calls += "p", true); }});
    module.Register(DispatchGlobalCommand{[&] { calls += "q"; }});
    // The first tick brings "a" from 1 to 0 and "b" from 2 to 1. The command's "q" comes before
    // the predicate's "p", although the predicate was registered first. In the second tick only
    // "b" is left to run.
    module.UpdateLocal(1);
    EXPECT_EQ(calls, "aqp");
    module.UpdateLocal(1);
    EXPECT_EQ(calls, "aqpb");

    float timer = 3;
    UpdateModuleReacts::UpdateTimer(timer);
    EXPECT_EQ(timer, 2);
}

namespace {

class CountingSystem final : public SystemOf<CountingSystem, BaseSystem, IAsyncUpdatable> {
public:
    int IntervalInMilliseconds() const override { return 1; }
    void UpdateAsyncLocal() override { ++Count; }
    std::atomic<int> Count = 0;
};

struct Worker final : IAsyncUpdatable {
    explicit Worker(std::function<void()> work = [] {}) : work(std::move(work)) {}
    int IntervalInMilliseconds() const override { return 1; }
    void UpdateAsyncLocal() override {
        // Counted before the work, so that a test can see a call that is still blocked inside it.
        ++count;
        work();
    }
    const std::function<void()> work;
    std::atomic<int> count = 0;
};

}   // namespace

TEST(UpdateModuleAsync, TakesMembersWhileOthersWork) {
    std::atomic<bool> isDone = false;
    std::function<void()> leave;
    // Once isDone is true, wait(false) returns at once, so only the calls up to then block. The
    // members and what they capture are declared before the module, and so are destroyed after it.
    Worker slow([&] { isDone.wait(false); }), other, once([&] { leave(); });
    UpdateModuleAsync module;
    // Set only now because it needs the module. It takes the member out from within that member's
    // own call, which must not wait for itself.
    leave = [&] { module.Register(once, false); };
    module.Register(slow, true);
    while (slow.count == 0) std::this_thread::yield();
    module.Register(other, true);   // the slow one is still at work
    module.Register(once, true);
    isDone = true;
    isDone.notify_all();
    while (other.count < 3) std::this_thread::yield();
    EXPECT_EQ(once.count, 1);
    // When this returns, no call of the slow one may be under way, or the count read next could
    // still change. Three more rounds of the other one then give a leftover call the time to show.
    module.Register(slow, false);
    const int count = slow.count;
    other.count = 0;
    while (other.count < 3) std::this_thread::yield();
    EXPECT_EQ(slow.count, count);
}

TEST(UpdateModuleAsync, WaitsForAMemberThatHasTakenItselfOut) {
    std::atomic<bool> isOut = false, isOver = false;
    std::function<void()> leave;
    Worker leaving([&] { leave(); });
    UpdateModuleAsync module;
    leave = [&] {
        module.Register(leaving, false);
        isOut = true;
        // Keeps the call running after the removal, so that a second removal that returned too
        // early would find isOver still false.
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        isOver = true;
    };
    module.Register(leaving, true);
    while (!isOut) std::this_thread::yield();
    // The member is already out, so this has nothing to remove and matters only for its waiting.
    module.Register(leaving, false);
    EXPECT_TRUE(isOver) << "whoever ends it now would end it while it runs";
}

TEST(UpdateModuleAsync, StepsASystemUntilItLeaves) {
    UpdateModuleAsync module;
    EntityManager manager;
    Entity& entity = Entity::Get("Counter");
    // The test holds a Ref of its own because it reads Count after the entity has been disposed
    // of.
    const foundation::Ref system = new CountingSystem;
    entity.AddVoskSystem(system);
    entity.Init();
    module.Register(*system, true);
    module.Register(*system, true);
    while (system->Count < 3) std::this_thread::yield();

    // The module is told nothing here: disposing of the entity must end the steps, although the
    // system was registered twice. The 20 milliseconds after it are many times the interval of 1.
    entity.Dispose();
    const int count = system->Count;
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    EXPECT_EQ(system->Count, count);

    module.Register(*system, true);   // whoever ends the module need not take out its members
    module.Dispose();
}
