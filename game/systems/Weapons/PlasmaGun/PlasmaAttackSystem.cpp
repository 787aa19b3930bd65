/*
 * Damages whatever lies within the gun's collider at each hit; without a collider, nothing
 * happens.
 */
#include "game/systems/Weapons/PlasmaGun/PlasmaAttackSystem.h"

namespace Systems {

void PlasmaAttackSystem::Hit(Entity& gun, float damage) {
    const auto* const plasma = gun.GetComponent<Collider2DComponent>();
    if (plasma && plasma->Get()) area.HurtWithin(*plasma->Get(), contactFilter->Filter2D, &gun, damage);
}

}   // namespace Systems
