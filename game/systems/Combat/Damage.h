// A blow, as all attacks deal it.
#pragma once

#include "engine/scene/Handle.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <optional>

namespace engine {
class Collider;
}

namespace Systems {

// What the entity deals with one blow; none when it has no "Damage".
std::optional<float> DamageOf(const Entity& dealer);
void Damage(Entity& target, Entity* dealer, float value);

Entity* EntityBehind(const Collider& hit);   // null when the collider is nobody's
// The same, but only a living one with this component.
template <class Tag> Entity* UnitBehind(const Handle<Collider>& hit) {
    Entity* const entity = hit ? EntityBehind(*hit) : nullptr;
    return IsAliveAndNotDead(entity) && entity->ContainsMask<Tag>() ? entity : nullptr;
}

}   // namespace Systems
