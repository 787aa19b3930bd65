/*
 * Moves the shared attack point as the ultimate progresses, and when a hit is due, searches the
 * line from each participating gun's muzzle to that point.
 */
#include "game/systems/Weapons/LaserGun/LaserUltimateAttackSystem.h"

#include "Scripts/Components/Weapons/LaserComponents.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "engine/physics/Physics.h"
#include "framework/engine-binding/components/Views/SpawnPointComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void LaserUltimateAttackSystem::Attack(float progress) {
    constexpr float fieldRatio = 0.8f;
    MovePoint(attackPoint->AttackPoint, progress, fieldRatio);
    // At the end the point still takes its last position, but no hit follows.
    if (progress >= 1 || !IsHitDue()) return;
    towerWeapons.ForEach([this](Entity& weapon) {
        // A gun without the tag is not part of this ultimate and deals no damage here.
        if (weapon.ContainsMask<UltimateInProgressTagComponent>()) HitAlongBeam(weapon);
    });
}

void LaserUltimateAttackSystem::HitAlongBeam(const Entity& weapon) {
    Entity* const hero = AbilityOwner();
    const auto* const muzzle = weapon.GetComponent<SpawnPointMonoComponentProviderComponent>();
    const auto damage = DamageOf(weapon);
    // The damage value comes from the gun, but the hero is passed on as the one who deals it, so a
    // dead hero's guns hurt nobody.
    if (!IsAliveAndNotDead(hero) || !muzzle || !muzzle->Get() || !damage) return;
    Physics::Current().FindOnLine(muzzle->Get()->Position(), attackPoint->AttackPoint, contactFilter->Filter2D, hits);
    HurtEnemies(*hero, *damage);
}

void LaserUltimateAttackSystem::Release(Entity& weapon) {
    if (!weapon.ContainsMask<UltimateInProgressTagComponent>()) return;   // its own attack owns the beam
    weapon.RemoveComponent<ShowLaserAttackTagComponent>();
    SweepAttackSystem::Release(weapon);
}

}   // namespace Systems
