/*
 * Checks the queue in which visual processes wait for earlier ones to end. Join puts a lock on a
 * new live entity, and the order of joining is the order in the queue. TurnOf ends when the locks
 * before the given one are gone, EmptyQueue when none is left at all. Frames have to run before a
 * removal shows in the tasks.
 */
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "tests/game/systems/UI/UITest.h"

using namespace Components;
using namespace VOSKFramework::Core;
using foundation::Task;

namespace {

class VisualQueueTest : public UITest {
protected:
    using Lock = foundation::Ref<VisualQueueLockComponent>;

    void SetUp() override { Begin(); }
    static Lock Join() { return &Entity::Get("Effect").Init().AddComponent<VisualQueueLockComponent>(); }
    static Task<> TurnOf(Lock lock) { co_await lock->GetWaitForQueue(); }
    static Task<> EmptyQueue() {
        co_await World().GetSingleComponent<VisualQueueGlobalHolderComponent>()->WaitQueueComplete();
    }
};

TEST_F(VisualQueueTest, ReleasesAWaiterWhenAllEarlierProcessesHaveEnded) {
    const Lock flight = Join(), waiter = Join();
    flight->AddToWaitQueue();
    // Two processes now share this lock, so it takes two calls of Remove to let the waiter
    // through.
    flight->AddToWaitQueue();
    const Task<> turn = TurnOf(waiter), empty = EmptyQueue();
    flight->Remove();
    RunFrames(2);
    EXPECT_FALSE(turn.IsDone());
    flight->Remove();
    RunFrames(1);
    EXPECT_TRUE(turn.IsDone());
    EXPECT_FALSE(empty.IsDone());
    waiter->Remove();
    RunFrames(1);
    EXPECT_TRUE(empty.IsDone());
    // Nothing is ahead of this new lock, so its turn comes at once, without a frame.
    EXPECT_TRUE(TurnOf(Join()).IsDone());
}

TEST_F(VisualQueueTest, ReleasesAWaiterWhoseOwnLockWasRemoved) {
    const Lock flight = Join(), waiter = Join();
    const Task<> turn = TurnOf(waiter);
    // The flight is still queued, but a waiter without its lock could never get a turn, so it has
    // to be let go.
    waiter->Owner->Dispose();
    RunFrames(1);
    EXPECT_TRUE(turn.IsDone());
}

TEST_F(VisualQueueTest, NeverRemovesAnotherLockInPlaceOfOneThatIsNotQueued) {
    const Lock old = Join();
    old->Remove();
    // Joins on the same entity as the old lock, and before the waiter, as declarations run from
    // left to right. A removal that went by entity would hit this lock.
    const Lock newer = &old->Owner->AddComponent<VisualQueueLockComponent>(), waiter = Join();
    old->Remove();
    Entity& neverLive = Entity::Get("Effect");
    neverLive.AddComponent<VisualQueueLockComponent>();
    neverLive.Dispose();
    EXPECT_TRUE(IsAlive(newer.get()));
    // The newer lock is at 0 and the waiter at 1. Had a stray removal taken the newer one, the
    // waiter would have moved up.
    EXPECT_EQ(waiter->QueueIndex, 1);
}

}   // namespace
