// Makes the parts of the tower. Each is live when it is there; it is null when what it belongs to has gone meanwhile.
#pragma once

#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "foundation/Task.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/containers/EntityContainer.h"

#include <optional>

namespace Systems {

// On top of the column, but not a part of it yet.
foundation::Task<Entity*> CreateBlock(AliveEntity tower, const ActorContainer& container);
void SetBlockLevel(Entity& block, int level);   // with the health that it has then

// In the block's holder. Without data it stays as its container says.
foundation::Task<Entity*> CreateWeapon(AliveEntity block, const ActorContainer& container,
                                       std::optional<WeaponData> data = {});

}   // namespace Systems
