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
        return Cast(solid, {}, 0, layers, hits);
    }
    // Finds the colliders that the solid meets when swept along the direction, its start included. The direction may
    // have any length, and the distance may be infinite.
    std::size_t Cast(const Solid& solid, const glm::vec3& direction, float distance, LayerMask layers,
                     Hits<Collider3D> hits) const;

private:
    friend class Collider3D;
    std::vector<Collider3D*> colliders;
};

}   // namespace engine
