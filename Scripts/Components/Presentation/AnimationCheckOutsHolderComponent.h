// When the events of an entity's animations come.
#pragma once

#include "engine/animation/Skeleton.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

struct AnimationDoneCheckOutInfo {
    static FieldTable Fields();
    void FillTiming();   // from the clip

    AnimationRef AnimationClip;
    AnimationEventIdentifier AnimationEventID;
    float Timing = 0;             // seconds from the clip's start to the event
    float TimingNormalized = 0;   // the same as a part of the clip
    float ClipLenght = 0;
};

class AnimationCheckOutsHolderComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    const AnimationDoneCheckOutInfo* TryGetCheckoutInfo(std::int32_t eventId) const;   // null when it isn't watched

private:
    std::vector<AnimationDoneCheckOutInfo> animationDoneCheckOutInfos;
};

}   // namespace Components
