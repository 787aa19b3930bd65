/*
 * Lists the settings of the particle draw rule that come from data; the state of running flights
 * has no table here.
 */
#include "Scripts/Components/Economy/VFXDrawResourceComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable VFXDrawResourceConfigComponent::Fields() {
    using Self = VFXDrawResourceConfigComponent;
    return foundation::TableOf<&Self::particlesTargetIdentifier, &Self::maxParticlesCount,
                               &Self::nonControlStatePercentage, &Self::isControledByCurves,
                               &Self::deviationCurvesCollections>();
}

}   // namespace Components
