#include "foundation/Task.h"

#include "foundation/Clock.h"
#include "foundation/Log.h"

namespace foundation {

void Until::await_suspend(std::coroutine_handle<> task) {
    waiter = task;
    InsertBefore(Waits::Current().pending);
}

bool Until::IsMet() noexcept {
    try {
        return condition();
    } catch (...) {
        error = std::current_exception();
        return true;
    }
}

Until NextFrame() {
    return Until([frame = Clock::Frame()] { return Clock::Frame() > frame; });
}

Until Delay(float seconds) {
    return Until([end = Clock::Time() + seconds] { return Clock::Time() >= end; });
}

Waits::~Waits() {
    // Destroying a task can add forgotten tasks or waits, so the list is read again each time.
    while (!forgotten.IsAlone()) static_cast<detail::PromiseBase*>(forgotten.Next())->self.destroy();
    while (!pending.IsAlone()) pending.Next()->Unlink();   // these tasks are owned elsewhere and never resume
}

void Waits::Tick() {
    detail::Link end;   // waits that begin during this tick stand behind it
    end.InsertBefore(pending);
    detail::Link place;
    for (auto* link = pending.Next(); link != &end; link = place.Next()) {
        auto* wait = static_cast<Until*>(link);
        place.InsertBefore(*wait->Next());   // marks the position, since the task may destroy other waits
        if (!wait->IsMet()) continue;
        wait->Unlink();
        wait->waiter.resume();
    }
}

void detail::PromiseBase::Forget(std::coroutine_handle<> task) {
    self = task;
    isForgotten = true;
    InsertBefore(Waits::Current().forgotten);
}

void detail::PromiseBase::LogError() const noexcept {
    if (!error) return;
    try {
        std::rethrow_exception(error);
    } catch (...) {
        Log::CurrentExceptionOnce({});
    }
}

void Signal::Raise() {
    detail::Link end;
    end.InsertBefore(waiting);
    while (waiting.Next() != &end) {
        auto& next = *static_cast<Wait*>(waiting.Next());
        next.Unlink();
        next.waiter.resume();
    }
}

Task<> WhenAll(std::vector<Task<>> tasks) {
    std::exception_ptr first;
    for (auto& task : tasks) {
        try {
            co_await task;
        } catch (...) {
            if (!first) first = std::current_exception();
        }
    }
    if (first) std::rethrow_exception(first);
}

}   // namespace foundation
