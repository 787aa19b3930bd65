/*
 * Turns a wheel by a given angle and holds its radius, which comes from data, with 0.01 as its
 * lower bound, until UpdateWheel measures it.
 */
#include "Scripts/Components/Presentation/Views/Motion/WheelMonoComponent.h"

#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable WheelMonoComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&WheelMonoComponent::radius, 0.01>>();
}

void WheelMonoComponent::RotateWheel(float degrees) { GetTransform().Turn(degrees); }

// World bounds 1.2 wide give a radius of 0.6. Without a renderer the old radius stays.
void WheelMonoComponent::UpdateWheel() {
    if (const auto* const renderer = Object().Get<Renderer>()) radius = renderer->WorldBounds().Size().x / 2;
}

}   // namespace Components
