#pragma once

#include "game/systems/Weapons/BurstAttackSystem.h"

namespace Systems {

/// [Weapon, Abilities] The laser gun's burst: each hit hurts the target that the gun has at that moment.
class LaserAttackSystem final : public SystemOf<LaserAttackSystem, BurstAttackSystem> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;

protected:
    void Hit(Entity& gun, float damage) override;
};

}   // namespace Systems
