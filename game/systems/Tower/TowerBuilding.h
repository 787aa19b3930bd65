// Creates the parts of the tower, and initialises them.
#pragma once

#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <optional>

namespace Systems {

// Places a block on top of the column; the caller adds it to the tower's list. Null if it has ended itself during its
// start. Without a level, as for the hero, the block keeps its container's level and health.
Entity* CreateBlock(Entity& tower, const ActorContainer& container, std::optional<int> level = {});

// Also gives the block that level's health, as its base and its current value.
void SetBlockLevel(Entity& block, int level);

// Mounts a weapon in the block's holder; null if it can't be made. Without data the weapon keeps its container's level
// and damage.
Entity* CreateWeapon(Entity& block, const ActorContainer& container, std::optional<WeaponData> data = {});

}   // namespace Systems
