#pragma once

#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

// The entity behind the collider of a trigger command. Null when the collider is destroyed or belongs to no actor.
inline Entity* TouchedEntity(const Handle<engine::Collider>& collider) {
    const Runhost::Actor* const actor = collider ? TryGetActorFromCollision(*collider) : nullptr;
    return actor ? actor->Entity() : nullptr;
}

}   // namespace Systems
