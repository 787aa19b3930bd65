// Listeners that end with their owner: an Event hands out a Subscription, and the call stops when that is destroyed.
#pragma once

#include "foundation/Log.h"
#include "foundation/Ref.h"
#include "foundation/SteadyList.h"

#include <functional>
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
        const Ref<Entry> entry = new Entry(std::move(listener));
        listeners->Add(entry);
        return Subscription(
            [list = listeners, entry] { list->RemoveFirst([&](const auto& other) { return other == entry; }); });
    }

    void Invoke(Arguments... arguments) const {
        if (IsEmpty()) return;
        const auto living = listeners;   // a listener may destroy the event
        living->ForEach([&](const auto& listener) { listener->call(arguments...); });
    }

    // Where a listener's fault is no business of the caller: it is logged with the object's name, the others still
    // hear.
    void InvokeGuarded(std::string_view object, Arguments... arguments) const {
        const auto living = listeners;
        living->ForEach([&](const auto& listener) {
            try {
                listener->call(arguments...);
            } catch (...) {
                Log::CurrentException(object);
            }
        });
    }

    void Clear() { listeners->Clear(); }
    bool IsEmpty() const { return listeners->IsEmpty(); }

private:
    struct Entry : Counted {
        explicit Entry(Listener call) : call(std::move(call)) {}
        const Listener call;
    };
    struct List : Counted, SteadyList<Ref<Entry>> {};
    const Ref<List> listeners = new List;
};

}   // namespace foundation
