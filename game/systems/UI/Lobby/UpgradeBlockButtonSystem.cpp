/*
 * Draws a block's level and health, and then either the price of its next level or the look of the
 * highest one. On disposal it takes its mark off the block.
 */
#include "game/systems/UI/Lobby/UpgradeBlockButtonSystem.h"

#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/UI/ValueConverter.h"

namespace Systems {

void UpgradeBlockButtonSystem::BeforeDispose() { UnmarkBlock<AlreadyHaveBlockUpgradeUITagComponent>(); }

void UpgradeBlockButtonSystem::Draw(const Entity& block) {
    const int level = RankOf(block).Level;
    SetText(Identifiers::LevelText, LevelText(level));
    if (const auto* const health = block.GetComponent<HealthComponent>())
        SetText(Identifiers::HealthText, Helpers::ValueConverter::FloatToRoundedString(health->Value()));

    const BlocksUpgradeData* const row = table->TryGetBlocksUpgradeData(level);
    // A row holds the price of leaving its level. If the last row is 5, level 4 shows the cost in
    // row 4, and level 5 counts as the maximum. The early return below also keeps a missing row
    // from being read.
    const bool hasMaxLevel = !row || !table->TryGetBlocksUpgradeData(level + 1);
    ShowHolder(Identifiers::ButtonHolder, !hasMaxLevel);
    ShowHolder(Identifiers::MaxFrameHolder, hasMaxLevel);
    if (hasMaxLevel) return SetLook(Identifiers::MaxLevel, false);
    SetText(Identifiers::Text, std::to_string(row->Cost));
    DrawOffer(block, Identifiers::Active);
}

}   // namespace Systems
