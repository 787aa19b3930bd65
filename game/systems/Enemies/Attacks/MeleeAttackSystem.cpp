/*
 * Drives the attack with a two-value state that the barrier tag's commands switch and UpdateLocal
 * polls. A strike runs the privately held damage ability, starts the cooldown and announces the
 * swing with AttackBeginCommand.
 */
#include "game/systems/Enemies/Attacks/MeleeAttackSystem.h"

#include "Scripts/Commands/Enemies.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Combat/Cooldowns.h"
#include "game/systems/GameFlow/BattleControl.h"

namespace Systems {

void MeleeAttackSystem::InitSystem() {
    damageAbility = new DamageAbilitySystem;
    // The owner is set first, so that the ability already has it when InitSystem runs.
    damageAbility->Owner = Owner;
    damageAbility->InitSystem();
}

void MeleeAttackSystem::UpdateLocal() {
    if (state != AttackState::InAttack) return;
    if (Owner->ContainsMask<OnCooldownTagComponent>() && cooldown->IsOnCooldown()) return;
    if (IsBattleOver(*Owner->World)) return;
    const auto* const stopped = Owner->GetComponent<StopedByBarrierTagComponent>();
    if (!stopped) return StopAttack();
    // A dead barrier only skips this update. The state stays InAttack, whereas a missing tag ends
    // the attack.
    if (!IsAliveAndNotDead(stopped->Barrier)) return;

    Entity& barrier = *stopped->Barrier.Entity;
    const auto* const tower = barrier.GetComponent<TowerBlocksHolderComponent>();
    // A barrier that holds no blocks component is itself the target. A tower with an empty block
    // list is not struck, and no cooldown starts.
    if (!tower)
        Strike(&barrier);
    else if (!tower->Blocks.empty())
        Strike(tower->GetClosestPart(GetPosition(*Owner)));
}

// Without a target the enemy swings at nothing.
void MeleeAttackSystem::Strike(Entity* target) {
    damageAbility->Execute(Owner, target, true);
    StartCooldown(*Owner, cooldown->CalculatedMaxValue());
    Owner->Command(AttackBeginCommand{});
}

}   // namespace Systems
