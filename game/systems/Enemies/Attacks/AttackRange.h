#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

// Only the distance along the road counts, and an enemy behind the tower is always in range. False without a tower.
bool IsTowerInRange(const Entity& enemy, float range);

}   // namespace Systems
