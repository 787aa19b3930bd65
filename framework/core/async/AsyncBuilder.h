// Lets a function of the main thread return an Awaiter while it still waits itself:
//
//     Awaiter<int> CountDown() {
//         co_await foundation::Delay(3);
//         co_return 0;
//     }
//
// It runs at once up to its first wait. Awaiting tasks resume at the next poll of the awaiters.
#pragma once

#include "framework/core/async/Awaiters.h"

#include <coroutine>
#include <exception>
#include <type_traits>
#include <utility>

namespace VOSKFramework::Core {

namespace detail {

template <class Builder, class T> class AwaiterBuilder : public foundation::detail::PromiseBase {
public:
    // An unregistered thread fails before the frame exists: unoptimised clang reads the freed frame when the promise's
    // constructor throws.
    static void* operator new(std::size_t size) {
        AwaitersService::ThreadHandler();
        return ::operator new(size);
    }
    static void operator delete(void* frame) { ::operator delete(frame); }

    Awaiter<T> get_return_object() {
        Forget(std::coroutine_handle<Builder>::from_promise(static_cast<Builder&>(*this)));
        return awaiter;
    }
    void unhandled_exception() { awaiter.ThrowException(std::current_exception()); }

protected:
    const Awaiter<T> awaiter;
};

}   // namespace detail

class AsyncBuilder final : public detail::AwaiterBuilder<AsyncBuilder, void> {
public:
    void return_void() { awaiter.Complete(); }
};

template <class T> class AsyncValueBuilder final : public detail::AwaiterBuilder<AsyncValueBuilder<T>, T> {
public:
    void return_value(T result) { this->awaiter.Complete(std::move(result)); }
};

}   // namespace VOSKFramework::Core

template <class T, class... Arguments> struct std::coroutine_traits<VOSKFramework::Core::Awaiter<T>, Arguments...> {
    using promise_type = std::conditional_t<std::is_void_v<T>, VOSKFramework::Core::AsyncBuilder,
                                            VOSKFramework::Core::AsyncValueBuilder<T>>;
};

namespace VOSKFramework::Core {

// A task as an awaiter: several may wait for it.
template <class T> Awaiter<T> Execute(foundation::Task<T> task) { co_return co_await task; }
inline Awaiter<> Execute(foundation::Until (*yield)()) { co_await yield(); }   // Execute(foundation::NextFrame)

}   // namespace VOSKFramework::Core
