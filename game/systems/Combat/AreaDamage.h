// Hurts every unit in an area once, however many of its colliders lie there. The contact filter selects the units.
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

    std::vector<Collider*> hits;   // both buffers are reused, so that a hit allocates nothing
    std::vector<Entity*> targets;
};

}   // namespace Systems
