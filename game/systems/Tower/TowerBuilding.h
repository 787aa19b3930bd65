// Creates the parts of the tower. A returned entity is initialised; the result is null if its tower or block was
// destroyed during the spawn.
#pragma once

#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "foundation/Task.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <optional>

namespace Systems {

// Places a block on top of the column; the caller adds it to the tower's list. Without a level, as for the hero, the
// block keeps its container's level and health.
foundation::Task<Entity*> CreateBlock(AliveEntity tower, const ActorContainer& container,
                                      std::optional<int> level = {});

// Also gives the block that level's health, as its base and its current value.
void SetBlockLevel(Entity& block, int level);

// Mounts a weapon in the block's holder; null if it can't be made. Without data the weapon keeps its container's level
// and damage.
foundation::Task<Entity*> CreateWeapon(AliveEntity block, const ActorContainer& container,
                                       std::optional<WeaponData> data = {});

}   // namespace Systems
