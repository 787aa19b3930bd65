/*
 * Turns a physics query into damage: a public method has hits filled, then Hurt reduces those
 * colliders to distinct entities and damages them.
 */
#include "game/systems/Combat/AreaDamage.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/engine-binding/actors/Actor.h"
#include "game/systems/Combat/Damage.h"

#include <algorithm>

namespace Systems {

void AreaDamage::HurtInCircle(glm::vec2 centre, float radius, const ContactFilter& filter, Entity* dealer,
                              float damage) {
    Physics::Current().FindInCircle(centre, radius, filter, hits);
    Hurt(dealer, damage);
}

void AreaDamage::HurtWithin(const Collider& area, const ContactFilter& filter, Entity* dealer, float damage) {
    Physics::Current().FindOverlapping(area, filter, hits);
    Hurt(dealer, damage);
}

void AreaDamage::Hurt(Entity* dealer, float damage) {
    targets.clear();
    for (const Collider* const hit : hits) {
        Entity* const entity = EntityBehind(hit);
        // A unit with three colliders in the area gives three hits but one entry here.
        if (entity && std::ranges::find(targets, entity) == targets.end()) targets.push_back(entity);
    }
    // Damage starts only once the list is complete. Each target is checked just before its blow,
    // as reactions to an earlier blow may have ended it.
    for (Entity* const target : targets)
        if (IsAlive(target)) Damage(*target, dealer, damage);
}

}   // namespace Systems
