/*
 * Decides whether a query may find a collider: its object's layer must be in the mask, and a
 * trigger passes only if triggers are wanted.
 */
#include "engine/physics/ContactFilter.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"

namespace engine {

bool ContactFilter::Lets(const Collider& collider) const {
    return layers.Has(collider.Object().Layer()) && (findsTriggers || !collider.isTrigger);
}

foundation::FieldTable ContactFilter::Fields() {
    return foundation::TableOf<&ContactFilter::layers,
                               foundation::Renamed<&ContactFilter::findsTriggers, "triggers">>();
}

}   // namespace engine
