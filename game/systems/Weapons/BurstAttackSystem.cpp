/*
 * Executing the ability only switches the burst on or off. The update then advances the burst's
 * clock and the ticker, and hits through the subclass.
 */
#include "game/systems/Weapons/BurstAttackSystem.h"

#include "game/systems/Combat/Cooldowns.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void BurstAttackSystem::Execute(Entity* /*owner*/, Entity* /*target*/, bool enable) {
    // Enabling a running burst again must not restart the ticker, or the next hit would be put
    // off.
    if (enable && !isAttacking) ticker.Restart();
    isAttacking = enable;
}

void BurstAttackSystem::UpdateLocal() {
    if (!isAttacking) return;
    currentAttackTime += foundation::Clock::DeltaTime();
    // Checked before the ticker, so a hit due in the frame that reaches the duration is dropped.
    if (currentAttackTime >= duration->Value()) return EndBurst();
    if (!ticker.Tick(timeBetweenAttack->Value())) return;

    Entity* const gun = AbilityOwner();
    const auto damage = IsAliveAndNotDead(gun) ? DamageOf(*gun) : std::nullopt;
    if (damage) Hit(*gun, *damage);
}

void BurstAttackSystem::EndBurst() {
    StartCooldown(*Owner, cooldown->Value());
    isAttacking = false;
    currentAttackTime = 0;
}

}   // namespace Systems
