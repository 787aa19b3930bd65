#include "engine/physics/SurfaceEffector.h"

namespace engine {

foundation::FieldTable SurfaceEffector::Fields() {
    using foundation::Field;
    static constexpr foundation::FieldRow rows[] = {Field<&SurfaceEffector::mask>("mask"),
                                                    Field<&SurfaceEffector::speed>("speed"),
                                                    Field<&SurfaceEffector::forceScale>("forceScale")};
    return rows;
}

}   // namespace engine
