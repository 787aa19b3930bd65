#include "framework/engine-binding/components/Views/LayerSetterComponents.h"

#include "engine/physics/SurfaceEffector.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable Effector2DPhysicsLayerSetterMonoComponent::Fields() {
    return foundation::TableOf<&Effector2DPhysicsLayerSetterMonoComponent::mandatoryLayers>();
}

void Effector2DPhysicsLayerSetterMonoComponent::SetPhysicsLayer(int layer) {
    auto* const effector = Object().Get<SurfaceEffector>();
    if (!effector) return;
    effector->mask.bits = 1u << layer;
    for (const int mandatory : mandatoryLayers) effector->mask.bits |= 1u << mandatory;
}

FieldTable LayerSetterMonoComponent::Fields() { return foundation::TableOf<&LayerSetterMonoComponent::layer>(); }

}   // namespace Components
