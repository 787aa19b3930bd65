#pragma once

#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/Weapons/SweepAttackSystem.h"

namespace Systems {

/// [Weapon, Abilities] The laser ultimate: all laser guns sweep the field, and hurt every enemy along their beams.
class LaserUltimateAttackSystem final : public SystemOf<LaserUltimateAttackSystem, SweepAttackSystem> {
protected:
    std::int32_t WeaponId() const override { return Identifiers::LaserGun; }
    void Attack(float progress) override;
    void Release(Entity& weapon) override;

private:
    void HitAlongBeam(const Entity& weapon);

    Required<CurrentLaserAttackPointComponent> attackPoint{this};
};

}   // namespace Systems
