// An ultimate: for a while all weapons of one kind on the tower fight together. It is an ability of the hero, and costs
// energy. A weapon that takes part has an UltimateInProgressTagComponent.
//
// It ends when its time is over, when it is switched off, or with the hero.
#pragma once

#include "Scripts/Components/Combat/AttackComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"
#include "game/systems/Weapons/TowerWeapons.h"

namespace Systems {

class UltimateAttackSystem : public Reacting<BaseAbilitySystem, IUpdatable> {
public:
    void InitSystem() override;
    void Execute(Entity* owner, Entity* target, bool enable) override;
    void UpdateLocal() override;
    void BeforeDispose() override;

protected:
    virtual std::int32_t WeaponId() const = 0;
    virtual void Start() {}
    virtual void Attack(float progress) = 0;   // called each frame; progress ends at 1
    virtual void Release(Entity& weapon);      // called for each weapon when the ultimate ends
    virtual float Duration() const { return duration->Value(); }

    TowerWeapons towerWeapons;
    float currentAttackTime = 0;   // seconds

private:
    void End();

    Required<AttackDurationComponent> duration{this};
    bool isAttacking = false;
};

}   // namespace Systems
