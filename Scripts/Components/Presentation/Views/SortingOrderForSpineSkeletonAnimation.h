/*
 * Lets code that holds an IHaveRendererSorting set the drawing order of a skeleton, which the
 * component reaches through its skeletonMeshRenderer link.
 */
#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

namespace Components {

class SortingOrderForSpineSkeletonAnimation final : public BehaviourOf<SortingOrderForSpineSkeletonAnimation>,
                                                    public IHaveRendererSorting {
public:
    static FieldTable Fields();
    void SetSortingOrder(int sortingOrder) override;

private:
    Link<SkeletonAnimation> skeletonMeshRenderer;
};

}   // namespace Components
