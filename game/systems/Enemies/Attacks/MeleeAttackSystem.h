// An enemy that the barrier holds strikes the nearest block of the tower, once in each cooldown.
#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/Combat/DamageAbilitySystem.h"

namespace Systems {

class MeleeAttackSystem
    : public Reacting<BaseSystem, IUpdatable, IReactCommand<AddComponentReactLocalCommand<StopedByBarrierTagComponent>>,
                      IReactCommand<RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>>> {
public:
    void InitSystem() override;
    void UpdateLocal() override;
    void CommandReact(const AddComponentReactLocalCommand<StopedByBarrierTagComponent>&) override {
        state = AttackState::InAttack;
    }
    void CommandReact(const RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>&) override { StopAttack(); }
    void StopAttack() { state = AttackState::Default; }

private:
    enum class AttackState { Default, InAttack };

    void Strike(Entity* target);

    Required<CooldownComponent> cooldown{this};
    AttackState state = AttackState::Default;
    Ref<DamageAbilitySystem> damageAbility;   // not among the entity's systems, so that no command executes it
};

/// [Enemy, Damage] The melee attack of a walker: it strikes the nearest block while the barrier holds it.
class CommonAttackSystem final : public SystemOf<CommonAttackSystem, MeleeAttackSystem> {};

/// [Enemy, Damage] The melee attack of an enemy with a saw. It follows the same rules as CommonAttackSystem.
class SawAttackSystem final : public SystemOf<SawAttackSystem, MeleeAttackSystem> {};

}   // namespace Systems
