/*
 * Fixes the course of a table upgrade and leaves three hooks to the derived class. The prices are
 * listed at the start, and again when the player is loaded or the upgrade data changes. For a
 * step, the base looks up the price and asks HasNextStep, and only then calls TakeStep.
 */
#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Upgrades/UpgradeComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "game/systems/Economy/Upgrades/IUpgradeSystem.h"

namespace Systems {

// An upgrade whose steps cost gold, at the prices of a balance table.
class BaseTableUpgradeSystem : public Reacting<BaseSystem, IUpgradeSystem, IReactGlobalCommand<PlayerWasLoadedCommand>,
                                               IReactGlobalCommand<UpdateUpgradeDataCommand>> {
public:
    void InitSystem() final { RebuildPrices(); }
    void CommandGlobalReact(const PlayerWasLoadedCommand&) final { RebuildPrices(); }
    void CommandGlobalReact(const UpdateUpgradeDataCommand&) final { RebuildPrices(); }
    bool CanExecute(const Entity& target) const final;
    void CommandReact(const ExecuteUpgradeCommand& command) final;

protected:
    virtual void ListPrices() = 0;   // calls AddPrice for each row of the table
    virtual bool HasNextStep(const Entity& target) const = 0;
    // Runs after CanExecute has passed for this target. The amount paid is the price at the rank
    // before the step, and is not charged here.
    virtual void TakeStep(Entity& target, int paid) = 0;

    // The rank is the one that the target leaves, not the one that it reaches.
    void AddPrice(Rank rank, int gold);

private:
    void RebuildPrices();
    const ICostCounter* PriceFor(const Entity& target) const;

    Required<UpgradeCostHolderComponent> costs{this};
};

}   // namespace Systems
