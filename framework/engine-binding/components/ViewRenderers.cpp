/*
 * Applies sprite visibility, drawing order and physics layers to the objects of a view. Setters
 * whose object lacks the renderer or effector do nothing.
 */
#include "framework/engine-binding/components/ViewRenderers.h"

#include "foundation/Fields.h"

namespace Components {

void VisualSpriteRenderersComponent::InitAfterView() {
    // The base handles the new view first, so the loop runs over the parts it leaves.
    BasePartsProviderComponent::InitAfterView();
    for (const auto& part : Get()) part->SetEnabled(true);
}

void SortingTagMonoComponent::SetSortingOrder(int sortingOrder) {
    if (auto* const renderer = Object().Get<SpriteRenderer>()) renderer->SetSortingOrder(sortingOrder);
}

FieldTable Effector2DPhysicsLayerSetterMonoComponent::Fields() {
    return foundation::TableOf<&Effector2DPhysicsLayerSetterMonoComponent::mandatoryLayers>();
}

void Effector2DPhysicsLayerSetterMonoComponent::SetPhysicsLayer(int layer) {
    auto* const effector = Object().Get<SurfaceEffector>();
    if (!effector) return;
    // Assigning drops the previous layer. Layer 3 with mandatory 0 and 5 gives 8 + 1 + 32 = 41;
    // layers must lie within 0 to 31.
    effector->mask.bits = 1u << layer;
    for (const int mandatory : mandatoryLayers) effector->mask.bits |= 1u << mandatory;
}

FieldTable LayerSetterMonoComponent::Fields() { return foundation::TableOf<&LayerSetterMonoComponent::layer>(); }

}   // namespace Components
