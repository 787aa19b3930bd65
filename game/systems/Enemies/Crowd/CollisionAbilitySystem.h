/*
 * Joins two independent jobs that meet only in the owner: barrier tags control the passive
 * ability, and trigger contacts maintain StoppedByEnemyTagComponent. Neither job keeps state in
 * the system itself, so what is current must be read from the owner's components.
 */
#pragma once

#include "Scripts/Commands/Enemies.h"
#include "Scripts/Components/Abilities/AbilityComponents.h"
#include "Scripts/Components/Enemies/SpawnComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

/// [Enemy, Abilities, Physics] Keeps an enemy's passive ability on the tower while the enemy is at the barrier, and
/// reports to the crowd when the enemy runs into another one.
class CollisionAbilitySystem final
    : public SystemOf<CollisionAbilitySystem, BaseSystem,
                      IReactCommand<AddComponentReactLocalCommand<StopedByBarrierTagComponent>>,
                      IReactCommand<RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>>,
                      IReactCommand<RemoveSlowDownEffectCommand>, IReactCommand<Trigger2dExitCommand>,
                      IReactCommand<Trigger2dEnterCommand>> {
public:
    void BeforeDispose() override;
    void CommandReact(const AddComponentReactLocalCommand<StopedByBarrierTagComponent>&) override;
    void CommandReact(const RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>&) override;
    // The target comes with the command, so this switch-off does not look up the tower.
    void CommandReact(const RemoveSlowDownEffectCommand& command) override { SwitchPassive(command.Target, false); }
    void CommandReact(const Trigger2dExitCommand& command) override;
    void CommandReact(const Trigger2dEnterCommand& command) override;

private:
    // Addresses the ability by its id, with this enemy as its owner; false switches it off.
    void SwitchPassive(Entity* target, bool enable);
    void ReactActorEnter(Entity& other);
    // Undoes ReactActorEnter only for the recorded obstacle.
    void ReactActorExit(const Entity& other);
    void HandleStoppedBy(Entity& obstacle);
    // Compares x alone and is false for a target without a transform.
    bool IsTargetInFront(const Entity& target) const;

    // Compared with the other enemy's line before a contact counts.
    Required<RoadLineComponent> roadLine{this};
    // Supplies the id of the passive ability that SwitchPassive executes.
    Required<ColliderAbilityHolderComponent> abilityHolder{this};
};

}   // namespace Systems
