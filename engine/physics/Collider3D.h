// Spheres and boxes in three dimensions. They serve queries only: no collision response, no contact hooks.
#pragma once

#include "engine/scene/Behaviour.h"

#include <glm/mat3x3.hpp>
#include <glm/vec3.hpp>

namespace engine {

// A box rounded off by a radius; a sphere is a box of no size.
struct Solid {
    glm::vec3 centre{0}, half{0};
    glm::mat3 axes{1};
    float radius = 0;
};

class Collider3D : public Behaviour {
public:
    void OnEnabled() override;
    void OnDisabled() override;
    virtual Solid WorldSolid() const = 0;   // for the transform as it is now
};

class SphereCollider3D final : public BehaviourOf<SphereCollider3D, Collider3D> {
public:
    Solid WorldSolid() const override;
    static foundation::FieldTable Fields();
    float radius = 0.5f;
};

class BoxCollider3D final : public BehaviourOf<BoxCollider3D, Collider3D> {
public:
    Solid WorldSolid() const override;
    static foundation::FieldTable Fields();
    glm::vec3 size{1};
};

}   // namespace engine
