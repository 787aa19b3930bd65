/*
 * Runs physics queries and translates the colliders they hit into entities. The two closest-entity
 * searches differ in the query and share Closest, which filters the hits and compares distances.
 * BoxRayCast sweeps a box and collects the matching actors instead. The queries write into the
 * caller's array, and the code reads just the part that was filled.
 */
#include "framework/engine-binding/physics/VOSKPhysicHelper.h"

#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

#include <limits>

namespace VOSKFramework::Runhost {

using engine::Collider;
using engine::Collider3D;
using engine::LayerMask;
using engine::Physics;

namespace {

// Compares squared distances, which order the same as real ones and need no root: from the origin,
// an actor at (3, 4, 0) scores 25 and beats one at (0, 6, 0) with 36. On a tie the earlier hit
// stays.
template <class Hit>
Core::Entity* Closest(std::span<Hit*> hits, const Core::Filter& mask, const glm::vec3& from,
                      const Core::Entity* exclude) {
    Core::Entity* closest = nullptr;
    float best = std::numeric_limits<float>::max();
    for (const Hit* const hit : hits) {
        const Actor* const actor = TryGetActorFromCollision(*hit);
        if (!actor || !actor->IsInited()) continue;
        Core::Entity* const entity = actor->Entity();
        if (entity == exclude || !entity->ContainsMask(mask) ||
            !entity->ContainsMask<Components::RunhostTransformComponent>())
            continue;
        // Measured to the actor's position, not to the collider's surface, so an actor can be
        // further away than the search radius. The z difference counts in the 2D search too.
        const glm::vec3 way = actor->GetTransform().Position() - from;
        if (const float distance = glm::dot(way, way); distance < best) {
            best = distance;
            closest = entity;
        }
    }
    return closest;
}

}   // namespace

Core::Entity* VOSKPhysicHelper::TryGetClosestEntity2D(std::span<Collider*> colliders, const Core::Filter& mask,
                                                      const glm::vec3& fromPosition, float radius, LayerMask layermask,
                                                      const Core::Entity* exclude) {
    // If the array is too small for the hits, the closest is chosen among those that fitted.
    // Entries past count may be left from an earlier query.
    const std::size_t count = Physics::Current().FindInCircle(fromPosition, radius, {.layers = layermask}, colliders);
    return Closest(colliders.first(count), mask, fromPosition, exclude);
}

Core::Entity* VOSKPhysicHelper::TryGetClosestEntity(std::span<Collider3D*> colliders, const Core::Filter& mask,
                                                    const glm::vec3& fromPosition, float radius, LayerMask layermask,
                                                    const Core::Entity* exclude) {
    const engine::Solid sphere{.centre = fromPosition, .radius = radius};
    return Closest(colliders.first(Physics::Current().space.Find(sphere, layermask, colliders)), mask, fromPosition,
                   exclude);
}

int VOSKPhysicHelper::BoxRayCast(const glm::vec3& center, const glm::vec3& halfExtents, const glm::vec3& direction,
                                 std::vector<Actor*>& targets, const Core::Filter& filter,
                                 std::span<Collider3D*> results, const glm::quat& orientation, float maxDistance,
                                 LayerMask layerMask) {
    // Drops the targets of an earlier call, so the caller can reuse the vector.
    targets.clear();
    // mat3_cast gives a pure rotation only for a unit quaternion.
    const engine::Solid box{.centre = center, .half = halfExtents, .axes = glm::mat3_cast(orientation)};
    const std::size_t count = Physics::Current().space.Cast(box, direction, maxDistance, layerMask, results);
    for (const Collider3D* const hit : results.first(count)) {
        Actor* const actor = TryGetActorFromCollision(*hit);
        // An actor with two colliders in the path is added twice.
        if (actor && actor->Entity() && actor->Entity()->ContainsMask(filter)) targets.push_back(actor);
    }
    // Counts hits before filtering: with 5 hits of which 3 pass, this returns 5 and targets holds
    // 3.
    return static_cast<int>(count);
}

}   // namespace VOSKFramework::Runhost
