#pragma once

#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

struct WeaponLevelDataContainer {
    static FieldTable Fields();
    WeaponIdentifier WeaponId;   // also the index of the weapon's container
    int Level = 0, LevelStage = 0;
    int UpgradeCost = 0;   // the gold price of the next stage or level
    float Damage = 0;
};

/// [Weapon, Upgrade, Database] The damage and upgrade price of each weapon at each level and stage. The balance sheet
/// replaces the defaults.
class WeaponUpgradeComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override { Setup(defaultData); }
    void Setup(const std::vector<WeaponLevelDataContainer>& rows);   // a repeated row is logged and skipped
    const WeaponLevelDataContainer* TryGetLevelData(std::int32_t weapon, int level, int stage) const;   // or null
    // The last stage of the nearest level that the weapon has; null for a weapon without rows.
    const WeaponLevelDataContainer* NearestLevelData(std::int32_t weapon, int level) const;
    // The next stage of the level, or else the first stage of the next level. Null for a weapon at its maximum.
    const WeaponLevelDataContainer* TryGetNextStep(std::int32_t weapon, Rank rank) const;
    const std::vector<WeaponLevelDataContainer>& Rows() const { return weaponsLevelData; }

private:
    std::vector<WeaponLevelDataContainer> defaultData, weaponsLevelData;
};

}   // namespace Components
