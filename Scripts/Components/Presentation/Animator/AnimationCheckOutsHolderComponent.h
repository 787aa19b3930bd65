#pragma once

#include "Scripts/Commands/Animation.h"
#include "engine/animation/Skeleton.h"
#include "framework/core/Component.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <functional>
#include <optional>
#include <vector>

namespace Components {

/// [Animation] The moment of one event in one clip, read from the clip when the holder starts.
struct AnimationDoneCheckOutInfo {
    static FieldTable Fields();
    void FillTiming();   // from the clip

    AnimationRef AnimationClip;
    AnimationEventIdentifier AnimationEventID;
    float Timing = 0;             // seconds from the clip's start to the event
    float TimingNormalized = 0;   // Timing as a share of the clip's length
    float ClipLenght = 0;
};

/// [Animation, Holder] The timings of an entity's animation events. Strategy nodes read them, and check-outs are built
/// from them.
class AnimationCheckOutsHolderComponent final : public BaseComponent {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"AnimationDoneCheckOutSystem"};
    static FieldTable Fields();
    void Init() override;
    bool IsValid();   // for designers' tools: fills the timings. A record without clip or event is an error in the log
    const AnimationDoneCheckOutInfo* TryGetCheckoutInfo(std::int32_t eventId) const;   // null when it isn't watched

    // Both build a command for the entity's AnimationDoneCheckOutSystem, or nothing for an event that isn't watched.
    std::optional<Commands::AnimationDoneCheckOut> TryGetCheckout(std::int32_t eventId,
                                                                  std::function<void()> callback) const;
    std::optional<Commands::AnimationCycleCheckout> TryGetCheckoutCycle(std::int32_t eventId, int cycleCount,
                                                                        std::function<void()> actionCallback,
                                                                        std::function<void()> cycleComplete,
                                                                        std::function<void()> completeCallback) const;

private:
    std::vector<AnimationDoneCheckOutInfo> animationDoneCheckOutInfos;
};

}   // namespace Components
