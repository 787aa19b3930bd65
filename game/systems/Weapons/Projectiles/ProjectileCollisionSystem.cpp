/*
 * Handles two separate ends of a flight. A trigger contact runs the ability at most once per
 * projectile, and the shared batches component keeps projectiles of one volley from hitting the
 * same enemy. The height check in the update ends the projectile whether or not it has hit.
 */
#include "game/systems/Weapons/Projectiles/ProjectileCollisionSystem.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void ProjectileCollisionSystem::InitSystem() {
    if (const auto* const ground = Owner->GetComponent<TargetYLevelComponent>()) yLevel = ground->YLevel;
}

void ProjectileCollisionSystem::CommandReact(const Trigger2dEnterCommand& command) {
    Entity* const enemy = hasFirstCollision ? nullptr : UnitBehind<EnemyTagComponent>(command.Collider);
    if (!enemy) return;
    const auto* const batch = Owner->GetComponent<ProjectileBatchComponent>();
    // A refused hit returns before the flag is set, so the projectile can still hit another enemy.
    if (batch && !batches->AddHit(batch->BatchId, *enemy)) return;
    hasFirstCollision = true;
    Owner->Command(ExecuteAbilityCommand{.Target = enemy, .Owner = Owner, .Enabled = true});
}

void ProjectileCollisionSystem::UpdateLocal() {
    if (!yLevel || transform->Position().y > *yLevel) return;
    // Cleared first, so that the ground action cannot run again if another update comes before the
    // entity is gone.
    yLevel.reset();
    actions->ExecuteAction(Identifiers::CollideWithGround);
    VOSKDestroyEndOfFrame(*Owner);
}

}   // namespace Systems
