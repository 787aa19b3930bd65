/*
 * Holds the steps that attacks share: reading the amount from a counter, sending it to the target,
 * and getting from a collider to its entity.
 */
#include "game/systems/Combat/Damage.h"

#include "Scripts/Commands/Combat.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/physics/Collider.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

std::optional<float> DamageOf(const Entity& dealer) {
    const auto* const counters = dealer.GetComponent<CountersHolderComponent>();
    // Without a holder the result is empty, not zero, so callers can tell a missing value from a
    // damage of 0.
    return counters ? counters->TryGetValue<float>(Identifiers::Damage) : std::nullopt;
}

void Damage(Entity& target, Entity* dealer, float value) {
    // No health is changed here; that is left to systems that react to the command, such as
    // HealthSystem.
    target.Command(DamageCommand<float>{.DamageDealer = dealer, .DamageValue = value});
}

Entity* EntityBehind(const Collider* hit) {
    const Runhost::Actor* const actor = hit ? TryGetActorFromCollision(*hit) : nullptr;
    return actor ? actor->Entity() : nullptr;
}

}   // namespace Systems
