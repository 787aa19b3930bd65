#include "engine/physics/SurfaceEffector.h"

#include "foundation/Fields.h"

namespace engine {

foundation::FieldTable SurfaceEffector::Fields() {
    return foundation::TableOf<&SurfaceEffector::mask, &SurfaceEffector::speed, &SurfaceEffector::forceScale>();
}

}   // namespace engine
