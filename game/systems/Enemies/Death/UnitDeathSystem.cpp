/*
 * Plays out a unit's death as a row of separately guarded steps, then waits and destroys the
 * entity. Reward and death action come first, while the unit is still whole; the next steps undo
 * the ties to a barrier or to an enemy in front, and the last one ends movement and collisions.
 * The body stays in the world, harmless, until the wait is over.
 */
#include "game/systems/Enemies/Death/UnitDeathSystem.h"

#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/Enemies.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/physics/RigidBody.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/physics/CollisionProvider.h"
#include "game/systems/Enemies/Death/DeathSteps.h"
#include "game/systems/Enemies/Movement/MoveSystem.h"

namespace Systems {

namespace {
constexpr int layerThatMeetsNothing = 0;
}   // namespace

foundation::Task<> UnitDeathSystem::DieReact() {
    // Held in the coroutine's own frame. After the wait this system may be gone together with its
    // unit, so the code there touches this local and no member.
    const AliveEntity unit = Owner;
    RunDeathStep(unit, [this] { Owner->Command(ExecuteReward{.Owner = Owner}); });
    RunDeathStep(unit, [this] { actions->ExecuteAction(Identifiers::Death); });
    RunDeathStep(unit, [this] { LeaveBarrier(); });
    RunDeathStep(unit, [this] { LeaveEnemyInFront(); });
    RunDeathStep(unit, [this] { StopActing(); });

    co_await foundation::Delay(secondsUntilRemoval);
    if (unit.IsAlive()) unit.Entity->VoskDestroy();
}

void UnitDeathSystem::LeaveBarrier() {
    auto* const stopped = Owner->GetComponent<StopedByBarrierTagComponent>();
    if (!stopped) return;
    // Reads the barrier from the component, so it has to come before the removal below.
    Owner->Command(RemoveSlowDownEffectCommand{stopped->Barrier.Get()});
    RemoveComponentReactLocal(*stopped);
    Owner->RemoveComponent<StopedByBarrierTagComponent>();
}

void UnitDeathSystem::LeaveEnemyInFront() {
    auto* const stopped = Owner->GetComponent<StoppedByEnemyTagComponent>();
    if (!stopped) return;
    RemoveComponentReactLocal(*stopped);
    Owner->RemoveComponent<StoppedByEnemyTagComponent>();
}

void UnitDeathSystem::StopActing() {
    Owner->RemoveVoskSystem<MoveSystem>();
    Owner->Command(ForceStopAICommand{});
    if (!Actor) return;
    if (auto* const body = Actor->TryGetComponent<engine::RigidBody>()) {
        body->SetKinematic(true);
        body->SetVelocity({0, 0});   // a kinematic body would keep it
    }
    // Colliders may sit on several child objects, so each active one changes its layer.
    for (auto* const part : Actor->Object().GetAllBelow<Runhost::CollisionProvider>(engine::Search::ActiveOnly))
        part->Object().SetLayer(layerThatMeetsNothing);
}

}   // namespace Systems
