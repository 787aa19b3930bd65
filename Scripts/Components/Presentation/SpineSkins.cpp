/*
 * Holds the code of several small, independent parts of a skeletal view. One merges named skins at
 * Init, one plays a stored animation when pooling starts its view, and one forwards a sorting
 * order to its renderer. They share no state; what they work on comes from the fields that their
 * tables list.
 */
#include "Scripts/Components/Presentation/SpineSkins.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SpineCombineSkinComponent::Fields() {
    return foundation::TableOf<&SpineCombineSkinComponent::skeletonDataAsset, &SpineCombineSkinComponent::skin>();
}

void SpineCombineSkinComponent::Init() {
    // Replaced before the asset check, so without a skeleton the result is an empty skin, not the
    // one of an earlier Init.
    CombinedSkin = {.name = "Combined Skin"};
    if (!skeletonDataAsset) return;
    // Names that the skeleton doesn't have are skipped. The order of the list matters, since later
    // parts cover earlier ones.
    for (const std::string& name : skin)
        if (const Skin* const part = skeletonDataAsset->skins.Find(name)) CombinedSkin.Add(*part);
}

FieldTable SpineAnimationExecutorComponent::Fields() {
    return foundation::TableOf<&SpineAnimationExecutorComponent::skeletonAnimation,
                               &SpineAnimationExecutorComponent::animation, &SpineAnimationExecutorComponent::loop>();
}

void SpineAnimationExecutorComponent::StartOnPooling() {
    // Uses track 0; without a linked skeleton the call does nothing.
    if (skeletonAnimation) skeletonAnimation->Play(0, animation, loop);
}

FieldTable SpineAnimationMapMonoComponent::Fields() {
    return foundation::TableOf<&SpineAnimationMapMonoComponent::attackAnimationName>();
}

FieldTable SortingOrderForSpineSkeletonAnimation::Fields() {
    return foundation::TableOf<&SortingOrderForSpineSkeletonAnimation::skeletonMeshRenderer>();
}

void SortingOrderForSpineSkeletonAnimation::SetSortingOrder(int sortingOrder) {
    if (skeletonMeshRenderer) skeletonMeshRenderer->SetSortingOrder(sortingOrder);
}

}   // namespace Components
