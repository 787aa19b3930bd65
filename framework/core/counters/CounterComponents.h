// Components that are counters themselves. What designers set is where a counter starts when its entity goes live.
//
//     class MoveSpeedComponent final : public ModifiableFloatCounterComponent {
//     public:
//         MoveSpeedComponent() { SetReactive(true); }
//         static FieldTable Fields();
//         std::int32_t Id() const override { return Identifiers::MoveSpeed; }
//         float SetupValue() const override { return baseValue; }
//
//     private:
//         float baseValue = 1;
//     };
//
// A reactive one tells its entity of each change with a DiffCounterCommand; the others change silently.
#pragma once

#include "framework/core/Component.h"
#include "framework/core/counters/Counters.h"

namespace Components {

template <class Container> class ModifiableCounterComponent : public BaseComponent, public ModifiableValue<Container> {
public:
    using T = typename Container::Number;

    void Init() override { Setup(this->SetupValue()); }
    void Dispose() override { this->ClearModifiers(); }

    void Setup(std::int32_t /*counterId*/, T baseValue) final { Setup(baseValue); }   // it keeps its own id
    void Setup(T baseValue) { this->SetupBase(baseValue); }

    bool IsReactive() const { return isReactive; }
    void SetReactive(bool state) { isReactive = state; }

private:
    void Changed(T previousValue) final;

    bool isReactive = false;
};

extern template class ModifiableCounterComponent<ModifiersFloatContainer>;
extern template class ModifiableCounterComponent<BaseValueModifiersFloatContainer>;
extern template class ModifiableCounterComponent<ModifiersIntContainer>;

/// [VOSK, Counters] Base of float stats such as health and speed: each modifier works on the previous result.
class ModifiableFloatCounterComponent : public ModifiableCounterComponent<ModifiersFloatContainer>,
                                        public IPoolableComponent {};

/// [VOSK, Counters] Base of float stats whose modifiers are each measured on the base value.
class ModifiableFloatOnBaseValueCounterComponent : public ModifiableCounterComponent<BaseValueModifiersFloatContainer>,
                                                   public IPoolableComponent {};

/// [VOSK, Counters] Base of whole-number stats that take modifiers.
class ModifiableIntCounterComponent : public ModifiableCounterComponent<ModifiersIntContainer>, public IBaseValue<int> {
public:
    int GetBaseValue() const final { return SetupValue(); }
    void SetupBaseValue(int newBaseValue) final { Setup(newBaseValue); }
};

// A counter that has just its number. Designers set it as "value".
template <class T> class SimpleCounterBaseComponent : public BaseComponent, public virtual ICounter<T> {
public:
    static FieldTable Fields();
    T Value() const final { return value; }
    void SetValue(T newValue) override { value = newValue; }
    void ChangeValue(T change) override { value = Sum(value, change); }

protected:
    SimpleCounterBaseComponent() = default;
    explicit SimpleCounterBaseComponent(T value) : value(value) {}

    T value{};
};

extern template class SimpleCounterBaseComponent<float>;
extern template class SimpleCounterBaseComponent<int>;
using SimpleFloatCounterBaseComponent = SimpleCounterBaseComponent<float>;
using SimpleIntCounterBaseComponent = SimpleCounterBaseComponent<int>;

// Announces each change before making it, so listeners still read the old value.
class SimpleIntCounterWithDiffBaseComponent : public SimpleIntCounterBaseComponent {
public:
    void ChangeValue(int change) override;
};

}   // namespace Components
