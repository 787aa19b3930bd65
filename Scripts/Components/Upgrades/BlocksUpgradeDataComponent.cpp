/*
 * Looks up upgrade rows by level and finds the closest level that has a row. Searches go through
 * dataList, which Init fills from the defaults and Setup replaces.
 */
#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"

#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable BlocksUpgradeData::Fields() {
    return foundation::TableOf<foundation::Within<&BlocksUpgradeData::Level, 0, maxLevelOrStage>,
                               foundation::AtLeast<&BlocksUpgradeData::Hp, 0>,
                               foundation::AtLeast<&BlocksUpgradeData::Cost, 0>>();
}

FieldTable BlocksUpgradeDataComponent::Fields() {
    return foundation::TableOf<&BlocksUpgradeDataComponent::defaultData>();
}

const BlocksUpgradeData* BlocksUpgradeDataComponent::TryGetBlocksUpgradeData(int level) const {
    const auto found = std::ranges::find(dataList, level, &BlocksUpgradeData::Level);
    return found == dataList.end() ? nullptr : &*found;
}

int BlocksUpgradeDataComponent::NearestLevel(int level) const {
    // An empty table returns the level unchanged, so a lookup with the result can still give null.
    if (dataList.empty() || TryGetBlocksUpgradeData(level)) return level;
    // A missing level below 1 is measured from 1. With rows 0 to 5, level 9 gives 5 and level -3
    // gives 1.
    const auto distance = [&](const BlocksUpgradeData& row) { return std::abs(row.Level - std::max(level, 1)); };
    return std::ranges::min(dataList, {}, distance).Level;
}

}   // namespace Components
