#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

/// [Abilities, Counters] The length of a cooldown in seconds; the system that starts the cooldown reads it.
class CooldownComponent final : public ModifiableFloatCounterComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Cooldown; }
    float SetupValue() const override { return value; }
    float CheckValue() const { return Value(); }
    bool IsOnCooldown() const { return value > 0; }
    bool IsDontHaveCooldownYet() const { return value <= 0; }

private:
    float value = 0.7f;
};

/// [Abilities, Tag] Present while its entity is on cooldown, with the time left. CooldownGlobalSystem counts it down
/// and removes it.
class OnCooldownTagComponent final : public BaseComponent, public ICounter<float> {
public:
    std::int32_t Id() const override { return Identifiers::OnCooldown; }
    float Value() const override { return Cooldown; }
    void SetValue(float value) override { Cooldown = value; }
    void ChangeValue(float change) override { Cooldown += change; }

    float Cooldown = 0;   // seconds left
};

}   // namespace Components
