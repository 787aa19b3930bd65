#include "framework/engine-binding/components/PhysicsComponents.h"

#include "foundation/Fields.h"

#include <algorithm>
#include <stdexcept>

namespace Components {

using foundation::Field;
using foundation::FieldRow;

void Collider2DComponent::InitAfterView() {
    BaseProviderComponent::InitAfterView();
    if (Get()) Get()->SetEnabled(true);
}

float NavMeshAgentComponent::Radius() const { return Get()->radius * Actor->GetTransform().LocalScale().x; }

FieldTable Rigidbody2DDefaultSettingsComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&Rigidbody2DDefaultSettingsComponent::IsKinematic>()};
    return rows;
}

FieldTable PhysicsLayerComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&PhysicsLayerComponent::Layer>()};
    return rows;
}

FieldTable PhysicLayerMaskComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&PhysicLayerMaskComponent::LayerMask>()};
    return rows;
}

FieldTable ContactFilter2DComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&ContactFilter2DComponent::Filter2D>()};
    return rows;
}

FieldTable LayerProviderComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&LayerProviderComponent::Layers>()};
    return rows;
}

int LayerProviderComponent::GetLayerIndex(std::int32_t layerIdentifier) const {
    const auto found = std::ranges::find(Layers, layerIdentifier, &LayerIdentifier::Id);
    if (found == Layers.end())
        throw std::out_of_range("we dont have such id in layers " + std::to_string(layerIdentifier));
    return found->LayerID;
}

}   // namespace Components
