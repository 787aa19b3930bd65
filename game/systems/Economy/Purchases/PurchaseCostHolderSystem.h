#pragma once

#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "framework/core/Injected.h"

namespace Systems {

/// [Purchases, Counters] Gathers the cost components of a purchase into its price.
class PurchaseCostHolderSystem final : public SystemOf<PurchaseCostHolderSystem> {
public:
    void InitSystem() override {
        for (ICostCounter* const cost : Owner->GetComponentsByType<ICostCounter>()) costs->Price.Add(cost);
    }

private:
    Required<PurchaseCostHolderComponent> costs{this};
};

}   // namespace Systems
