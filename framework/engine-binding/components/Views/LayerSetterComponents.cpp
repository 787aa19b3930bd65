/*
 * Puts view objects on a physics layer and builds the layer mask of surface effectors.
 */
#include "framework/engine-binding/components/Views/LayerSetterComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable Effector2DPhysicsLayerSetterMonoComponent::Fields() {
    using Self = Effector2DPhysicsLayerSetterMonoComponent;
    return foundation::TableOf<&Self::effector2D, &Self::mandatoryLayers>();
}

void Effector2DPhysicsLayerSetterMonoComponent::SetPhysicsLayer(int layer) {
    // A linked effector wins over the one on this object; with neither, the call does nothing.
    auto* const effector = effector2D ? effector2D.get() : Object().Get<SurfaceEffector>();
    if (!effector) return;
    // The mask starts afresh from the unit's layer, so repeated calls do not pile up old layers.
    effector->mask.bits = Layers::Mask({Layers::Name(layer)});
    for (const int mandatory : mandatoryLayers) effector->mask.bits |= 1u << mandatory;
}

FieldTable LayerSetterMonoComponent::Fields() { return foundation::TableOf<&LayerSetterMonoComponent::layer>(); }

}   // namespace Components
