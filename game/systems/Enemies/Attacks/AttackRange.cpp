/*
 * Tests the signed x difference strictly: an enemy at 7 and a tower at 2 are in range for 6, but
 * not for 5.
 */
#include "game/systems/Enemies/Attacks/AttackRange.h"

#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/World.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

bool IsTowerInRange(const Entity& enemy, float range) {
    const Entity* const tower = enemy.World->GetEntityBySingleComponent<TowerTagComponent>();
    return tower && GetPosition(enemy).x - GetPosition(*tower).x < range;
}

}   // namespace Systems
