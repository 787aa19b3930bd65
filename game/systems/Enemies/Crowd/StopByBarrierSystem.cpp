/*
 * Turns the touches of the barrier's trigger into a tag on the enemy, which names this system's
 * owner as the barrier. Each command is first resolved to an entity, and a change of the tag is
 * then announced to its listeners.
 */
#include "game/systems/Enemies/Crowd/StopByBarrierSystem.h"

#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "game/systems/Combat/Damage.h"

namespace Systems {

void StopByBarrierSystem::CommandReact(const Trigger2dEnterCommand& command) {
    if (Entity* const enemy = EntityBehind(command.Collider.get()); IsAliveAndNotDead(enemy)) ReactActorEnter(*enemy);
}

void StopByBarrierSystem::CommandReact(const Trigger2dExitCommand& command) {
    // Unlike entering, leaving also counts for a dead enemy, so its tag comes off too.
    if (Entity* const enemy = EntityBehind(command.Collider.get())) ReactActorExit(*enemy);
}

void StopByBarrierSystem::ReactActorEnter(Entity& enemy) {
    auto& stop = enemy.GetOrAddComponent<StopedByBarrierTagComponent>();
    stop.Barrier = Owner;
    AddComponentReactLocal(stop);
}

void StopByBarrierSystem::ReactActorExit(Entity& enemy) {
    auto* const stop = enemy.GetComponent<StopedByBarrierTagComponent>();
    // An enemy that was never tagged has nothing to announce.
    if (!stop) return;
    enemy.RemoveComponent<StopedByBarrierTagComponent>();   // first, so that the listeners find the enemy free to move
    enemy.Command(RemoveComponentReactLocalCommand<StopedByBarrierTagComponent>{*stop});
}

}   // namespace Systems
