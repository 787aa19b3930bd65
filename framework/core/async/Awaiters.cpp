/*
 * Polls the awaiters of one thread and resumes the tasks that wait on them. An awaiter joins the
 * thread-local processor of the thread that creates it, which must have registered first. Update
 * asks each state to finalize; once its flag is set or its predicate turns true, the finish signal
 * is raised and the state is dropped.
 */
#include "framework/core/async/Awaiters.h"

#include "foundation/Clock.h"

#include <algorithm>
#include <sstream>
#include <thread>

namespace VOSKFramework::Core {

namespace {
thread_local std::unique_ptr<AwaiterProcessor> ownProcessor;
}

bool AwaiterState::IsCompleted() const {
    // Pairs with the release store in Complete and ThrowException: whoever sees true also sees the
    // result or error written before it.
    if (isCompleted.load(std::memory_order_acquire)) return true;
    if (!predicate || !predicate()) return false;
    isCompleted = true;
    return true;
}

bool AwaiterState::TryFinalize() {
    try {
        if (!IsCompleted()) return false;
    } catch (...) {   // the predicate's exception is rethrown in the waiting tasks
        error = std::current_exception();
        predicate = nullptr;
        isCompleted = true;
    }
    finish.Raise();
    return true;
}

// Awaiters created during the pass are polled in the same pass.
void AwaiterProcessor::Update() {
    // Resumed tasks may add awaiters and so reallocate the vector, hence the index and the copied
    // pointer; erasing waits until the loop is over.
    for (std::size_t i = 0; i < awaiters.size(); ++i)
        if (const auto awaiter = awaiters[i]; awaiter->TryFinalize()) awaiters[i] = nullptr;
    std::erase(awaiters, nullptr);
}

AwaiterProcessor& AwaitersService::RegisterThreadHandler() {
    if (!ownProcessor) ownProcessor = std::make_unique<AwaiterProcessor>();
    return *ownProcessor;
}

AwaiterProcessor& AwaitersService::ThreadHandler() {
    if (!ownProcessor) {
        std::ostringstream message;
        message << "we dont have awaiter processor for this thread" << std::this_thread::get_id();
        throw std::logic_error(message.str());
    }
    return *ownProcessor;
}

void AwaitersService::RegisterAwaiter(std::shared_ptr<AwaiterState> awaiter) {
    ThreadHandler().AddAwaiter(std::move(awaiter));
}

Awaiter<> WaitForSeconds(float seconds) {
    return WaitUntil([seconds, start = foundation::DateTime::Now()]() mutable {
        const auto now = foundation::DateTime::Now();
        // A 2 second wait begun at 10000 ms, with the clock then set back to 4000, restarts from
        // 4000 and ends at 6000, not 12000.
        start = std::min(start, now);   // a clock that was set back must not prolong the wait by as much
        return static_cast<float>(now.unixMilliseconds - start.unixMilliseconds) / 1000 >= seconds;
    });
}

}   // namespace VOSKFramework::Core
