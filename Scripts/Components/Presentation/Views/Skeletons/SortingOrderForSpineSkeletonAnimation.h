/*
 * Lets code that knows only IHaveRendererSorting set the drawing order of a skeleton, which the
 * component reaches through a link from its data.
 */
#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

namespace Components {

// Passes a unit's sorting order on to its skeleton.
class SortingOrderForSpineSkeletonAnimation final : public BehaviourOf<SortingOrderForSpineSkeletonAnimation>,
                                                    public IHaveRendererSorting {
public:
    static FieldTable Fields();
    void SetSortingOrder(int sortingOrder) override;

private:
    // May be unset, so test it before use as SetSortingOrder does.
    Link<SkeletonAnimation> skeletonMeshRenderer;
};

}   // namespace Components
