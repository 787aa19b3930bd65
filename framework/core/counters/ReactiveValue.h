// A value that notifies its subscribers when it changes. Their exceptions reach the caller of the setter.
#pragma once

#include "foundation/Event.h"
#include "foundation/FieldTable.h"

#include <functional>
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
    T currentState{};
    foundation::Event<const T&> changed;
};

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

// In data it is the value that it holds.
template <class T> struct foundation::ValueCodec<VOSKFramework::Core::ReactiveValue<T>> {
    using Value = VOSKFramework::Core::ReactiveValue<T>;
    static void Read(const Json& json, Value& value, const Where& where) {
        T read{};
        ReadValue(json, read, where);
        value.CurrentValue(std::move(read));
    }
    static T Write(const Value& value) { return value.CurrentValue(); }
    static void Copy(const Value& from, Value& to) { to.CurrentValue(from.CurrentValue()); }
};
