// The numbers of an attack.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

class DamageComponent final : public ModifiableFloatCounterComponent {   // of one hit
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Damage; }
    float SetupValue() const override { return value; }

private:
    float value = 10;
};

class AttackSpeedComponent final : public ModifiableFloatCounterComponent {   // of its animation
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::AttackSpeed; }
    float SetupValue() const override { return attackSpeed; }

private:
    float attackSpeed = 1;
};

class AttackDurationComponent final : public SimpleFloatCounterBaseComponent {   // of one burst, in seconds
public:
    std::int32_t Id() const override { return Identifiers::AttackDuration; }
};

class TimeBetweenAttackComponent final : public SimpleFloatCounterBaseComponent {   // between two hits of a burst
public:
    std::int32_t Id() const override { return Identifiers::TimeBetweenAttacks; }
};

class AttackRangeComponent final : public SimpleFloatCounterBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::AttackRange; }
};

class RotationSpeedComponent final : public SimpleFloatCounterBaseComponent {   // in degrees per second
public:
    std::int32_t Id() const override { return Identifiers::RotationSpeed; }
};

// Damage that is added while the game runs.
class SimpleDamageComponent final : public BaseComponent, public ICounter<float>, public ISubCounter {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return id; }
    std::int32_t SubId() const override { return subId; }
    float Value() const override { return value; }
    void SetValue(float damage) override { Dmg = damage; }
    void ChangeValue(float damage) override { Dmg += damage; }

    float Dmg = 0;
    int DmgType = 0;

private:
    float value = 0;
    std::int32_t id = 0, subId = 0;
};

class AOERadiusComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float radius = 3;
};

class RadiusComponent final : public BaseComponent {   // of anything else
public:
    static FieldTable Fields();
    float Radius = 3;
    int Version = 0;
    bool IsDirty = false;
};

}   // namespace Components
