#pragma once

#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/UI/Lobby/BaseBlockWidgetSystem.h"

namespace Systems {

/// [UI, Tower, Weapon, Purchases] Fills the row beside an unarmed block with a button for each weapon that it can
/// carry.
class BlockWeaponButtonsSystem final : public SystemOf<BlockWeaponButtonsSystem, BaseBlockWidgetSystem, IUpdatable> {
public:
    void InitSystem() override;
    void UpdateLocal() override;
    void BeforeDispose() override;

private:
    std::int32_t UIPoint() const override { return Identifiers::Right; }
    void SpawnButton(const ActorContainer& weapon);

    Required<BuyWeaponButtonPrefabComponent> buttonPrefab{this};
    Single<WeaponToPurchaseMapComponent> purchaseMap{this};
};

}   // namespace Systems
