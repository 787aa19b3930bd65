/*
 * Lists the effector's fields; the force scale is a share, hence its limits of 0 and 1.
 */
#include "engine/physics/SurfaceEffector.h"

#include "foundation/Fields.h"

namespace engine {

foundation::FieldTable SurfaceEffector::Fields() {
    return foundation::TableOf<&SurfaceEffector::mask, &SurfaceEffector::speed,
                               foundation::Within<&SurfaceEffector::forceScale, 0, 1>>();
}

}   // namespace engine
