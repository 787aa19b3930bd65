// Finds entities by their colliders. The caller keeps the array for the hits: its size is the most that a query finds.
#pragma once

#include "engine/scene/Layers.h"
#include "framework/core/Filter.h"
#include "framework/engine-binding/actors/Actor.h"

#include <span>
#include <vector>

namespace engine {
class Collider;
class Collider3D;
}   // namespace engine

namespace VOSKFramework::Runhost {

/// [Abilities, VOSK, Helpers] this class contains some heplers usable in various object
/// [Abilities, VOSK, Helpers] TryGetClosestEntity return closest entity by mask and physics sphere overlap
struct VOSKPhysicHelper {
    // The live entity with all components of the mask whose actor stands closest; null when there is none.
    static Core::Entity* TryGetClosestEntity2D(std::span<engine::Collider*> colliders, const Core::Filter& mask,
                                               const glm::vec3& fromPosition, float radius, engine::LayerMask layermask,
                                               const Core::Entity* exclude = nullptr);
    static Core::Entity* TryGetClosestEntity(std::span<engine::Collider3D*> colliders, const Core::Filter& mask,
                                             const glm::vec3& fromPosition, float radius, engine::LayerMask layermask,
                                             const Core::Entity* exclude = nullptr);

    // The targets are the actors behind the hits that pass the filter. The result is the number of hits.
    static int BoxRayCast(const glm::vec3& center, const glm::vec3& halfExtents, const glm::vec3& direction,
                          std::vector<Actor*>& targets, const Core::Filter& filter,
                          std::span<engine::Collider3D*> results, const glm::quat& orientation, float maxDistance,
                          engine::LayerMask layerMask);
};

}   // namespace VOSKFramework::Runhost
