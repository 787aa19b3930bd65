#pragma once

#include "Scripts/Components/Economy/CostComponents.h"
#include "framework/core/Injected.h"
#include "game/systems/Economy/Purchases/IPurchaseSystem.h"

namespace Systems {

/// [Purchases, Tower] Has the tower add the block that was paid for.
class AddTowerBlockPurchaseSystem final : public SystemOf<AddTowerBlockPurchaseSystem, BaseSystem, IPurchaseSystem> {
public:
    bool CanExecute(const Entity*) const override;
    void CommandReact(const ExecutePurchaseCommand&) override;

private:
    Required<GoldCostComponent> price{this};
};

}   // namespace Systems
