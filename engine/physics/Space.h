// Spheres and boxes in three dimensions. They serve queries only: no collision response, no contact hooks.
#pragma once

#include "engine/physics/Hits.h"
#include "engine/scene/Behaviour.h"
#include "engine/scene/Layers.h"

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

class Space {
public:
    // Hits come in the order of enabling. Returns their number.
    std::size_t Find(const Solid& solid, LayerMask layers, Hits<Collider3D> hits) const {
        return Cast(solid, {}, layers, hits);
    }
    // Finds the colliders that the solid meets when swept along `way`, its start included.
    std::size_t Cast(const Solid& solid, const glm::vec3& way, LayerMask layers, Hits<Collider3D> hits) const;

private:
    friend class Collider3D;
    std::vector<Collider3D*> colliders;
};

}   // namespace engine
