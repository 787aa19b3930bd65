#include "framework/core/async/Jobs.h"

#include "foundation/Log.h"

namespace VOSKFramework::Core {

// An exception ends the job. It is rethrown in the awaiting tasks, or logged if there are none.
void JobRun::Step() {
    try {
        if (!isAborted && !IsComplete()) return Run();
    } catch (...) {
        error = std::current_exception();
        if (!finish.IsAwaited()) foundation::Log::CurrentException("a job");
    }
    isFinished = true;
    finish.Raise();
    if (!error) foundation::Log::Guard("a job", [this] { NotifyComplete(); });
}

PendingAction ExecuteInUpdate::ExecuteAction(std::function<void()> action) {
    const auto task = std::make_shared<std::packaged_task<void()>>([action = std::move(action)] {
        try {
            if (action) action();
        } catch (...) {   // the caller may have dropped the future
            foundation::Log::CurrentException("an action for the main thread");
            throw;
        }
    });
    actions.TryAdd([task] { (*task)(); });
    return {task->get_future()};
}

void ExecuteInUpdate::Close() {
    actions.Close();
    changes.Process();
    running.Data.clear();
}

void ExecuteInUpdate::UpdateLocal() {
    while (auto action = actions.TryTake()) (*action)();
    changes.Process();
    for (const auto& run : running.Data) {
        run->Step();
        if (run->IsFinished()) changes.Remove(run);
    }
    changes.Process();
}

}   // namespace VOSKFramework::Core
