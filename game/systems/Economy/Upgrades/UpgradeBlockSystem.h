#pragma once

#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"
#include "game/systems/Economy/Upgrades/BaseTableUpgradeSystem.h"

namespace Systems {

/// [Upgrade, Tower] Raises a block by one level: it gets that level's full health and its look.
class UpgradeBlockSystem final : public SystemOf<UpgradeBlockSystem, BaseTableUpgradeSystem> {
private:
    void ListPrices() override;
    bool HasNextStep(const Entity& block) const override;
    void TakeStep(Entity& block, int paid) override;

    Single<BlocksUpgradeDataComponent> table{this};
};

}   // namespace Systems
