/*
 * Turns trigger contacts into the destruction of the projectile at the end of the frame, so it
 * still exists for the rest of the frame.
 */
#include "game/systems/Weapons/Projectiles/DestroyOnCollisionSystems.h"

#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "game/systems/Combat/Damage.h"

#include <utility>

namespace Systems {

void DestroyOnCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    // The flag is set only by an enemy. A second enemy touched later finds it true, and
    // destruction is not requested twice.
    if (UnitBehind<EnemyTagComponent>(command.Collider) && !std::exchange(collisionHappened, true))
        VOSKDestroyEndOfFrame(*Owner);
}

void DestroyOnCollisionWithTowerSystem::CommandReact(const Trigger2dEnterCommand& command) {
    if (command.Collider) VOSKDebug::Log("Collide with " + command.Collider->Object().Name());
    if (UnitBehind<TowerPartTagComponent>(command.Collider)) VOSKDestroyEndOfFrame(*Owner);
}

}   // namespace Systems
