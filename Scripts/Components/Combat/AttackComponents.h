// The numbers of an attack.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

/// [Damage, Counters, Stats] The damage of one hit. Attacks read it through the counters holder; upgrades set it.
class DamageComponent final : public ModifiableFloatCounterComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Damage; }
    float SetupValue() const override { return value; }

private:
    float value = 10;
};

/// [Counters, Animation, Stats] A factor on the speed of a unit's attack animation.
class AttackSpeedComponent final : public ModifiableFloatCounterComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::AttackSpeed; }
    float SetupValue() const override { return attackSpeed; }

private:
    float attackSpeed = 1;
};

/// [Abilities, Counters, Stats] How many seconds a burst or an ultimate lasts.
class AttackDurationComponent final : public SimpleFloatCounterBaseComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::AttackDuration; }
};

/// [Abilities, Counters, Stats] The seconds between two hits of a burst or a sweeping ultimate.
class TimeBetweenAttackComponent final : public SimpleFloatCounterBaseComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::TimeBetweenAttacks; }
};

/// [Weapon, Counters, Stats] The distance within which a strategy looks for targets, in world units.
class AttackRangeComponent final : public SimpleFloatCounterBaseComponent {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::AttackRange; }
};

/// [Weapon, Counters, Stats] How fast a weapon turns to its target, or a saw spins, in degrees per second.
class RotationSpeedComponent final : public SimpleFloatCounterBaseComponent {
public:
    std::int32_t Id() const override { return Identifiers::RotationSpeed; }
};

/// [Damage, Counters] A sub-counter for extra damage that is added while the game runs.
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

/// [Abilities, Damage] The radius of the circle in which an area attack hurts, in world units.
class AOERadiusComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float radius = 3;
};

// A radius for anything but an area attack.
class RadiusComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    float Radius = 3;
    int Version = 0;
    bool IsDirty = false;
};

}   // namespace Components
