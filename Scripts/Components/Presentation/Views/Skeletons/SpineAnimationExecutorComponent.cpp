/*
 * Plays the animation named in the data on track 0 at each StartOnPooling, looped if the data says
 * so; without a linked skeleton it does nothing.
 */
#include "Scripts/Components/Presentation/Views/Skeletons/SpineAnimationExecutorComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SpineAnimationExecutorComponent::Fields() {
    return foundation::TableOf<&SpineAnimationExecutorComponent::skeletonAnimation,
                               &SpineAnimationExecutorComponent::animation, &SpineAnimationExecutorComponent::loop>();
}

void SpineAnimationExecutorComponent::StartOnPooling() {
    if (skeletonAnimation) skeletonAnimation->Play(0, animation, loop);
}

}   // namespace Components
