#include "Scripts/Components/Presentation/SpineSkins.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable SpineCombineSkinComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&SpineCombineSkinComponent::skeletonDataAsset>(),
                                        Field<&SpineCombineSkinComponent::skin>()};
    return rows;
}

void SpineCombineSkinComponent::Init() {
    CombinedSkin = {.name = "Combined Skin"};
    if (!skeletonDataAsset) return;
    for (const std::string& name : skin)
        if (const Skin* const part = skeletonDataAsset->skins.Find(name)) CombinedSkin.Add(*part);
}

FieldTable SpineAnimationExecutorComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&SpineAnimationExecutorComponent::skeletonAnimation>(),
                                        Field<&SpineAnimationExecutorComponent::animation>(),
                                        Field<&SpineAnimationExecutorComponent::loop>()};
    return rows;
}

void SpineAnimationExecutorComponent::StartOnPooling() {
    if (skeletonAnimation) skeletonAnimation->Play(0, animation, loop);
}

FieldTable SpineAnimationMapMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&SpineAnimationMapMonoComponent::attackAnimationName>()};
    return rows;
}

FieldTable SortingOrderForSpineSkeletonAnimation::Fields() {
    static constexpr FieldRow rows[] = {Field<&SortingOrderForSpineSkeletonAnimation::skeletonMeshRenderer>()};
    return rows;
}

void SortingOrderForSpineSkeletonAnimation::SetSortingOrder(int sortingOrder) {
    if (skeletonMeshRenderer) skeletonMeshRenderer->SetSortingOrder(sortingOrder);
}

}   // namespace Components
