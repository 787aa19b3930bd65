// Which colliders a query may find: a value for designers.
#pragma once

#include "engine/scene/Layers.h"

namespace engine {

class Collider;

struct ContactFilter {
    LayerMask layers;
    bool findsTriggers = true;

    bool Lets(const Collider& collider) const;
    static foundation::FieldTable Fields();
};

}   // namespace engine
