#pragma once

#include "game/systems/Weapons/BurstAttackSystem.h"

namespace Systems {

// Hurts the gun's current target, whoever that is at each hit.
class LaserAttackSystem final : public SystemOf<LaserAttackSystem, BurstAttackSystem> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;

protected:
    void Hit(Entity& gun, float damage) override;
};

}   // namespace Systems
