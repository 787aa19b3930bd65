#pragma once

#include "engine/physics/Collider3D.h"
#include "engine/physics/Hits.h"
#include "engine/scene/Layers.h"

#include <vector>

namespace engine {

// The enabled 3D colliders, and the queries over them.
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
