/*
 * Ends a projectile's contact in one of two ways: its entity is destroyed at the end of the frame,
 * or only its collider and sprites are switched off. Each way has one system for enemies and one
 * for the tower.
 */
#include "game/systems/Weapons/Projectiles/OnCollisionSystems.h"

#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "game/systems/Combat/Damage.h"

#include <utility>

namespace Systems {

void DestroyOnCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    // The order matters: the flag is set only after the enemy test passes, so contact with
    // something else does not use up the single request.
    if (UnitBehind<EnemyTagComponent>(command.Collider) && !std::exchange(collisionHappened, true))
        VOSKDestroyEndOfFrame(*Owner);
}

void DestroyOnCollisionWithTowerSystem::CommandReact(const Trigger2dEnterCommand& command) {
    // Logged before the tower test, so colliders that are then ignored are named too.
    if (command.Collider) VOSKDebug::Log("Collide with " + command.Collider->Object().Name());
    if (UnitBehind<TowerPartTagComponent>(command.Collider)) VOSKDestroyEndOfFrame(*Owner);
}

void BaseHideOnCollisionSystem::Show(bool isShown) {
    if (collider->Get()) collider->Get()->SetEnabled(isShown);
    for (const auto& part : renderers->Get())
        if (part && part->SpriteRenderer()) part->SpriteRenderer()->SetEnabled(isShown);
}

void HideOnCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    if (UnitBehind<EnemyTagComponent>(command.Collider)) Show(false);
}

void HideOnCollisionWithTowerSystem::CommandReact(const Trigger2dEnterCommand& command) {
    // Looks for the tower's own tag, while the destroying system above looks for the tag of a
    // tower part.
    if (UnitBehind<TowerTagComponent>(command.Collider)) Show(false);
}

}   // namespace Systems
