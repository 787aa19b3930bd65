// Animation events, and the check-outs that wait for them.
#pragma once

#include "foundation/Guid.h"

#include <cstdint>
#include <functional>

namespace Commands {

/// [Animation] To an entity: an animation of its view has reached the event with this AnimationEventIdentifier.
struct AnimationEventCommand {
    std::int32_t Id = 0;
};

/// [Animation] To an entity: an animation has reached an event that belongs to one state of the animator.
struct EventStateAnimationCommand {
    std::int32_t AnimationId = 0;   // an AnimationEventIdentifier
    std::int32_t StateId = 0;       // an AnimatorStateIdentifier
};

/// [Animation] Asks AnimationDoneCheckOutSystem for one callback: at the event, or when the timer runs out first.
struct AnimationDoneCheckOut {
    bool operator==(const AnimationDoneCheckOut& other) const { return AnimationEventID == other.AnimationEventID; }

    std::int32_t AnimationEventID = 0;
    float Timing = 0;   // seconds left on the timer
    std::function<void()> CallBack;
};

/// [Animation] Asks AnimationDoneCheckOutSystem for timed callbacks over several cycles of a clip. It replaces a
/// running check-out of the same owner and event.
struct AnimationCycleCheckout {
    bool operator==(const AnimationCycleCheckout& other) const {
        return Owner == other.Owner && AnimationEventID == other.AnimationEventID;
    }
    void ResetProgress() {
        ActionPassed = false;
        CurrentProgress = 0;
    }

    foundation::Guid Owner;
    std::int32_t AnimationEventID = 0;
    float ActionTime = 0, ClipTime = 0, CurrentProgress = 0;   // seconds
    bool ActionPassed = false;
    int CycleCount = 0;                    // cycles still to run
    std::function<void()> Action;          // at ActionTime of each cycle
    std::function<void()> CycleComplete;   // at the end of each cycle but the last
    std::function<void()> Complete;        // at the end of the last
};

/// [Visual, VisualQueue] Names the entity whose visual action another takes part in. It is kept in
/// VisualInProgressComponent and never sent.
struct VisualActionCommand {
    friend auto operator<=>(const VisualActionCommand&, const VisualActionCommand&) = default;
    foundation::Guid ActionOwner;
};

}   // namespace Commands
