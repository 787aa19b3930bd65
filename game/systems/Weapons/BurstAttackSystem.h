// The automatic attack of guns that fire in bursts. While one lasts it hits at regular intervals, the first time after
// a whole one. Then the ability is on cooldown.
#pragma once

#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/Abilities/BaseAbilitySystem.h"
#include "game/systems/Combat/Ticker.h"

namespace Systems {

class BurstAttackSystem : public Reacting<BaseAbilitySystem, IUpdatable> {
public:
    void Execute(Entity* owner, Entity* target, bool enable) override;
    void UpdateLocal() override;

protected:
    virtual void Hit(Entity& gun, float damage) = 0;
    void EndBurst();

    bool isAttacking = false;

private:
    Required<CooldownComponent> cooldown{this};
    Required<AttackDurationComponent> duration{this};
    Required<TimeBetweenAttackComponent> timeBetweenAttack{this};
    float currentAttackTime = 0;   // seconds
    Ticker ticker;
};

}   // namespace Systems
