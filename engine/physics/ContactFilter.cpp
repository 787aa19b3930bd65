#include "engine/physics/ContactFilter.h"

#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

namespace engine {

bool ContactFilter::Lets(const Collider& collider) const {
    return layers.Has(collider.Object().Layer()) && (findsTriggers || !collider.isTrigger);
}

foundation::FieldTable ContactFilter::Fields() {
    using foundation::Field;
    static constexpr foundation::FieldRow rows[] = {Field<&ContactFilter::layers>("layers"),
                                                    Field<&ContactFilter::findsTriggers>("triggers")};
    return rows;
}

}   // namespace engine
