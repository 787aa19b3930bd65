// Listeners that end with their owner: an Event hands out a Subscription, and the call stops when that is destroyed.
#pragma once

#include "foundation/Log.h"
#include "foundation/SteadyList.h"

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>
#include <string_view>
#include <utility>

namespace foundation {

class [[nodiscard]] Subscription {
public:
    Subscription() = default;
    explicit Subscription(std::function<void()> end) : end(std::move(end)) {}
    Subscription(Subscription&& other) noexcept : end(std::exchange(other.end, nullptr)) {}
    Subscription& operator=(Subscription&& other) noexcept {
        std::swap(end, other.end);
        return *this;
    }
    ~Subscription() { End(); }

    void End() {
        if (auto once = std::exchange(end, nullptr)) once();
    }
    void Forget() { end = nullptr; }   // the listener stays as long as its event
    explicit operator bool() const { return static_cast<bool>(end); }

private:
    std::function<void()> end;
};

template <class... Arguments> class Event {
public:
    using Listener = std::function<void(Arguments...)>;

    Event() = default;
    Event(const Event&) = delete;
    Event& operator=(const Event&) = delete;
    ~Event() { Clear(); }   // the list itself lives on for the remaining subscriptions

    Subscription Subscribe(Listener listener) {
        const auto entry = std::make_shared<const Listener>(std::move(listener));
        listeners->Change([&](auto& entries) { entries.Add(entry); });
        return Subscription([list = listeners, entry] {
            list->Change(
                [&](auto& entries) { entries.RemoveFirst([&](const auto& other) { return other == entry; }); });
        });
    }

    void Invoke(Arguments... arguments) const {
        ForEach([&](const Listener& listener) { listener(arguments...); });
    }

    // Where a listener's fault is no business of the caller: it is logged with the object's name, the others still
    // hear.
    void InvokeGuarded(std::string_view object, Arguments... arguments) const {
        ForEach([&](const Listener& listener) { Log::Guard(object, [&] { listener(arguments...); }); });
    }

    void Clear() {
        listeners->Change([](auto& entries) { entries.Clear(); });
    }
    bool IsEmpty() const { return listeners->isEmpty; }

private:
    // Listeners may come and go on any thread while one thread calls them, so no lock is held during a call.
    template <class Call> void ForEach(Call call) const {
        if (IsEmpty()) return;
        const auto living = listeners;   // a listener may destroy the event
        const std::scoped_lock lock(living->mutex);
        living->entries.CallEach([&](const auto& listener) {
            const Unlocked unlocked(living->mutex);
            call(*listener);
        });
    }
    struct Unlocked {
        explicit Unlocked(std::recursive_mutex& mutex) : mutex(mutex) { mutex.unlock(); }
        ~Unlocked() { mutex.lock(); }
        std::recursive_mutex& mutex;
    };

    struct List {
        template <class Function> void Change(Function change) {
            const std::scoped_lock lock(mutex);
            change(entries);
            isEmpty = entries.IsEmpty();
        }
        SteadyList<std::shared_ptr<const Listener>> entries;
        std::recursive_mutex mutex;         // what a listener holds may end subscriptions when it goes
        std::atomic<bool> isEmpty = true;   // spares most events the lock
    };
    const std::shared_ptr<List> listeners = std::make_shared<List>();
};

}   // namespace foundation
