#pragma once

#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/core/Injected.h"
#include "game/systems/Weapons/SweepAnimationSystem.h"

namespace Systems {

/// [Weapon, Animation] Turns the plasma guns to the ultimate's attack point.
class PlasmaUltimateAttackAnimationSystem final
    : public SystemOf<PlasmaUltimateAttackAnimationSystem, SweepAnimationSystem> {
protected:
    std::int32_t WeaponId() const override { return Identifiers::PlasmaGun; }
    const glm::vec3& AttackPoint() const override { return attackPoint->AttackPoint; }

private:
    Required<CurrentPlasmaAttackPointComponent> attackPoint{this};
};

}   // namespace Systems
