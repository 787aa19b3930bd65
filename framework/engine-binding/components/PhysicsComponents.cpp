/*
 * Backs the components that give an entity its collider, walking agent and physics layers. The
 * settings components only expose their fields to the field tables, while the provider components
 * work on parts of the view. A missing collider is tolerated, but a missing agent or layer
 * identifier throws.
 */
#include "framework/engine-binding/components/PhysicsComponents.h"

#include "foundation/Fields.h"

#include <algorithm>
#include <stdexcept>

namespace Components {

void Collider2DComponent::InitAfterView() {
    BaseProviderComponent::InitAfterView();
    if (Get()) Get()->SetEnabled(true);
}

// The agent's radius is multiplied by the object's local x scale: 0.5 at scale 2 gives 1.
float NavMeshAgentComponent::Radius() const {
    const WalkingAgent& agent = NeededAgent();
    return agent.radius * agent.GetTransform().LocalScale().x;
}

WalkingAgent& NavMeshAgentComponent::NeededAgent() const {
    if (!Get()) throw std::logic_error(Owner->ID + " has no WalkingAgent on its object");
    return *Get();
}

FieldTable Rigidbody2DDefaultSettingsComponent::Fields() {
    return foundation::TableOf<&Rigidbody2DDefaultSettingsComponent::IsKinematic>();
}

FieldTable PhysicsLayerComponent::Fields() { return foundation::TableOf<&PhysicsLayerComponent::Layer>(); }

FieldTable PhysicLayerMaskComponent::Fields() { return foundation::TableOf<&PhysicLayerMaskComponent::LayerMask>(); }

FieldTable ContactFilter2DComponent::Fields() { return foundation::TableOf<&ContactFilter2DComponent::Filter2D>(); }

FieldTable LayerProviderComponent::Fields() { return foundation::TableOf<&LayerProviderComponent::Layers>(); }

int LayerProviderComponent::GetLayerIndex(std::int32_t layerIdentifier) const {
    const auto found = std::ranges::find(Layers, layerIdentifier, &LayerIdentifier::Id);
    // With duplicate identifiers the first entry in Layers wins.
    if (found == Layers.end())
        throw std::out_of_range("we dont have such id in layers " + std::to_string(layerIdentifier));
    return found->LayerID;
}

}   // namespace Components
