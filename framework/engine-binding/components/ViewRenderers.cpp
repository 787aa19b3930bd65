#include "framework/engine-binding/components/ViewRenderers.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

void VisualSpriteRenderersComponent::InitAfterView() {
    BasePartsProviderComponent::InitAfterView();
    for (const auto& part : Get()) part->SetEnabled(true);
}

void SortingTagMonoComponent::SetSortingOrder(int sortingOrder) {
    if (auto* const renderer = Object().Get<SpriteRenderer>()) renderer->SetSortingOrder(sortingOrder);
}

FieldTable Effector2DPhysicsLayerSetterMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&Effector2DPhysicsLayerSetterMonoComponent::mandatoryLayers>()};
    return rows;
}

void Effector2DPhysicsLayerSetterMonoComponent::SetPhysicsLayer(int layer) {
    auto* const effector = Object().Get<SurfaceEffector>();
    if (!effector) return;
    effector->mask.bits = 1u << layer;
    for (const int mandatory : mandatoryLayers) effector->mask.bits |= 1u << mandatory;
}

FieldTable LayerSetterMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&LayerSetterMonoComponent::layer>()};
    return rows;
}

}   // namespace Components
