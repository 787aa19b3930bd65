// What purchases and upgrades share about the blocks that they work on.
#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

// From 0 at the bottom. -1 for what is not in the column, such as a block that was sold in this frame.
int PlaceInTower(const Entity* block);
int BlocksInTower();   // with the hero

// Selling a block returns all gold that went into it and its weapon.
void AddSellCost(Entity& block, int gold);

}   // namespace Systems
