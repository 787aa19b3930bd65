// What the lobby's buttons know: their block, and what they ask for.
#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

/// [UI, Tower] The block that a lobby button stands beside and acts on.
class TargetBlockComponent final : public BaseComponent {
public:
    void Dispose() override { TowerBlock = {}; }
    AliveEntity TowerBlock;
};

/// [UI, Purchases] The purchase of a buy-weapon button, which its row writes when it makes the button.
class ModifiablePurchaseIDComponent final : public BaseComponent {
public:
    std::int32_t PurchaseId = 0;
};

/// [UI, Purchases, Weapon] The container from which a block's row makes one button for each weapon.
class BuyWeaponButtonPrefabComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    foundation::Needed<AssetRef<Runhost::ActorContainer>> ActorContainer;
};

struct WeaponIdToUpgradeId {
    static FieldTable Fields();
    WeaponIdentifier WeaponId;
    UpgradeIdentifier UpgradeId;
};

/// [UI, Upgrade, Weapon] Tells a weapon's button which upgrade serves each kind of weapon.
class WeaponUpgradeIdHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    std::int32_t TryGetUpgradeId(std::int32_t weaponId) const;   // 0 when there is none

private:
    std::vector<WeaponIdToUpgradeId> weaponIdToUpgradeIds;
};

/// [Rewards, Resources] The least gold that the lobby's advertisement pays.
class MinimalGoldRewardComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int value = 500;
};

/// [UI, Tag, Tower] On a block whose upgrade button exists or is being made. The button takes it off when it ends.
class AlreadyHaveBlockUpgradeUITagComponent final : public BaseComponent {};

/// [UI, Tag, Tower] On a block whose row of buy-weapon buttons exists or is being made.
class AlreadyHaveWeaponUITagComponent final : public BaseComponent {};

/// [UI, Tag, Weapon] On a weapon whose upgrade button exists or is being made.
class AlreadyHaveWeaponUpgradeUITagComponent final : public BaseComponent {};

}   // namespace Components
