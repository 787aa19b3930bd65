// Result buffers of the sphere query nodes. Each query overwrites the previous result.
#pragma once

#include "engine/physics/Space.h"
#include "framework/core/Component.h"
#include "framework/core/collections/VOSKList.h"

#include <vector>

namespace VOSKFramework::Core {
class Entity;
}

namespace Components {

class SphereContext : public BaseComponent {
public:
    void CheckCount(int count);   // grows Colliders to hold at least `count` hits

    VOSKList<Entity*> Entities{16};
    std::vector<engine::Collider3D*> Colliders = std::vector<engine::Collider3D*>(16);
};

/// [Physics] The entities that GetEntitiesBySphereCast last found for the owner.
class SphereCastContext final : public SphereContext {};

/// [Physics] The entities that GetEntitiesOverlapSphereCast last found for the owner.
class OverlapSphereCastContext final : public SphereContext {
public:
    void SortByDistanceFrom(const glm::vec3& newFrom);   // the nearest first
    glm::vec3 from{0};
};

}   // namespace Components
