// What the sphere queries of an entity's strategies have found, until they look again.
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
    void CheckCount(int count);   // makes room for so many hits

    VOSKList<Entity*> Entities{16};
    std::vector<engine::Collider3D*> Colliders = std::vector<engine::Collider3D*>(16);
};

class SphereCastContext final : public SphereContext {};

class OverlapSphereCastContext final : public SphereContext {
public:
    void SortByDistanceFrom(const glm::vec3& newFrom);   // the nearest first
    glm::vec3 from{0};
};

}   // namespace Components
