#pragma once

#include "Scripts/Components/Movement/MoveComponents.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "Scripts/Components/Weapons/UltimateComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "game/systems/Weapons/UltimateAttackSystem.h"

namespace Systems {

/// [Weapon, Abilities] The saw ultimate: all saws charge up and launch their discs across the field. The discs reappear
/// when it ends.
class SawUltimateAttackSystem final : public SystemOf<SawUltimateAttackSystem, UltimateAttackSystem> {
public:
    void InitSystem() override;
    void Execute(Entity* owner, Entity* target, bool enable) override;

protected:
    std::int32_t WeaponId() const override { return Identifiers::Saw; }
    void Start() override { isWarmUp = isLunched = false; }
    void Attack(float progress) override;
    void Release(Entity& weapon) override;
    float Duration() const override;

private:
    void Launch(Entity& weapon);

    Required<ProjectileHolderComponent> projectileHolder{this};
    Required<MoveSpeedComponent> moveSpeed{this};
    Required<DamageMultiplierComponent> damageMultiplier{this};
    bool isWarmUp = false, isLunched = false;
};

}   // namespace Systems
