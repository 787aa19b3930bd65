// Runs blocking work on a thread.
#pragma once

#include "foundation/Task.h"

#include <chrono>
#include <functional>
#include <future>
#include <stop_token>
#include <thread>

namespace engine {

// Runs on a thread of its own. The result, or what it throws, arrives on the main thread, a frame later at the
// earliest. If the task is destroyed, the thread is asked to stop and is joined.
template <class Result> foundation::Task<Result> InBackground(std::function<Result(std::stop_token)> work) {
    std::packaged_task<Result(std::stop_token)> task(std::move(work));
    std::future<Result> result = task.get_future();
    const std::jthread thread(std::move(task));
    co_await foundation::NextFrame();
    co_await foundation::Until(
        [&result] { return result.wait_for(std::chrono::seconds(0)) == std::future_status::ready; });
    co_return result.get();
}

}   // namespace engine
