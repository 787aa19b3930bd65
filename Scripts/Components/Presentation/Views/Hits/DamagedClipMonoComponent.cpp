/*
 * Plays the hit clip on the skeleton of its own object, which is looked up anew at each hit.
 */
#include "Scripts/Components/Presentation/Views/Hits/DamagedClipMonoComponent.h"

#include "engine/animation/SkeletonAnimation.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable DamagedClipMonoComponent::Fields() {
    // The track is declared with the bounds 0 and 15.
    return foundation::TableOf<&DamagedClipMonoComponent::animation,
                               foundation::Within<&DamagedClipMonoComponent::track, 0, 15>>();
}

void DamagedClipMonoComponent::PlayAnimation() {
    // The clip doesn't loop; without a skeleton nothing happens.
    if (auto* const skeleton = Object().Get<SkeletonAnimation>()) skeleton->Play(track, animation, false);
}

}   // namespace Components
