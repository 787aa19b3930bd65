// Counters that are not components. Plain ones hold a number and nothing else.
//
// A modifiable one has a maximum, which is its base value with all modifiers, and a current value, which keeps its
// share of the maximum when modifiers come and go: a full health bar stays full, a half-spent one stays half full. Only
// ChangeValue stops at the maximum, and nothing stops at 0.
#pragma once

#include "framework/core/counters/Arithmetic.h"
#include "framework/core/counters/ICounter.h"

#include <algorithm>
#include <stdexcept>
#include <type_traits>
#include <utility>

namespace VOSKFramework::Core {

template <class T> class DefaultCounter : public foundation::Counted, public virtual ICounter<T> {
public:
    explicit DefaultCounter(std::int32_t id = 0, T value = 0) : id(id), value(value) {}

    std::int32_t Id() const final { return id; }
    T Value() const final { return value; }
    void SetValue(T newValue) final { value = newValue; }
    void ChangeValue(T change) final { value = Sum(value, change); }

private:
    const std::int32_t id;
    T value;
};
using DefaultFloatCounter = DefaultCounter<float>;
using DefaultIntCounter = DefaultCounter<int>;

class DefaultIntCostCounter final : public DefaultIntCounter, public ICostCounter {
    using DefaultIntCounter::DefaultIntCounter;
};

// What modifiable counters and counter components have in common. Container is the ModifiersContainer that calculates.
template <class Container> class ModifiableValue : public ICounterModifiable<typename Container::Number> {
public:
    using T = typename Container::Number;
    using ModifierRef = foundation::Ref<IModifier<T>>;

    T Value() const final { return currentValue; }
    T CalculatedMaxValue() const { return modifiers.GetCalculatedValue(); }
    void SetValue(T value) final { Store(value); }
    void ChangeValue(T change) final { Store(std::min(Sum(currentValue, change), CalculatedMaxValue())); }

    void AddModifier(const foundation::Guid& owner, const ModifierRef& modifier) final {
        ChangeModifiers([&] { modifiers.AddModifier(owner, modifier); });
    }
    void AddUniqueModifier(const foundation::Guid& owner, const ModifierRef& modifier) final {
        ChangeModifiers([&] { modifiers.AddUniqueModifier(owner, modifier); });
    }
    void RemoveModifier(const foundation::Guid& owner, const ModifierRef& modifier, bool unique) final {
        ChangeModifiers([&] { modifiers.RemoveModifier(owner, modifier, unique); });
    }
    void RemoveModifier(const foundation::Guid& modifierGuid, bool unique) final {
        ChangeModifiers([&] { modifiers.RemoveModifier(modifierGuid, unique); });
    }
    void RemoveModifier(std::int32_t modifierId, bool unique) final {
        ChangeModifiers([&] { modifiers.RemoveModifier(modifierId, unique); });
    }
    ModifiersWalk<IModifier<T>> GetModifiers() const final { return modifiers.Modifiers(); }
    void SetIsDirty() final { modifiers.SetDirty(); }
    T GetForceCalculatedValue() final {
        if constexpr (std::is_integral_v<T>)
            return modifiers.GetCalculatedValue();
        else
            return modifiers.GetForceCalculatedValue();
    }
    void Reset() final {
        modifiers.Reset();
        if constexpr (!std::is_integral_v<T>) currentValue = CalculatedMaxValue();   // an int keeps its value
    }

protected:
    void SetupBase(T baseValue) {
        modifiers.SetBaseValue(baseValue);
        currentValue = baseValue;
    }
    void ClearModifiers() { modifiers.Clear(); }

    // Called when the value changed, or a modifier may have been added or removed.
    virtual void Changed(T /*previousValue*/) {}

private:
    void Store(T value) {
        const T previous = std::exchange(currentValue, value);
        if (previous != value) Changed(previous);
    }

    template <class Change> void ChangeModifiers(Change change) {
        const T previous = currentValue, previousMaximum = CalculatedMaxValue();
        change();
        currentValue = Rescaled(previous, previousMaximum, CalculatedMaxValue());
        Changed(previous);
    }
    static float Rescaled(float value, float oldMaximum, float newMaximum) {
        return (oldMaximum > 0 ? value / oldMaximum : 1) * newMaximum;
    }
    static int Rescaled(int value, int oldMaximum, int newMaximum) {
        return oldMaximum > 0 ? static_cast<int>(std::int64_t{value} * newMaximum / oldMaximum) : newMaximum;
    }

    T currentValue{};
    Container modifiers;
};

extern template class ModifiableValue<ModifiersFloatContainer>;
extern template class ModifiableValue<BaseValueModifiersFloatContainer>;
extern template class ModifiableValue<ModifiersIntContainer>;

template <class Container>
class ModifiableCounter final : public foundation::Counted, public ModifiableValue<Container> {
public:
    using T = typename Container::Number;

    std::int32_t Id() const override { return id; }
    T SetupValue() const override { return this->Value(); }
    void Setup(std::int32_t counterId, T baseValue) override {
        id = counterId;
        this->SetupBase(baseValue);
    }
    void Dispose() { this->ClearModifiers(); }

private:
    std::int32_t id = 0;
};
using ModifiableFloatCounter = ModifiableCounter<ModifiersFloatContainer>;
using ModifiableIntCounter = ModifiableCounter<ModifiersIntContainer>;

/// [VOSK, Counters] A modifiable float counter that needs no component type of its own.
template <class Container> using ModifiableFloatCounterGeneric = ModifiableCounter<Container>;

// A link in a chain of counters. It owns neither its counter nor the links beside it.
template <class T> class CompositeValueHolder final : public ICompositeGetValue<T> {
public:
    std::int32_t Id() const override {
        if (!CurrentCounter) throw std::logic_error("a link of counters has none of its own");
        return CurrentCounter->Id();
    }
    ICounter<T>* Current() const override { return CurrentCounter; }
    ICompositeGetValue<T>* Prev() const override { return PrevLink; }
    ICompositeGetValue<T>* Next() const override { return NextLink; }

    ICounter<T>* CurrentCounter = nullptr;
    ICompositeGetValue<T>* PrevLink = nullptr;
    ICompositeGetValue<T>* NextLink = nullptr;
};

}   // namespace VOSKFramework::Core
