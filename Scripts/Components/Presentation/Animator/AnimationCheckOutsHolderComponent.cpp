/*
 * Turns the named events of animation clips into times that other code can use. Init has each
 * record look up its event in its clip and keep the moment found; the look-ups then search the
 * records by event id, and the two command builders copy the timings into commands. Since the
 * timings start at 0, Init or IsValid has to run before a look-up gives useful numbers.
 */
#include "Scripts/Components/Presentation/Animator/AnimationCheckOutsHolderComponent.h"

#include "foundation/Fields.h"
#include "framework/core/Entity.h"
#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>

namespace Components {

FieldTable AnimationDoneCheckOutInfo::Fields() {
    return foundation::TableOf<&AnimationDoneCheckOutInfo::AnimationClip,
                               &AnimationDoneCheckOutInfo::AnimationEventID>();
}

void AnimationDoneCheckOutInfo::FillTiming() {
    // The length is taken before the check, so a record with a clip but no event still gets
    // ClipLenght.
    if (AnimationClip) ClipLenght = AnimationClip->length;
    if (!AnimationClip || AnimationEventID == 0)
        return VOSKDebug::LogError("U need fill AnimationDoneCheckOutInfo properly");
    const auto& events = AnimationClip->events;
    // Clip events carry names while the record holds an id, so the names are hashed for the
    // comparison.
    const auto found = std::ranges::find(
        events, AnimationEventID, [](const AnimationEvent& event) { return foundation::HashOfName(event.name); });
    if (found == events.end()) return;
    Timing = found->time;
    // An event at 0.5 s in a clip of 2 s gives 0.25.
    TimingNormalized = Timing / ClipLenght;
}

FieldTable AnimationCheckOutsHolderComponent::Fields() {
    return foundation::TableOf<&AnimationCheckOutsHolderComponent::animationDoneCheckOutInfos>();
}

void AnimationCheckOutsHolderComponent::Init() {
    for (AnimationDoneCheckOutInfo& info : animationDoneCheckOutInfos) info.FillTiming();
}

bool AnimationCheckOutsHolderComponent::IsValid() {
    Init();
    return true;
}

const AnimationDoneCheckOutInfo* AnimationCheckOutsHolderComponent::TryGetCheckoutInfo(std::int32_t eventId) const {
    const auto found =
        std::ranges::find(animationDoneCheckOutInfos, eventId, &AnimationDoneCheckOutInfo::AnimationEventID);
    // The pointer leads into the component's own vector, so it must not outlive the component or a
    // change to the list. If several records share an id, the first one is returned.
    return found == animationDoneCheckOutInfos.end() ? nullptr : &*found;
}

std::optional<Commands::AnimationDoneCheckOut> AnimationCheckOutsHolderComponent::TryGetCheckout(
    std::int32_t eventId, std::function<void()> callback) const {
    const AnimationDoneCheckOutInfo* const info = TryGetCheckoutInfo(eventId);
    if (!info) return std::nullopt;
    return Commands::AnimationDoneCheckOut{eventId, info->Timing, std::move(callback)};
}

std::optional<Commands::AnimationCycleCheckout> AnimationCheckOutsHolderComponent::TryGetCheckoutCycle(
    std::int32_t eventId, int cycleCount, std::function<void()> actionCallback, std::function<void()> cycleComplete,
    std::function<void()> completeCallback) const {
    const AnimationDoneCheckOutInfo* const info = TryGetCheckoutInfo(eventId);
    if (!info) return std::nullopt;
    // Owner is read here, so the component must already belong to an entity.
    return Commands::AnimationCycleCheckout{.Owner = Owner->GUID,
                                            .AnimationEventID = eventId,
                                            .ActionTime = info->Timing,
                                            .ClipTime = info->ClipLenght,
                                            .CycleCount = cycleCount,
                                            .Action = std::move(actionCallback),
                                            .CycleComplete = std::move(cycleComplete),
                                            .Complete = std::move(completeCallback)};
}

}   // namespace Components
