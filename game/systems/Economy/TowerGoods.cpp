/*
 * Finds blocks in the tower's column and keeps count of the gold spent on them. The column is
 * looked up anew in each call, so a place is good only until the blocks change.
 */
#include "game/systems/Economy/TowerGoods.h"

#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/EntityManager.h"
#include "framework/core/counters/CountersHolderComponent.h"

#include <algorithm>
#include <span>

namespace Systems {

namespace {

std::span<const AliveEntity> Column() {
    const auto* const holder =
        EntityManager::Default().GetComponentFromSingleTag<TowerTagComponent, TowerBlocksHolderComponent>();
    // Without a tower the column is empty, so the count is 0 and no block has a place.
    if (!holder) return {};
    return holder->Blocks;
}

}   // namespace

int PlaceInTower(const Entity* block) {
    const auto column = Column();
    const auto found = std::ranges::find(column, block, &AliveEntity::Get);
    // Null is refused whatever the search finds, since a slot without an entity could match it.
    return !block || found == column.end() ? -1 : static_cast<int>(found - column.begin());
}

int BlocksInTower() { return static_cast<int>(Column().size()); }

void AddSellCost(Entity& block, int gold) {
    auto& cost = block.GetOrAddComponent<CountersHolderComponent>().GetOrAddIntCounter(Identifiers::SellCost);
    // The helper's result is added to the cost as a change, and does not replace it.
    cost.ChangeValue(GoldUpToTheLimit(cost.Value(), gold));
}

}   // namespace Systems
