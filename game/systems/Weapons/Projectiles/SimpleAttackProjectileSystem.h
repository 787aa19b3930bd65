#pragma once

#include "Scripts/Components/Movement/MoveComponents.h"
#include "game/systems/Weapons/Projectiles/AttackProjectileSystem.h"

namespace Systems {

/// [Abilities, Projectiles] Fires one projectile straight out of the muzzle.
class SimpleAttackProjectileSystem final : public SystemOf<SimpleAttackProjectileSystem, AttackProjectileSystem> {
protected:
    int WarmupCount() const override { return 8; }
    void Shoot() override { Launch({.speed = moveSpeed->Value()}); }

private:
    Required<MoveSpeedComponent> moveSpeed{this};
};

}   // namespace Systems
