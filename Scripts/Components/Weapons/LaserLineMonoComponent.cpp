/*
 * Moves and switches a beam's line together with the sparks at its end. The two setters are
 * independent: SetLinePositions only places the parts, and ShowLine only turns them on or off.
 */
#include "Scripts/Components/Weapons/LaserLineMonoComponent.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable LaserLineMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&LaserLineMonoComponent::lineRenderer>(),
                                        Field<&LaserLineMonoComponent::hitEffect>(),
                                        Field<&LaserLineMonoComponent::visualStyleToParticles>()};
    return rows;
}

void LaserLineMonoComponent::SetLinePositions(const glm::vec3& start, const glm::vec3& end) {
    lineRenderer->from = start;
    lineRenderer->to = end;
    // The sparks follow the end of the line, not its start.
    hitEffect->GetTransform().SetPosition(end);
}

void LaserLineMonoComponent::ShowLine(bool show, std::int32_t visualStyle) {
    lineRenderer->SetEnabled(show);
    // Hiding leaves here, so the style matters only when the beam is shown.
    if (!show) return hitEffect->Stop();
    if (const glm::vec3* const scale = FindScale(visualStyleToParticles, visualStyle))
        hitEffect->GetTransform().SetLocalScale(*scale);
    hitEffect->Play();
}

}   // namespace Components
