/*
 * Runs coroutines that return Awaiter, with a fixture in the place of the frame loop. The
 * fixture's NextFrame moves the clock and ticks the waits, while processor.Update polls the
 * awaiters. The answer of NextFrameAnswer reaches Write only after both, in that order.
 */
#include "foundation/Clock.h"
#include "framework/core/async/AsyncBuilder.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <thread>

using namespace VOSKFramework::Core;
using foundation::Task;

namespace {

Awaiter<int> NextFrameAnswer(bool fails) {
    co_await foundation::NextFrame();
    if (fails) throw std::runtime_error("no answer");
    co_return 42;
}

Task<int> Answer() { co_return 7; }

Task<> Write(Awaiter<int> awaiter, int* result) {
    try {
        *result = co_await awaiter;
    } catch (const std::runtime_error&) {
        *result = -1;
    }
}

struct AsyncBuilders : testing::Test {
    void NextFrame() {
        foundation::Clock::NextFrame(0.1f);
        waits.Tick();
    }
    foundation::Waits waits;
    AwaiterProcessor& processor = AwaitersService::RegisterThreadHandler();
};

}   // namespace

TEST_F(AsyncBuilders, FinishAtTheNextPoll) {
    int result = 0, failure = 0;
    Write(NextFrameAnswer(false), &result).Forget();
    Write(NextFrameAnswer(true), &failure).Forget();
    // Nothing is due yet, so this poll must leave both coroutines suspended and both results at 0.
    processor.Update();
    EXPECT_EQ(result, 0);
    NextFrame();
    EXPECT_EQ(result, 0);
    processor.Update();
    EXPECT_EQ(result, 42);
    EXPECT_EQ(failure, -1);
}

TEST_F(AsyncBuilders, TakeTasksToo) {
    EXPECT_EQ(Execute(Answer()).GetResult(), 7);
    const Awaiter<> frame = Execute(foundation::NextFrame);
    EXPECT_FALSE(frame.IsCompleted());
    NextFrame();
    EXPECT_TRUE(frame.IsCompleted());
    processor.Update();
}

TEST_F(AsyncBuilders, NeedAThreadThatPollsItsAwaiters) {
    // The new thread hasn't called RegisterThreadHandler, so the call of the coroutine itself
    // throws, before anything is awaited.
    std::thread([] { EXPECT_THROW(NextFrameAnswer(false), std::logic_error); }).join();
}
