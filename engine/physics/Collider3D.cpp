/*
 * Lists spheres and boxes with Physics while they are enabled and works out their solids on
 * request. Nothing is cached, so a moved or resized collider needs no notice.
 */
#include "engine/physics/Collider3D.h"

#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"

#include <algorithm>
#include <glm/gtc/quaternion.hpp>

namespace engine {

void Collider3D::OnEnabled() { Physics::Current().space.colliders.push_back(this); }
void Collider3D::OnDisabled() { std::erase(Physics::Current().space.colliders, this); }

foundation::FieldTable SphereCollider3D::Fields() {
    return foundation::TableOf<foundation::AtLeast<&SphereCollider3D::radius, 0>>();
}

Solid SphereCollider3D::WorldSolid() const {
    // A mirrored object has a negative scale, hence the absolute value. Scale (1, -3, 2) makes a
    // radius of 0.5 into 1.5.
    const glm::vec3 scale = glm::abs(GetTransform().Scale());
    return {.centre = GetTransform().Position(), .radius = radius * std::max({scale.x, scale.y, scale.z})};
}

foundation::FieldTable BoxCollider3D::Fields() { return foundation::TableOf<&BoxCollider3D::size>(); }

Solid BoxCollider3D::WorldSolid() const {
    // Size (1, 2, 4) at scale (2, -1, 1) gives half extents of (1, 1, 2); the rotation is kept
    // apart in `axes`.
    return {.centre = GetTransform().Position(),
            .half = glm::abs(size * GetTransform().Scale()) / 2.0f,
            .axes = glm::mat3_cast(GetTransform().Rotation())};
}

}   // namespace engine
