// Skeletal figures: skins put together from several, and what else their views need.
#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"
#include "framework/engine-binding/pooling/PoolableViews.h"

#include <string>
#include <vector>

namespace Components {

class SpineCombineSkinComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    Skin CombinedSkin;

private:
    AssetRef<const Skeleton> skeletonDataAsset;
    std::vector<std::string> skin;   // names; the later ones cover the earlier
};

// Starts its animation each time that the view comes out of the pool.
class SpineAnimationExecutorComponent final : public BehaviourOf<SpineAnimationExecutorComponent>,
                                              public IStartOnPooling {
public:
    static FieldTable Fields();
    void StartOnPooling() override;

private:
    Link<SkeletonAnimation> skeletonAnimation;
    std::string animation;
    bool loop = false;
};

class SpineAnimationMapMonoComponent final : public BehaviourOf<SpineAnimationMapMonoComponent> {
public:
    static FieldTable Fields();
    std::string attackAnimationName;
};

class SortingOrderForSpineSkeletonAnimation final : public BehaviourOf<SortingOrderForSpineSkeletonAnimation>,
                                                    public IHaveRendererSorting {
public:
    static FieldTable Fields();
    void SetSortingOrder(int sortingOrder) override;

private:
    Link<SkeletonAnimation> skeletonMeshRenderer;
};

}   // namespace Components
