/*
 * Ends a running burst when the attack is switched off, before the base class handles the same
 * call, and deals each hit to the gun's current target, or to nobody if that target is not alive.
 */
#include "game/systems/Weapons/LaserGun/LaserAttackSystem.h"

#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void LaserAttackSystem::Execute(Entity* owner, Entity* target, bool enable) {
    if (isAttacking && !enable) EndBurst();   // an interrupted burst costs the whole cooldown
    BurstAttackSystem::Execute(owner, target, enable);
}

void LaserAttackSystem::Hit(Entity& gun, float damage) {
    const auto* const target = gun.GetComponent<CurrentAttackTargetComponent>();
    if (target && IsAliveAndNotDead(target->CurrentTarget)) Damage(*target->CurrentTarget.Entity, &gun, damage);
}

}   // namespace Systems
