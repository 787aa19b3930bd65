/*
 * Declares the weapon's counterpart to the block button: the base class asks it for a place, a
 * target and an upgrade id, and it answers from the mounted weapon.
 */
#pragma once

#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "game/systems/UI/Lobby/BaseUpgradeButtonSystem.h"

namespace Systems {

/// [UI, Tower, Upgrade, Purchases, Weapon] This system control upgrade weapon button
class UpgradeWeaponButtonSystem final : public SystemOf<UpgradeWeaponButtonSystem, BaseUpgradeButtonSystem> {
public:
    void InitSystem() override;
    void BeforeDispose() override;

private:
    std::int32_t UIPoint() const override { return Identifiers::Right; }
    // Without a block there is no target, even if the weapon itself still lives.
    Entity* Target() const override { return Block() ? currentWeapon.Get() : nullptr; }
    std::int32_t UpgradeId(const Entity& weapon) const override;
    void Draw(const Entity& weapon) override;

    Required<WeaponUpgradeIdHolderComponent> upgradeIds{this};
    Single<WeaponUpgradeComponent> table{this};
    AliveEntity currentWeapon;
};

}   // namespace Systems
