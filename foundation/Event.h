// Listeners that end with their owner: an Event hands out a Subscription, and the call stops when that is destroyed.
#pragma once

#include "foundation/SteadyList.h"

#include <functional>
#include <memory>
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
    explicit operator bool() const { return static_cast<bool>(end); }

private:
    std::function<void()> end;
};

template <class... Arguments> class Event {
public:
    using Listener = std::function<void(Arguments...)>;

    Subscription Subscribe(Listener listener) {
        auto entry = std::make_shared<const Listener>(std::move(listener));
        listeners->Add(entry);
        // Either side may go first.
        return Subscription([list = std::weak_ptr(listeners), key = std::weak_ptr(entry)] {
            if (const auto living = list.lock())
                living->RemoveFirst([entry = key.lock()](const auto& other) { return other == entry; });
        });
    }

    void Invoke(Arguments... arguments) const {
        const auto living = listeners;   // a listener may destroy the event
        living->ForEach([&](const auto& listener) { (*listener)(arguments...); });
    }

    bool IsEmpty() const { return listeners->IsEmpty(); }

private:
    using List = SteadyList<std::shared_ptr<const Listener>>;
    std::shared_ptr<List> listeners = std::make_shared<List>();
};

}   // namespace foundation
