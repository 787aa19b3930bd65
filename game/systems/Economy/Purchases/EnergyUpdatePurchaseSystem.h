/*
 * Sells energy levels whose cost and regeneration rate both come from one upgrade component. The
 * level is the only input: the price is derived from it on initialisation, after a load, on
 * request and after each purchase.
 */
#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "game/systems/Economy/Purchases/IPurchaseSystem.h"

namespace Systems {

/// [Purchases, Resources, Upgrade] Raises the energy level, and keeps the price at that of the next one.
class EnergyUpdatePurchaseSystem final
    : public SystemOf<EnergyUpdatePurchaseSystem, BaseSystem, IPurchaseSystem,
                      IReactGlobalCommand<PlayerWasLoadedCommand>, IReactGlobalCommand<UpdatePurchaseDataCommand>> {
public:
    void InitSystem() override { UpdatePrice(); }
    // A load may bring another level, which would leave the old price wrong.
    void CommandGlobalReact(const PlayerWasLoadedCommand&) override { UpdatePrice(); }
    void CommandGlobalReact(const UpdatePurchaseDataCommand&) override { UpdatePrice(); }
    // Sets no condition of its own, so only the player's means decide.
    bool CanExecute(const Entity*) const override { return true; }
    void CommandReact(const ExecutePurchaseCommand&) override;

private:
    // The cost is looked up by the current level: at level 2 it is the price of going to 3.
    void UpdatePrice() { price->SetValue(curve->GetUpgradeCost(level->Value)); }

    Required<EnergyUpgradeComponent> curve{this};
    Required<GoldCostComponent> price{this};
    Single<EnergyLevelComponent> level{this};
    // EnergyGenerationSystem reads this in each battle frame, so a new rate works at once.
    Single<EnergyGenerationComponent> rate{this};
};

}   // namespace Systems
