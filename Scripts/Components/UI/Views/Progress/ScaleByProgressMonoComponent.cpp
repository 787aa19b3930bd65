/*
 * Maps progress to one scale for all three axes of the target.
 */
#include "Scripts/Components/UI/Views/Progress/ScaleByProgressMonoComponent.h"

#include "foundation/Fields.h"

#include <algorithm>
#include <cmath>

namespace Components {

FieldTable ScaleByProgressMonoComponent::Fields() {
    using Self = ScaleByProgressMonoComponent;
    return foundation::TableOf<&Self::target, &Self::minScale, &Self::maxScale>();
}

void ScaleByProgressMonoComponent::SetProgress(float progress) {
    // With the default scales, a progress of 0.5 gives 0.55. Clamping keeps the size between the
    // two ends.
    target->GetTransform().SetLocalScale(glm::vec3(std::lerp(minScale, maxScale, std::clamp(progress, 0.f, 1.f))));
}

}   // namespace Components
