/*
 * Tests coroutine tasks in frames that the test moves on by hand. A task runs until its first
 * unmet wait, which enters a wait list; each tick resumes those whose condition has come true.
 * Forget lets a task go on without an owner, and an error that nobody awaits goes to the log. Many
 * tests watch the use count of a shared pointer, since a coroutine that is destroyed gives back
 * its copy.
 */
#include "foundation/Clock.h"
#include "foundation/Log.h"
#include "foundation/Task.h"

#include <gtest/gtest.h>

#include <memory>
#include <stdexcept>
#include <vector>

using namespace foundation;

namespace {

class TaskTest : public testing::Test {
protected:
    // The clock is shared by the whole program, so each test has to start it again for its frame
    // numbers to hold.
    TaskTest() { Clock::Restart(0); }

    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            // The clock moves before the tick, so that conditions see the new frame. A quarter of
            // a second is exact in a float, so sums of it are too.
            Clock::NextFrame(0.25f);
            waits.Tick();
        }
    }

    // Declared before the waits and so destroyed after them: it still listens while the last tasks
    // are cancelled.
    Log::Capture log;
    Waits waits;
};

Task<int> ReadyInFrame(int frame) {
    co_await Until([frame] { return Clock::Frame() >= frame; });
    if (frame == 4) throw std::runtime_error("asset missing");
    co_return frame * 10;
}

// Not a coroutine: the value itself becomes a finished task, which can be awaited like the others.
Task<int> AtOnce() { return 7; }

TEST_F(TaskTest, DoesNotSuspendIfTheWaitIsAlreadyMet) {
    std::vector<std::int64_t> got;
    // The pointer is a parameter and not a capture: the coroutine keeps its parameters, while the
    // lambda object is gone after this statement.
    [](std::vector<std::int64_t>* got) -> Task<> {
        got->push_back(co_await ReadyInFrame(2));
        got->push_back(co_await ReadyInFrame(0));
        got->push_back(co_await AtOnce());
        got->push_back(Clock::Frame());
        co_await Delay(0.5f);
        got->push_back(Clock::Frame());
        co_await NextFrame();
        got->push_back(Clock::Frame());
    }(&got)
                                              .Forget();
    RunFrames(10);
    // 20 comes in frame 2; 0 and 7 follow without a wait, so the frame is still 2. The delay of
    // 0.5 takes two frames of 0.25, to frame 4, and NextFrame leads to 5.
    EXPECT_EQ(got, (std::vector<std::int64_t>{20, 0, 7, 2, 4, 5}));
}

TEST_F(TaskTest, AnErrorReachesTheAwaitingTaskOrTheLog) {
    bool isCaught = false;
    [](bool* isCaught) -> Task<> {
        try {
            co_await ReadyInFrame(4);
        } catch (const std::runtime_error&) {
            *isCaught = true;
        }
        // Nobody awaits this task, so the error from its condition can only end in the log.
        co_await Until([]() -> bool { throw std::runtime_error("condition failed"); });
    }(&isCaught)
                              .Forget();
    RunFrames(5);
    EXPECT_TRUE(isCaught);
    EXPECT_TRUE(log.Has(Log::Level::Error, "condition failed"));
}

// Takes the pointer by value, so its use count tells whether this coroutine still exists, and the
// number whether it ran to its end.
Task<> HoldWhileWaiting(std::shared_ptr<int> held, int frames) {
    for (int i = 0; i < frames; ++i) co_await NextFrame();
    ++*held;
}

TEST_F(TaskTest, DestroyingATaskOrTheWaitListCancelsIt) {
    const auto held = std::make_shared<int>(0);
    {
        // New waits enter this list while it lives. At the end of the block dropped is destroyed
        // as a task of its own, and the forgotten task goes with the list; use count 3 is the
        // test's pointer plus these two.
        Waits inner;
        HoldWhileWaiting(held, 100).Forget();
        const auto dropped = HoldWhileWaiting(held, 1);
        EXPECT_EQ(held.use_count(), 3);
    }
    EXPECT_EQ(held.use_count(), 1);
    RunFrames(2);
    EXPECT_EQ(*held, 0);
}

TEST_F(TaskTest, ATaskMayEndItsNeighboursDuringATick) {
    const auto held = std::make_shared<int>(0);
    std::vector<Task<>> neighbours;
    [](std::vector<Task<>>* neighbours) -> Task<> {
        co_await NextFrame();
        // This task began to wait first and is resumed first. It destroys three tasks whose waits
        // are due in the same tick, so the tick must not resume them; only the forgotten one after
        // them adds 1.
        neighbours->clear();
    }(&neighbours)
                                               .Forget();
    for (int i = 0; i < 3; ++i) neighbours.push_back(HoldWhileWaiting(held, 1));
    HoldWhileWaiting(held, 1).Forget();
    RunFrames(1);
    EXPECT_EQ(*held, 1);
    EXPECT_EQ(held.use_count(), 1);
}

TEST_F(TaskTest, WhenAllWaitsForEveryTaskBeforeItFails) {
    const auto held = std::make_shared<int>(0);
    [](std::shared_ptr<int> held) -> Task<> {
        std::vector<Task<>> tasks;
        // Wrapped because the list holds tasks without a result, while ReadyInFrame returns a
        // number.
        tasks.push_back([]() -> Task<> { co_await ReadyInFrame(4); }());
        tasks.push_back(HoldWhileWaiting(held, 6));
        try {
            co_await WhenAll(std::move(tasks));
        } catch (const std::runtime_error&) {
            *held += 10;
        }
    }(held)
                                         .Forget();
    RunFrames(8);
    // The first task fails in frame 4, the second adds 1 in frame 6, and only then does the error
    // arrive and add 10. Had WhenAll failed at once, the second would have been cancelled and left
    // 10.
    EXPECT_EQ(*held, 11);
}

}   // namespace
