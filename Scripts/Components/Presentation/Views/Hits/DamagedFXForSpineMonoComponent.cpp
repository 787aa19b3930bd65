/*
 * Shows the flash value through the skeleton's `_FillPhase` parameter, and does nothing on an
 * object without a skeleton.
 */
#include "Scripts/Components/Presentation/Views/Hits/DamagedFXForSpineMonoComponent.h"

#include "engine/animation/SkeletonAnimation.h"

namespace Components {

void DamagedFXForSpineMonoComponent::Apply(float value) {
    if (auto* const skeleton = Object().Get<SkeletonAnimation>()) skeleton->SetParameter("_FillPhase", value);
}

}   // namespace Components
