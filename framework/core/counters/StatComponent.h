// A counter whose name designers choose. Identifier is a kind of named asset with an Id.
#pragma once

#include "foundation/Fields.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

template <class Identifier> class StatComponent : public ModifiableFloatCounterComponent, public IBaseValue<float> {
public:
    static FieldTable Fields() {
        return foundation::TableOf<&StatComponent::startValue, &StatComponent::counterIdentifier>();
    }

    std::int32_t Id() const override { return counterIdentifier.Id; }
    float SetupValue() const override { return startValue; }
    float GetBaseValue() const override { return startValue; }
    void SetupBaseValue(float newBaseValue) override {
        startValue = newBaseValue;
        Setup(newBaseValue);
    }
    float ShowCurrentValue() const { return Value(); }

protected:
    StatComponent() = default;   // only for subclasses

    float startValue = 10;

private:
    Identifier counterIdentifier;
};

}   // namespace Components
