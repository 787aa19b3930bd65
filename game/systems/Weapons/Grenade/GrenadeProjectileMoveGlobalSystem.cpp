/*
 * Each update refreshes the filter, advances every tagged grenade by the frame time and places it
 * at the resulting point. When a flight is over, the grenade loses its tag and its body is handed
 * to physics with a starting velocity.
 */
#include "game/systems/Weapons/Grenade/GrenadeProjectileMoveGlobalSystem.h"

#include "Scripts/Components/Tower/TowerComponents.h"
#include "Scripts/Components/Weapons/MovingStateInfoComponent.h"
#include "Scripts/Components/Weapons/ThrowComponents.h"
#include "foundation/Clock.h"
#include "framework/core/World.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

void GrenadeProjectileMoveGlobalSystem::InitSystem() {
    // The second mask excludes, so a grenade marked dead is no longer moved.
    grenades =
        &Owner->World->GetFilter(Filter::Get<MovingByGrenadeGlobalSystemTagComponent, MovingStateInfoComponent>(),
                                 Filter::Get<IsDeadTagComponent>());
}

void GrenadeProjectileMoveGlobalSystem::UpdateLocal() {
    grenades->ForceUpdateFilter();
    for (Entity& grenade : *grenades) {
        auto& flight = *grenade.GetComponent<MovingStateInfoComponent>();
        GetTransform(grenade).SetPosition(flight.Advance(foundation::Clock::DeltaTime()));
        if (flight.IsOver()) Release(grenade);
    }
}

void GrenadeProjectileMoveGlobalSystem::Release(Entity& grenade) const {
    // Without its tag the grenade leaves the filter, so later updates neither overwrite what
    // physics does with it nor release it twice.
    grenade.RemoveComponent<MovingByGrenadeGlobalSystemTagComponent>();
    const auto* const provider = grenade.GetComponent<Rigidbody2DProviderComponent>();
    RigidBody* const body = provider ? provider->Get() : nullptr;
    if (!body) return;
    // The body has to stop being kinematic before forces such as gravity can act on it.
    body->SetKinematic(false);

    constexpr glm::vec2 slowest{1, 0};
    const Entity* const tower = Owner->World->GetEntityBySingleComponent<TowerTagComponent>();
    if (!IsAliveAndNotDead(tower)) return body->SetVelocity(slowest);
    const auto* const towerBody = tower->GetComponent<Rigidbody2DProviderComponent>();
    if (!towerBody || !towerBody->Get()) return;
    const glm::vec2 velocity = towerBody->Get()->Velocity();
    // The tower's velocity is taken whole or not at all: (3, 0.5) is kept, while (0.4, 0.5)
    // becomes (1, 0). The grenade thus always leaves at 1 or more to the right.
    body->SetVelocity(velocity.x > slowest.x ? velocity : slowest);
}

}   // namespace Systems
