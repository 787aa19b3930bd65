#pragma once

#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "framework/core/Filter.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"

namespace Systems {

/// [Projectiles, Global] Forgets the targets of a volley once none of its projectiles is left.
class ProjectileBatchSystem final : public SystemOf<ProjectileBatchSystem, BaseSystem, ILateUpdatable> {
public:
    void InitSystem() override;
    void UpdateLateLocal() override;

private:
    Required<ProjectileBatchesGlobalComponent> batches{this};
    Single<GameStateComponent> gameState{this};
    EntitiesFilter* projectiles = nullptr;
};

}   // namespace Systems
