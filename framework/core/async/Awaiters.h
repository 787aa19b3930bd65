// Waiting for something that another thread may complete. An awaiting task resumes on the thread that created the
// Awaiter, at that thread's next poll. The main thread does so in each frame of a world.
//
//     const Awaiter<int> answer;   // whoever has a copy may call answer.Complete(42)
//     const int number = co_await answer;
//
// Game code that stays on the main thread waits with foundation/Task.h or with a job.
#pragma once

#include "foundation/Task.h"

#include <atomic>
#include <exception>
#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

namespace VOSKFramework::Core {

struct AwaiterState {
    virtual ~AwaiterState() = default;
    bool IsCompleted() const;   // once true, it stays true, whatever the predicate says later
    bool TryFinalize();         // if complete, resumes the waiting tasks and returns true

    std::function<bool()> predicate;   // completes it as well
    std::exception_ptr error;
    mutable std::atomic<bool> isCompleted = false;   // set last
    foundation::Signal finish;
};

// The awaiters of one thread.
class AwaiterProcessor {
public:
    void AddAwaiter(std::shared_ptr<AwaiterState> awaiter) { awaiters.push_back(std::move(awaiter)); }
    void Update();

private:
    std::vector<std::shared_ptr<AwaiterState>> awaiters;
};

struct AwaitersService {
    static AwaiterProcessor& RegisterThreadHandler();   // from then on the calling thread may create awaiters
    static AwaiterProcessor& ThreadHandler();           // throws if the calling thread has not registered
    static void RegisterAwaiter(std::shared_ptr<AwaiterState> awaiter);
};

template <class T = void> class Awaiter {
    using Result = std::conditional_t<std::is_void_v<T>, std::monostate, T>;
    struct SharedState : AwaiterState {
        std::optional<Result> result;
    };

public:
    Awaiter() { AwaitersService::RegisterAwaiter(state); }
    explicit Awaiter(std::function<bool()> predicate)
        requires std::is_void_v<T>
        : Awaiter() {
        state->predicate = std::move(predicate);
    }

    // Call Complete or ThrowException once.
    void Complete(Result result = {}) const {
        state->result = std::move(result);
        state->isCompleted.store(true, std::memory_order_release);
    }
    void ThrowException(std::exception_ptr error) const {
        state->error = std::move(error);
        state->isCompleted.store(true, std::memory_order_release);
    }

    bool IsCompleted() const { return state->IsCompleted(); }
    T GetResult() const { return ResultOf(*state); }

    auto operator co_await() const {
        struct Waiter : foundation::Signal::Wait {
            explicit Waiter(std::shared_ptr<SharedState> state) : Wait(state->finish), state(std::move(state)) {}
            bool await_ready() const { return state->IsCompleted(); }
            T await_resume() const { return ResultOf(*state); }
            std::shared_ptr<SharedState> state;
        };
        return Waiter(state);
    }

private:
    static T ResultOf(const SharedState& state) {
        if (state.error) std::rethrow_exception(state.error);
        if (!state.IsCompleted()) throw std::logic_error("this awaiter has no result yet");
        if constexpr (!std::is_void_v<T>) return *state.result;
    }

    std::shared_ptr<SharedState> state = std::make_shared<SharedState>();
};

// These awaiters poll their predicate each frame.
inline Awaiter<> WaitUntil(std::function<bool()> predicate) { return Awaiter<>(std::move(predicate)); }
inline Awaiter<> WaitWhile(std::function<bool()> predicate) { return Awaiter<>(std::not_fn(std::move(predicate))); }
Awaiter<> WaitForSeconds(float seconds);   // by the clock on the wall, also while the game is paused

}   // namespace VOSKFramework::Core
