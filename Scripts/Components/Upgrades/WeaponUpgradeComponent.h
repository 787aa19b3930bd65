#pragma once

#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Components {

struct WeaponLevelDataContainer {
    static FieldTable Fields();
    WeaponIdentifier WeaponId;   // also the index of the weapon's container
    int Level = 0, LevelStage = 0;
    int UpgradeCost = 0;   // in gold, of the next stage or level
    float Damage = 0;
};

class WeaponUpgradeComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override { Setup(defaultData); }
    void Setup(const std::vector<WeaponLevelDataContainer>& rows);   // the first one of a stage counts
    const WeaponLevelDataContainer* TryGetLevelData(std::int32_t weapon, int level, int stage) const;   // or null

private:
    std::vector<WeaponLevelDataContainer> defaultData, weaponsLevelData;
};

}   // namespace Components
