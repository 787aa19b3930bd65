/*
 * Controls the view of a beam, a line with sparks at its far end. Both parts are dereferenced
 * without a check, so they must be linked before any call.
 */
#include "Scripts/Components/Weapons/Views/LaserLineMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable LaserLineMonoComponent::Fields() {
    return foundation::TableOf<&LaserLineMonoComponent::lineRenderer, &LaserLineMonoComponent::hitEffect,
                               &LaserLineMonoComponent::visualStyleToParticles>();
}

void LaserLineMonoComponent::SetLinePositions(const glm::vec3& start, const glm::vec3& end) {
    lineRenderer->from = start;
    lineRenderer->to = end;
    hitEffect->GetTransform().SetPosition(end);
}

// The line and the sparks switch together. When the beam is shown, a scale found for the style is
// applied before the sparks play; a style without one leaves their scale unchanged.
void LaserLineMonoComponent::ShowLine(bool show, std::int32_t visualStyle) {
    lineRenderer->SetEnabled(show);
    if (!show) return hitEffect->Stop();
    if (const glm::vec3* const scale = FindScale(visualStyleToParticles, visualStyle))
        hitEffect->GetTransform().SetLocalScale(*scale);
    hitEffect->Play();
}

}   // namespace Components
