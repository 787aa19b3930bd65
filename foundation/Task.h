// Waiting on the main thread.
//
// A Task runs at once, up to its first wait that is not met yet, and resumes at one fixed point of the frame, where the
// engine ticks the list of waits, in the order in which the waits began. Destroying a Task cancels the rest of
// it; a forgotten one belongs to the list of waits and ends with it at the latest.
//
// After each co_await use only values copied into the coroutine and handles that you test: the owner may be gone. Take
// parameters by value, and make no capturing lambda a coroutine: its captures die with the lambda.
#pragma once

#include "foundation/Reachable.h"

#include <concepts>
#include <coroutine>
#include <exception>
#include <functional>
#include <optional>
#include <type_traits>
#include <utility>
#include <vector>

namespace foundation {

template <class T> class Task;

namespace detail {

class PromiseBase;

// A node of a circular list that unlinks itself when destroyed.
class Link {
public:
    Link() = default;
    ~Link() { Unlink(); }
    Link(const Link&) = delete;
    Link& operator=(const Link&) = delete;

    void InsertBefore(Link& other) {
        Unlink();
        next = &other;
        previous = other.previous;
        previous->next = other.previous = this;
    }
    void Unlink() {
        next->previous = previous;
        previous->next = next;
        next = previous = this;
    }
    bool IsAlone() const { return next == this; }
    Link* Next() const { return next; }

private:
    Link* next = this;
    Link* previous = this;
};

}   // namespace detail

// Resumes as soon as the condition holds; it does not suspend if it already does.
class Until : detail::Link {
public:
    explicit Until(std::function<bool()> condition) : condition(std::move(condition)) {}

    bool await_ready() { return condition(); }
    void await_suspend(std::coroutine_handle<> task);
    void await_resume() {
        if (error) std::rethrow_exception(error);
    }

private:
    friend class Waits;
    bool IsMet() noexcept;

    std::function<bool()> condition;
    std::coroutine_handle<> waiter;
    std::exception_ptr error;   // thrown by the condition; rethrown in the waiting task
};

Until NextFrame();
Until Delay(float seconds);   // game time; 0 or less does not suspend

// The list of all suspended tasks. An engine or a test owns it.
class Waits : public Reachable<Waits> {
public:
    ~Waits();
    void Tick();

private:
    friend class Until;
    friend class detail::PromiseBase;
    detail::Link pending, forgotten;
};

namespace detail {

class PromiseBase : public Link {
public:
    std::suspend_never initial_suspend() noexcept { return {}; }
    void unhandled_exception() { error = std::current_exception(); }

    struct Finish {
        bool await_ready() noexcept { return false; }
        void await_resume() noexcept {}
        template <class Promise> std::coroutine_handle<> await_suspend(std::coroutine_handle<Promise> task) noexcept {
            PromiseBase& promise = task.promise();
            if (promise.waiter) return promise.waiter;
            if (promise.isForgotten) {
                promise.LogError();
                task.destroy();
            }
            return std::noop_coroutine();
        }
    };
    Finish final_suspend() noexcept { return {}; }

    void Forget(std::coroutine_handle<> task);
    void LogError() const noexcept;

    std::coroutine_handle<> waiter;
    std::exception_ptr error;

private:
    friend class foundation::Waits;
    std::coroutine_handle<> self;
    bool isForgotten = false;
};

template <class T> class Promise : public PromiseBase {
public:
    Task<T> get_return_object();
    template <class Value> void return_value(Value&& result) { value.emplace(std::forward<Value>(result)); }
    std::optional<T> value;
};

template <> class Promise<void> : public PromiseBase {
public:
    Task<void> get_return_object();
    void return_void() {}
};

}   // namespace detail

template <class T = void> class [[nodiscard]] Task {
public:
    using promise_type = detail::Promise<T>;

    explicit Task(std::coroutine_handle<promise_type> handle) : handle(handle) {}
    // An already completed task, so that a function which seldom waits needs no coroutine.
    template <class Result>
        requires(!std::same_as<std::remove_cvref_t<Result>, Task>) && std::convertible_to<Result, T>
    Task(Result&& result) : result(std::forward<Result>(result)) {}
    Task(Task&& other) noexcept : handle(std::exchange(other.handle, {})), result(std::move(other.result)) {}
    Task& operator=(Task&& other) noexcept {
        std::swap(handle, other.handle);
        std::swap(result, other.result);
        return *this;
    }
    ~Task() {
        if (handle) handle.destroy();
    }

    // Detaches the task: it runs to its end, and its error is logged.
    void Forget() {
        auto task = std::exchange(handle, {});
        if (!task) return;
        if (!task.done()) return task.promise().Forget(task);
        task.promise().LogError();
        task.destroy();
    }

    bool IsDone() const { return !handle || handle.done(); }

    bool await_ready() const { return IsDone(); }
    void await_suspend(std::coroutine_handle<> waiter) { handle.promise().waiter = waiter; }
    T await_resume() {
        if constexpr (!std::is_void_v<T>)
            if (result) return std::move(*result);
        if (handle.promise().error) std::rethrow_exception(handle.promise().error);
        if constexpr (!std::is_void_v<T>) return std::move(*handle.promise().value);
    }

private:
    struct Nothing {};
    std::coroutine_handle<promise_type> handle;
    [[no_unique_address]] std::conditional_t<std::is_void_v<T>, Nothing, std::optional<T>> result;
};

template <class T> Task<T> detail::Promise<T>::get_return_object() {
    return Task<T>{std::coroutine_handle<Promise<T>>::from_promise(*this)};
}
inline Task<void> detail::Promise<void>::get_return_object() {
    return Task<void>{std::coroutine_handle<Promise<void>>::from_promise(*this)};
}

// Tasks wait for a signal with `co_await Signal::Wait(signal)`. They resume inside Raise, in order of arrival; a task
// that begins to wait during Raise waits for the next one.
class Signal {
public:
    class Wait : detail::Link {
    public:
        explicit Wait(Signal& signal) : signal(&signal) {}
        bool await_ready() const { return false; }
        void await_suspend(std::coroutine_handle<> task) {
            waiter = task;
            InsertBefore(signal->waiting);
        }
        void await_resume() const {}

    private:
        friend class Signal;
        Signal* signal;
        std::coroutine_handle<> waiter;
    };

    void Raise();
    bool IsAwaited() const { return !waiting.IsAlone(); }

private:
    detail::Link waiting;
};

// Completes when all tasks have, then rethrows the first error in the list.
Task<> WhenAll(std::vector<Task<>> tasks);

}   // namespace foundation
