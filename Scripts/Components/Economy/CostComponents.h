// Prices. Each bears the name of the player's counter that pays it.
#pragma once

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/counters/CounterComponents.h"

namespace Components {

class GoldCostComponent final : public SimpleIntCounterBaseComponent, public ICostCounter {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Gold; }
};

class EnergyCostComponent final : public SimpleIntCounterBaseComponent, public ICostCounter {
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::Energy; }
};

class SellCostComponent final : public SimpleIntCounterBaseComponent, public ICostCounter {   // what a sale brings
public:
    static FieldTable Fields();
    std::int32_t Id() const override { return Identifiers::SellCost; }
};

}   // namespace Components
