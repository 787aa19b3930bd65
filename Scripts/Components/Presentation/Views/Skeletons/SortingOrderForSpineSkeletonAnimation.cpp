/*
 * Hands the sorting order that it is given to the linked skeleton; while none is linked, the call
 * has no effect.
 */
#include "Scripts/Components/Presentation/Views/Skeletons/SortingOrderForSpineSkeletonAnimation.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable SortingOrderForSpineSkeletonAnimation::Fields() {
    return foundation::TableOf<&SortingOrderForSpineSkeletonAnimation::skeletonMeshRenderer>();
}

void SortingOrderForSpineSkeletonAnimation::SetSortingOrder(int sortingOrder) {
    if (skeletonMeshRenderer) skeletonMeshRenderer->SetSortingOrder(sortingOrder);
}

}   // namespace Components
