#pragma once

#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "game/systems/Economy/Upgrades/BaseTableUpgradeSystem.h"

namespace Systems {

/// [Upgrade, Weapon] Steps a weapon to its next stage, or from a level's last stage evolves it into the next level.
class UpgradeTowerWeaponSystem final : public SystemOf<UpgradeTowerWeaponSystem, BaseTableUpgradeSystem> {
private:
    void ListPrices() override;
    bool HasNextStep(const Entity& weapon) const override;
    void TakeStep(Entity& weapon, int paid) override;

    Required<UpgradeTargetIDComponent> kind{this};
    Single<WeaponUpgradeComponent> table{this};
};

}   // namespace Systems
