// Helpers that all attacks use to find their targets and deal damage.
#pragma once

#include "engine/scene/Handle.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <optional>

namespace engine {
class Collider;
}

namespace Systems {

// The value of the entity's "Damage" counter, if it has one.
std::optional<float> DamageOf(const Entity& dealer);
void Damage(Entity& target, Entity* dealer, float value);

Entity* EntityBehind(const Collider* hit);   // null if the collider is gone or belongs to no actor
// The entity that owns the collider, if it is alive, not dead, and has the Tag component.
template <class Tag> Entity* UnitBehind(const Handle<Collider>& hit) {
    Entity* const entity = EntityBehind(hit.get());
    return IsAliveAndNotDead(entity) && entity->ContainsMask<Tag>() ? entity : nullptr;
}

}   // namespace Systems
