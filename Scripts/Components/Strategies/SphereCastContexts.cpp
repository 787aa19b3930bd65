/*
 * Keeps the hit buffer of a sphere query large enough and sorts the found entities by distance.
 */
#include "Scripts/Components/Strategies/SphereCastContexts.h"

#include "framework/engine-binding/components/RunhostTransformComponent.h"

#include <glm/geometric.hpp>

namespace Components {

void SphereContext::CheckCount(int count) {
    // Only grows, so a smaller count leaves the size as it is.
    if (count > std::ssize(Colliders)) Colliders.resize(static_cast<std::size_t>(count));
}

void OverlapSphereCastContext::SortByDistanceFrom(const glm::vec3& newFrom) {
    from = newFrom;
    const auto distance = [this](const Entity* entity) {
        const glm::vec3 offset = GetPosition(*entity) - from;
        // Squared distances sort alike without a root: 3 and 4 become 9 and 16.
        return glm::dot(offset, offset);
    };
    Entities.Sort([&](const Entity* a, const Entity* b) { return distance(a) <=> distance(b); });
}

}   // namespace Components
