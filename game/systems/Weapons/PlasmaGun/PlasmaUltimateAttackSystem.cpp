#include "game/systems/Weapons/PlasmaGun/PlasmaUltimateAttackSystem.h"

#include "engine/physics/Physics.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void PlasmaUltimateAttackSystem::Attack(float progress) {
    if (progress >= 1) return;
    if (IsHitDue()) towerWeapons.ForEach([this](Entity& weapon) { HitArea(weapon); });
    // The point moves after the hit: the guns turn to it in the late update, in time for the next hit.
    MovePoint(attackPoint->AttackPoint, progress, 1);
}

void PlasmaUltimateAttackSystem::HitArea(Entity& weapon) {
    const auto* const plasma = weapon.GetComponent<Collider2DComponent>();
    const auto damage = DamageOf(weapon);
    if (!plasma || !plasma->Get() || !damage) return;
    Physics::Current().FindOverlapping(*plasma->Get(), contactFilter->Filter2D, hits);
    HurtEnemies(weapon, *damage);
}

}   // namespace Systems
