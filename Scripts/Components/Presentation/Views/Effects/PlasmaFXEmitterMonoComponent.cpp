/*
 * Starts, stops and scales the linked particles of a plasma gun; the scale comes from a table that
 * is searched by visual style.
 */
#include "Scripts/Components/Presentation/Views/Effects/PlasmaFXEmitterMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable PlasmaFXEmitterMonoComponent::Fields() {
    return foundation::TableOf<&PlasmaFXEmitterMonoComponent::animationEventIdentifier,
                               &PlasmaFXEmitterMonoComponent::particlesFX,
                               &PlasmaFXEmitterMonoComponent::visualStyleToParticles>();
}

void PlasmaFXEmitterMonoComponent::Play(bool enable) {
    for (const auto& particles : particlesFX) enable ? particles->Play() : particles->Stop();
}

void PlasmaFXEmitterMonoComponent::SetVisualStyle(std::int32_t visualStyle) {
    // Null means that the style has no row. The particles then go back to scale 1 instead of
    // keeping the size of the style before.
    const glm::vec3* const scale = FindScale(visualStyleToParticles, visualStyle);
    for (const auto& particles : particlesFX) particles->GetTransform().SetLocalScale(scale ? *scale : glm::vec3(1));
}

}   // namespace Components
