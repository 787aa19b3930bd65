/*
 * Keeps the table of weapon damage and upgrade prices and answers questions about it. Setup copies
 * rows into the working table, from the defaults at Init or from whatever rows a caller passes
 * later, and lets each weapon, level and stage in once. The lookups scan that table and return
 * pointers into it, so a pointer must not be kept across another Setup.
 */
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"

#include "foundation/Fields.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>
#include <set>
#include <tuple>

namespace Components {

FieldTable WeaponLevelDataContainer::Fields() {
    return foundation::TableOf<&WeaponLevelDataContainer::WeaponId,
                               foundation::Within<&WeaponLevelDataContainer::Level, 0, maxLevelOrStage>,
                               foundation::Within<&WeaponLevelDataContainer::LevelStage, 0, maxLevelOrStage>,
                               foundation::AtLeast<&WeaponLevelDataContainer::UpgradeCost, 0>,
                               foundation::AtLeast<&WeaponLevelDataContainer::Damage, 0>>();
}

FieldTable WeaponUpgradeComponent::Fields() { return foundation::TableOf<&WeaponUpgradeComponent::defaultData>(); }

void WeaponUpgradeComponent::Setup(const std::vector<WeaponLevelDataContainer>& rows) {
    // The table is emptied before the rows are read, so the argument must not be the list that
    // Rows returns.
    weaponsLevelData.clear();
    std::set<std::tuple<std::int32_t, int, int>> steps;
    int warnings = 0;   // a sheet that is wrong as a whole must not flood the log
    for (const WeaponLevelDataContainer& row : rows) {
        // The set accepts a weapon, level and stage only once, so the first row wins and a later
        // one is dropped even if its cost or damage differs.
        if (steps.emplace(row.WeaponId, row.Level, row.LevelStage).second)
            weaponsLevelData.push_back(row);
        else if (++warnings <= 100)
            VOSKDebug::LogWarning("Information about weapon " + std::to_string(row.WeaponId) + " level " +
                                  std::to_string(row.Level) + " stage " + std::to_string(row.LevelStage) +
                                  " was duplicated");
    }
}

const WeaponLevelDataContainer* WeaponUpgradeComponent::TryGetLevelData(std::int32_t weapon, int level,
                                                                        int stage) const {
    const auto found = std::ranges::find_if(weaponsLevelData, [&](const WeaponLevelDataContainer& row) {
        return row.WeaponId == weapon && row.Level == level && row.LevelStage == stage;
    });
    return found == weaponsLevelData.end() ? nullptr : &*found;
}

const WeaponLevelDataContainer* WeaponUpgradeComponent::NearestLevelData(std::int32_t weapon, int level) const {
    // Pairs compare the level gap first; the negated stage then puts the highest stage in front.
    // With rows for levels 1 to 3, level 5 gives a gap of 2 for level 3, and its stage 2, as (2,
    // -2), beats its stage 0, as (2, 0). Levels below 1 count as 1.
    const auto distance = [&](const WeaponLevelDataContainer& row) {
        return std::pair(std::abs(row.Level - std::max(level, 1)), -row.LevelStage);
    };
    const WeaponLevelDataContainer* nearest = nullptr;
    for (const WeaponLevelDataContainer& row : weaponsLevelData)
        if (row.WeaponId == weapon && (!nearest || distance(row) < distance(*nearest))) nearest = &row;
    return nearest;
}

const WeaponLevelDataContainer* WeaponUpgradeComponent::TryGetNextStep(std::int32_t weapon, Rank rank) const {
    // The bound also keeps the additions below from overflowing. From level 2 stage 1 the search
    // tries level 2 stage 2, then level 3 stage 0.
    if (std::max(rank.Level, rank.Stage) > maxLevelOrStage) return nullptr;   // a damaged save may hold any number
    const WeaponLevelDataContainer* const nextStage = TryGetLevelData(weapon, rank.Level, rank.Stage + 1);
    return nextStage ? nextStage : TryGetLevelData(weapon, rank.Level + 1, 0);
}

}   // namespace Components
