// Assets that a clip event can stand for. AnimationEventProvider finds them by the name of the event.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <string_view>
#include <vector>

namespace Components {

// An event together with the animator state that it belongs to.
class AnimationStateEventBluePrint final : public AssetOf<AnimationStateEventBluePrint> {
public:
    static constexpr std::string_view folder = "animation-state-events";
    static FieldTable Fields();

    AnimationEventIdentifier AnimationEvent;
    Runhost::AnimatorStateIdentifier AnimatorStateIdentifier;
};

// Several events that come at one moment of a clip.
class MultiAnimationEventBluePrint final : public AssetOf<MultiAnimationEventBluePrint> {
public:
    static constexpr std::string_view folder = "animation-multi-events";
    static FieldTable Fields();

    std::vector<AnimationEventIdentifier> AnimationEvents;
    std::vector<AssetRef<AnimationStateEventBluePrint>> AnimationStateEvents;
};

}   // namespace Components
