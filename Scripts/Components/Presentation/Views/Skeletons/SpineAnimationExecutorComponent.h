#pragma once

#include "engine/animation/SkeletonAnimation.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/pooling/PoolableViews.h"

#include <string>

namespace Components {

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

}   // namespace Components
