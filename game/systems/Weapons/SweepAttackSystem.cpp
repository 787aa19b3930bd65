/*
 * Holds two steps for sweeping ultimates: placing the attack point by progress, and dealing damage
 * to the units behind the colliders in `hits`.
 */
#include "game/systems/Weapons/SweepAttackSystem.h"

#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/World.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/Views/BodyBoundsComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void SweepAttackSystem::MovePoint(glm::vec3& point, float progress, float fieldRatio) const {
    constexpr float offsetFromTower = 0.3f;
    const Core::World& world = *Owner->World;
    const Entity* const tower = world.GetEntityBySingleComponent<TowerTagComponent>();
    const auto* const field = world.GetSingleComponent<FieldInfoComponent>();
    const auto* const body = IsAlive(tower) ? tower->GetComponent<BodyBoundsProviderComponent>() : nullptr;
    // Without a field, or a living tower with a body, the point keeps its last value.
    if (!field || !body || !body->Get()) return;
    // The sweep begins just right of the tower's body. With that edge at 1, a field 10 wide, and
    // ratio and progress both 0.5, x is 1.3 + 2.5 = 3.8.
    const float start = body->Get()->Bounds().max.x + offsetFromTower;
    point = {start + progress * fieldRatio * field->FieldBounds.Size().x, GetPosition(*tower).y, 0};
}

void SweepAttackSystem::HurtEnemies(Entity& dealer, float weaponDamage) {
    for (const Collider* const hit : hits) {
        Entity* const target = EntityBehind(hit);
        // Tested for each collider, not once per unit, because an earlier hit in this loop may
        // have killed the same target.
        if (!IsAliveAndNotDead(target)) continue;
        if (target->ContainsMask<EnemyTagComponent>())
            Damage(*target, &dealer, weaponDamage * damageMultiplier->multiplier);
        else
            VOSKDebug::Log("Target " + target->ID + " is not enemy");
    }
}

}   // namespace Systems
