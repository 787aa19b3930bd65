// What the player holds.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

class PlayerGoldComponent final : public SimpleIntCounterWithDiffBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::Gold; }
};

// Gathered in this location and not yet the player's own.
class CollectedGoldComponent final : public SimpleIntCounterWithDiffBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::CollectedGold; }
};

class PlayerEnergyComponent final : public SimpleIntCounterBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::Energy; }
};

// Energy that comes by itself, per second.
class EnergyGenerationComponent final : public SimpleFloatCounterBaseComponent, public IWorldSingleComponent {
public:
    std::int32_t Id() const override { return Identifiers::EnergyRegeneration; }
};

}   // namespace Components
