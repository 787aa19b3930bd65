// Counter components for the tests of counters.
#pragma once

#include "framework/core/counters/CounterComponents.h"
#include "framework/core/counters/CountersHolderSystem.h"

namespace Components {

// The starting value of 100 is the base of the sums in the tests, such as 150 with 50 percent
// added or 50 when halved.
class StrengthComponent final : public ModifiableFloatCounterComponent {
public:
    // A static id lets a test name the counter without an instance, while Id gives the same number
    // through the interface.
    static constexpr std::int32_t id = 1;
    std::int32_t Id() const override { return id; }
    float SetupValue() const override { return 100; }
};

class CoinsComponent final : public SimpleIntCounterWithDiffBaseComponent {
public:
    static constexpr std::int32_t id = 2;
    std::int32_t Id() const override { return id; }
};

// Two with one id, and the only ones in a group.
class ArmorComponent final : public ModifiableFloatOnBaseValueCounterComponent, public ISubCounter {
public:
    std::int32_t Id() const override { return 3; }
    // Armor and ranks have ids of their own, 3 and 4, but share this SubId, so one group command
    // is addressed to both.
    std::int32_t SubId() const override { return 30; }
    float SetupValue() const override { return 100; }
};
class RanksComponent final : public ModifiableIntCounterComponent, public ISubCounter {
public:
    std::int32_t Id() const override { return 4; }
    std::int32_t SubId() const override { return 30; }
    int SetupValue() const override { return 5; }
};

}   // namespace Components
