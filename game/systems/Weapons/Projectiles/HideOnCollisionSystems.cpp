/*
 * Switches a projectile's collider and sprites off on contact, and on again through the same
 * method at initialisation.
 */
#include "game/systems/Weapons/Projectiles/HideOnCollisionSystems.h"

#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void BaseHideOnCollisionSystem::Show(bool isShown) {
    // The collider and each renderer may be missing, and the rest are still switched.
    if (collider->Get()) collider->Get()->SetEnabled(isShown);
    for (const auto& part : renderers->Get())
        if (part && part->SpriteRenderer()) part->SpriteRenderer()->SetEnabled(isShown);
}

void HideOnCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    // Disabling the collider along with the sprites keeps an unseen shot from touching anything
    // else.
    if (UnitBehind<EnemyTagComponent>(command.Collider)) Show(false);
}

void HideOnCollisionWithTowerSystem::CommandReact(const Trigger2dEnterCommand& command) {
    if (UnitBehind<TowerTagComponent>(command.Collider)) Show(false);
}

}   // namespace Systems
