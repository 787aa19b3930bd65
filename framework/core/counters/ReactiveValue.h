// A value that notifies its subscribers when it changes. Their exceptions reach the caller of the setter.
//
// In data, saves and packed records it is the bare value. To read another one is a change.
#pragma once

#include "foundation/Event.h"

#include <functional>
#include <type_traits>
#include <utility>

namespace VOSKFramework::Core {

template <class T> class ReactiveValue {
public:
    ReactiveValue() = default;
    explicit ReactiveValue(T value) : currentState(std::move(value)) {}

    const T& CurrentValue() const { return currentState; }
    void CurrentValue(T value) {
        if (value == currentState) return;
        currentState = std::move(value);
        Signal();
    }

    foundation::Subscription OnChange(std::function<void(const T&)> handler) {
        return changed.Subscribe(std::move(handler));
    }
    void Signal() const { changed.Invoke(currentState); }
    void Dispose() { changed.Clear(); }   // only the subscribers go

private:
    T currentState{};   // first, so that a range check of the field finds a plain number
    foundation::Event<const T&> changed;
};
static_assert(std::is_standard_layout_v<ReactiveValue<int>>);

// Stays between its bounds from the first change on.
template <class T> class ReactiveValueClamped : public ReactiveValue<T> {
public:
    ReactiveValueClamped(T value, T min, T max)
        : ReactiveValue<T>(std::move(value)), min(std::move(min)), max(std::move(max)) {}

    const T& Min() const { return min; }
    const T& Max() const { return max; }
    void SetMax(T newMax) { max = std::move(newMax); }

    using ReactiveValue<T>::CurrentValue;
    void CurrentValue(T value) {
        if (max < value)
            value = max;
        else if (value < min)
            value = min;
        ReactiveValue<T>::CurrentValue(std::move(value));
    }

private:
    const T min;
    T max;
};

}   // namespace VOSKFramework::Core
