/*
 * Switches a plasma gun's particles on and off and sizes them by visual style. SetVisualStyle
 * looks the style up with FindScale and gives the result to the particles' transforms, while Play
 * leaves the scale alone, so the two can be called in either order.
 */
#include "Scripts/Components/Presentation/ViewEffects.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable VisualStyleToScale::Fields() {
    return foundation::TableOf<&VisualStyleToScale::VisualStyle, &VisualStyleToScale::Scale>();
}

const glm::vec3* FindScale(const std::vector<VisualStyleToScale>& scales, std::int32_t visualStyle) {
    const auto found = std::ranges::find(scales, visualStyle, &VisualStyleToScale::VisualStyle);
    return found == scales.end() ? nullptr : &found->Scale;
}

FieldTable PlasmaFXEmitterMonoComponent::Fields() {
    return foundation::TableOf<&PlasmaFXEmitterMonoComponent::animationEventIdentifier,
                               &PlasmaFXEmitterMonoComponent::particlesFX,
                               &PlasmaFXEmitterMonoComponent::visualStyleToParticles>();
}

void PlasmaFXEmitterMonoComponent::Play(bool enable) {
    for (const auto& particles : particlesFX) enable ? particles->Play() : particles->Stop();
}

void PlasmaFXEmitterMonoComponent::SetVisualStyle(std::int32_t visualStyle) {
    const glm::vec3* const scale = FindScale(visualStyleToParticles, visualStyle);
    // A style without a row sets the scale back to 1; otherwise the scale of the previous style
    // would stay. The scale is set, not multiplied, so repeated calls don't add up.
    for (const auto& particles : particlesFX) particles->GetTransform().SetLocalScale(scale ? *scale : glm::vec3(1));
}

}   // namespace Components
