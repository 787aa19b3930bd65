/*
 * Lists the settings behind the lobby's buttons and its advertisement reward, and finds a weapon's
 * upgrade by scanning a list of pairs.
 */
#include "Scripts/Components/UI/LobbyComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable BuyWeaponButtonPrefabComponent::Fields() {
    return foundation::TableOf<&BuyWeaponButtonPrefabComponent::ActorContainer>();
}

FieldTable WeaponIdToUpgradeId::Fields() {
    return foundation::TableOf<&WeaponIdToUpgradeId::WeaponId, &WeaponIdToUpgradeId::UpgradeId>();
}

FieldTable WeaponUpgradeIdHolderComponent::Fields() {
    return foundation::TableOf<&WeaponUpgradeIdHolderComponent::weaponIdToUpgradeIds>();
}

// The scan follows list order, so if two records name the same weapon, the first one wins.
std::int32_t WeaponUpgradeIdHolderComponent::TryGetUpgradeId(std::int32_t weaponId) const {
    for (const WeaponIdToUpgradeId& record : weaponIdToUpgradeIds)
        if (record.WeaponId == weaponId) return record.UpgradeId;
    return 0;
}

// Zero is the lowest value the table accepts.
FieldTable MinimalGoldRewardComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&MinimalGoldRewardComponent::value, 0>>();
}

}   // namespace Components
