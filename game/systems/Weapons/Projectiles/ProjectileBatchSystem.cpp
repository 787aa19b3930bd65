/*
 * Late in each frame of the battle, compares the volley records in the shared batches component
 * with the projectiles in the filter, and erases the records that match none.
 */
#include "game/systems/Weapons/Projectiles/ProjectileBatchSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"

namespace Systems {

void ProjectileBatchSystem::InitSystem() {
    projectiles = &Owner->World->GetFilter(Filter::Get<ProjectileBatchComponent>(), Filter::Get<IsDeadTagComponent>());
}

void ProjectileBatchSystem::UpdateLateLocal() {
    if (!gameState || !gameState->IsNeededState(Identifiers::BattleState)) return;
    // Each record scans the projectiles up to the first match. With records 3 and 4 and one
    // projectile left of volley 4, only record 3 goes.
    std::erase_if(batches->ProjectileBatchesWithShotTargets, [this](const auto& batch) {
        return !projectiles->FirstOrDefault([&](const Entity& projectile) {
            const auto* const own = projectile.GetComponent<ProjectileBatchComponent>();   // it may be gone by now
            return own && own->BatchId == batch.first;
        });
    });
}

}   // namespace Systems
