#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

/// [Counters, Damage, Stats] The current and maximum health of a unit. HealthSystem lowers it; health bars show it.
class HealthComponent final : public ModifiableFloatCounterComponent,
                              public IBaseValue<float>,
                              public IMaxValue<float> {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Health; }
    float SetupValue() const override { return baseValue; }
    float MaxValue() const override { return CalculatedMaxValue(); }
    float GetBaseValue() const override { return baseValue; }
    void SetupBaseValue(float newBaseValue) override {
        baseValue = newBaseValue;
        Setup(newBaseValue);
    }

private:
    float baseValue = 10;
};

}   // namespace Components
