#pragma once

#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "game/systems/Weapons/Projectiles/AttackProjectileSystem.h"

namespace Systems {

/// [Abilities, Projectiles] Fires a fan of pellets, which come down on different lines of the road.
class ShrapnelAttackProjectileSystem final : public SystemOf<ShrapnelAttackProjectileSystem, AttackProjectileSystem> {
protected:
    int WarmupCount() const override { return 16; }
    void Shoot() override;

private:
    Required<RandomMoveSpeedComponent> moveSpeed{this};
    Required<ShrapnelComponent> shrapnel{this};
    Single<ProjectileBatchesGlobalComponent> batches{this};
    Single<FieldInfoComponent> field{this};
};

}   // namespace Systems
