// Hurts everybody in an area, and each only once, however many of his colliders lie in it. The contact filter decides
// who can be hit.
#pragma once

#include "engine/physics/ContactFilter.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <vector>

#include <glm/vec2.hpp>

namespace Systems {

class AreaDamage {
public:
    void HurtInCircle(glm::vec2 centre, float radius, const ContactFilter& filter, Entity* dealer, float damage);
    void HurtWithin(const Collider& area, const ContactFilter& filter, Entity* dealer, float damage);

private:
    void Hurt(Entity* dealer, float damage);

    std::vector<Collider*> hits;   // both are kept, so that a blow allocates nothing
    std::vector<Entity*> targets;
};

}   // namespace Systems
