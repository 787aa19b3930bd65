#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

/// [Player, Resources, Counters] The energy that the player can spend on the grenade and the ultimates.
class PlayerEnergyComponent final : public SimpleIntCounterBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::Energy; }
};

/// [Player, Resources, Counters] The energy that each second of battle brings.
class EnergyGenerationComponent final : public SimpleFloatCounterBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::EnergyRegeneration; }
};

/// [Player, Resources] How far the next unit of energy has come, from 0 to 1. The battle window's bar shows it.
class EnergyGenerationProgressComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    float Progress = 0;
};

/// [Player, Resources, Upgrade] How many energy levels the player has bought on this location.
class EnergyLevelComponent final : public BaseComponent, public IWorldSingleComponent, public ISavebleComponent {
public:
    static FieldTable Fields();
    int Value = 0;
};

/// [Resources, Rewards] Sizes the energy that an advertisement earns, in seconds of generation.
class EnergyRewardBonusComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    int GetBonusValue() const;

private:
    float regenerationMultiplier = 45;
};

struct EnergyUpgradeDataContainer {
    float RegenerationBaseValue = 0, RegenerationUpgradeValue = 0;
    int UpgradeBaseCost = 0;
    float UpgradeCostUpgradeMultiplier = 0;
};

/// [Resources, Upgrade, Database] The rate and the price of each energy level. The energy sheet replaces its numbers.
class EnergyUpgradeComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Setup(const EnergyUpgradeDataContainer& curve);
    float GetRegenerationValue(int level) const;
    int GetUpgradeCost(int level) const;   // the price of the step from `level` to the next

private:
    float regenerationBaseValue = 0.2f, regenerationUpgradeValue = 0.02f;
    int upgradeBaseCost = 9;
    float upgradeCostUpgradeMultiplier = 1.18f;
};

/// [Resources, Upgrade, Provider] Gives the energy button the price of the player's next level.
class EnergyUpgradeCostProviderComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    int GetCurrentUpgradeCost() const;
};

}   // namespace Components
