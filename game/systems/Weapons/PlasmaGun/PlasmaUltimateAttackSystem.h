#pragma once

#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/Weapons/SweepAttackSystem.h"

namespace Systems {

/// [Weapon, Abilities] The plasma ultimate: all plasma guns sweep the field, and hurt every enemy within their
/// colliders.
class PlasmaUltimateAttackSystem final : public SystemOf<PlasmaUltimateAttackSystem, SweepAttackSystem> {
protected:
    std::int32_t WeaponId() const override { return Identifiers::PlasmaGun; }
    void Attack(float progress) override;

private:
    void HitArea(Entity& weapon);

    Required<CurrentPlasmaAttackPointComponent> attackPoint{this};
};

}   // namespace Systems
