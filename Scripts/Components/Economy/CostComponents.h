// Prices. The id of each is that of the player's counter that pays it.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

/// [Purchases, Counters] The price of a purchase in gold.
class GoldCostComponent final : public SimpleIntCounterBaseComponent, public ICostCounter {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Gold; }
};

/// [Abilities, Counters] The energy that one use of an ability takes.
class EnergyCostComponent final : public SimpleIntCounterBaseComponent, public ICostCounter {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Energy; }
};

/// [Purchases, Counters] The gold that selling a block brings. Purchases and upgrades raise it.
class SellCostComponent final : public SimpleIntCounterBaseComponent, public ICostCounter {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::SellCost; }
};

}   // namespace Components
