#pragma once

#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "game/systems/Weapons/SweepAnimationSystem.h"

namespace Systems {

/// [Weapon, Animation] Turns the laser guns to the ultimate's attack point, and draws their beams to it.
class LaserUltimateAttackAnimationSystem final
    : public SystemOf<LaserUltimateAttackAnimationSystem, SweepAnimationSystem> {
protected:
    std::int32_t WeaponId() const override { return Identifiers::LaserGun; }
    const glm::vec3& AttackPoint() const override { return attackPoint->AttackPoint; }
    void Show(Entity& weapon) override;

private:
    Required<CurrentLaserAttackPointComponent> attackPoint{this};
};

}   // namespace Systems
