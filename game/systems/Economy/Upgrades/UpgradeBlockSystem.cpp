/*
 * Raises a tower block by one level along its table. The row of the current level gives the price,
 * and the row above it must exist for the step to be allowed.
 */
#include "game/systems/Economy/Upgrades/UpgradeBlockSystem.h"

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Commands/Tower.h"
#include "framework/core/EntityManager.h"
#include "game/systems/Economy/TowerGoods.h"
#include "game/systems/Services/ShopAnalytics.h"
#include "game/systems/Tower/TowerBuilding.h"

namespace Systems {

void UpgradeBlockSystem::ListPrices() {
    // The cost in the row of level 3 pays for the step from 3 to 4.
    for (const BlocksUpgradeData& row : table->Rows()) AddPrice({row.Level}, row.Cost);
}

bool UpgradeBlockSystem::HasNextStep(const Entity& block) const {
    return PlaceInTower(&block) >= 0 && table->TryGetBlocksUpgradeData(RankOf(block).Level + 1);
}

void UpgradeBlockSystem::TakeStep(Entity& block, int paid) {
    const int level = RankOf(block).Level;
    // The event is built before the level is set, so it describes the block as it was when the
    // gold was paid.
    EntityManager::Command(UpgradeBoxEvent(block, paid, level));
    SetBlockLevel(block, level + 1);
    AddSellCost(block, paid);
    block.Command(PlayAnimationCommand{Identifiers::Upgrade});
    block.Command(UpdateVisualToLevelCommand{level + 1});
}

}   // namespace Systems
