#include "framework/core/async/Awaiters.h"

#include "foundation/Clock.h"

#include <sstream>
#include <thread>

namespace VOSKFramework::Core {

namespace {
thread_local std::unique_ptr<AwaiterProcessor> ownProcessor;
}

bool AwaiterState::TryFinalize() {
    try {
        if (!IsCompleted()) return false;
    } catch (...) {   // the predicate failed: that is for those who wait
        error = std::current_exception();
        predicate = nullptr;
        isCompleted = true;
    }
    finish.Raise();
    return true;
}

// Awaiters that are created on the way are looked at too.
void AwaiterProcessor::Update() {
    for (std::size_t i = 0; i < awaiters.size(); ++i)
        if (const auto awaiter = awaiters[i]; awaiter->TryFinalize()) awaiters[i] = nullptr;
    std::erase(awaiters, nullptr);
}

AwaiterProcessor& AwaitersService::RegisterThreadHandler() {
    if (!ownProcessor) ownProcessor = std::make_unique<AwaiterProcessor>();
    return *ownProcessor;
}

void AwaitersService::RegisterAwaiter(std::shared_ptr<AwaiterState> awaiter) {
    if (!ownProcessor) {
        std::ostringstream message;
        message << "we dont have awaiter processor for this thread" << std::this_thread::get_id();
        throw std::logic_error(message.str());
    }
    ownProcessor->AddAwaiter(std::move(awaiter));
}

Awaiter<> WaitForSeconds(float seconds) {
    return WaitUntil([seconds, start = foundation::DateTime::Now()] {
        return static_cast<float>(foundation::DateTime::Now().unixMilliseconds - start.unixMilliseconds) / 1000 >=
               seconds;
    });
}

}   // namespace VOSKFramework::Core
