#pragma once

#include "Scripts/Components/Movement/MoveComponents.h"
#include "game/systems/Weapons/Projectiles/AttackProjectileSystem.h"

namespace Systems {

class SimpleAttackProjectileSystem final : public SystemOf<SimpleAttackProjectileSystem, AttackProjectileSystem> {
protected:
    int ShotsAtHand() const override { return 8; }
    void Shoot() override { Launch({.speed = moveSpeed->Value()}); }

private:
    Required<MoveSpeedComponent> moveSpeed{this};
};

}   // namespace Systems
