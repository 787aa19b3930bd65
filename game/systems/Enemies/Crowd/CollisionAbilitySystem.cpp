/*
 * Turns tag changes and trigger contacts into commands. Gaining or losing the barrier tag switches
 * the passive ability on the tower through SwitchPassive. Entering another enemy's trigger may
 * record that enemy as the obstacle and send StoppedCommand, and leaving it clears the record.
 * Enemies advance towards smaller x, which decides who is in front.
 */
#include "game/systems/Enemies/Crowd/CollisionAbilitySystem.h"

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

namespace {

Entity* Tower() { return EntityManager::Default().GetEntityBySingleComponent<TowerTagComponent>(); }

}   // namespace

// An enemy that is destroyed without dying must not leave its slow-down on the tower.
void CollisionAbilitySystem::BeforeDispose() {
    if (IsQuitting()) return;   // its ability may have ended already
    // The target comes from the tag and not from Tower(), so the ability is switched off on the
    // very barrier that was recorded.
    if (const auto* const stop = Owner->GetComponent<StopedByBarrierTagComponent>())
        SwitchPassive(stop->Barrier.Get(), false);
}

void CollisionAbilitySystem::CommandReact(const AddComponentReactLocalCommand<StopedByBarrierTagComponent>&) {
    SwitchPassive(Tower(), true);
}

void CollisionAbilitySystem::CommandReact(const RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>&) {
    SwitchPassive(Tower(), false);
}

void CollisionAbilitySystem::SwitchPassive(Entity* target, bool enable) {
    Owner->Command(ExecuteAbilityByIDCommand{abilityHolder->PassiveAbilityId(), target, Owner, enable});
}

void CollisionAbilitySystem::CommandReact(const Trigger2dEnterCommand& command) {
    if (Entity* const other = EntityBehind(command.Collider.get())) ReactActorEnter(*other);
}

void CollisionAbilitySystem::CommandReact(const Trigger2dExitCommand& command) {
    if (const Entity* const other = EntityBehind(command.Collider.get())) ReactActorExit(*other);
}

void CollisionAbilitySystem::ReactActorEnter(Entity& other) {
    const auto* const otherLine = other.GetComponent<RoadLineComponent>();
    // Contacts count only between enemies on the same road line; bodies of neighbouring lines may
    // overlap freely.
    if (!other.ContainsMask<EnemyTagComponent>() || !otherLine || otherLine->LineId != roadLine->LineId) return;
    // A climbing enemy takes no new obstacle, since it touches the bodies that it climbs over.
    if (Owner->ContainsMask<JumpingInProgressTagComponent>()) return;

    const auto* const otherStop = other.GetComponent<StoppedByEnemyTagComponent>();
    // If the other enemy already waits for this one, position alone must not make this one wait
    // too, or both would stand still. An enemy at the barrier is an obstacle in either case.
    const bool waitsForThisEnemy = otherStop && otherStop->Enemy.Get() == Owner;
    if (other.ContainsMask<StopedByBarrierTagComponent>() || (!waitsForThisEnemy && IsTargetInFront(other)))
        HandleStoppedBy(other);
}

bool CollisionAbilitySystem::IsTargetInFront(const Entity& target) const {
    // An enemy at x 5 has a target at 3 in front of it. At equal x neither is in front of the
    // other.
    return target.ContainsMask<RunhostTransformComponent>() && GetPosition(*Owner).x > GetPosition(target).x;
}

void CollisionAbilitySystem::HandleStoppedBy(Entity& obstacle) {
    // An existing tag is reused, so a newer obstacle replaces the older one.
    Owner->GetOrAddComponent<StoppedByEnemyTagComponent>().Enemy = &obstacle;
    AddComponentReactLocal(Owner->GetOrAddComponent<MovingHorizontalByCrowdTagComponent>());
    EntityManager::Command(StoppedCommand{Owner, &obstacle});
}

void CollisionAbilitySystem::ReactActorExit(const Entity& other) {
    auto* const stop = Owner->GetComponent<StoppedByEnemyTagComponent>();
    // Leaving a body other than the recorded obstacle changes nothing.
    if (!stop || stop->Enemy.Get() != &other) return;
    // The reaction is sent while the component still exists, because it takes a reference to it.
    RemoveComponentReactLocal(*stop);
    Owner->RemoveComponent<StoppedByEnemyTagComponent>();
}

}   // namespace Systems
