/*
 * Runs callbacks for two kinds of check-out. A single one fires on its animation event or when its
 * time runs out, whichever comes first; a repeating one advances by frame time through its action
 * and its cycles. Callbacks may add entries and so move the lists, which is why the loops go by
 * index.
 */
#include "game/systems/Presentation/AnimationDoneCheckOutSystem.h"

#include "foundation/Clock.h"

#include <algorithm>
#include <utility>

namespace Systems {

namespace {

// By value: a callback may register check-outs, which moves the list that it is stored in.
void Call(std::function<void()> callback) {
    if (callback) callback();
}

}   // namespace

void AnimationDoneCheckOutSystem::CommandReact(const AnimationEventCommand& command) {
    // Takes the first match that has not fired, so two check-outs of one event need two events, or
    // their timers.
    const auto found = std::ranges::find_if(animationDoneCheckOuts, [&](const DoneEntry& entry) {
        return !entry.hasFired && entry.checkOut.AnimationEventID == command.Id;
    });
    if (found != animationDoneCheckOuts.end()) Fire(*found);
}

void AnimationDoneCheckOutSystem::CommandReact(const AnimationCycleCheckout& command) {
    const auto found = std::ranges::find(animationCycleDoneCheckOuts, command);
    if (found == animationCycleDoneCheckOuts.end())
        animationCycleDoneCheckOuts.push_back(command);
    else
        *found = command;
}

void AnimationDoneCheckOutSystem::UpdateLocal() {
    AdvanceTimers(foundation::Clock::DeltaTime());
    AdvanceCycles(foundation::Clock::DeltaTime());
}

void AnimationDoneCheckOutSystem::Fire(DoneEntry& entry) {
    // Marked before the call, so that an event raised by the callback cannot fire this entry
    // again.
    entry.hasFired = true;
    Call(std::move(entry.checkOut.CallBack));
}

void AnimationDoneCheckOutSystem::AdvanceTimers(float seconds) {
    // The count is taken up front, so entries added by a callback are not advanced in this pass.
    for (std::size_t i = 0, count = animationDoneCheckOuts.size(); i < count && !IsDisposed; ++i) {
        DoneEntry& entry = animationDoneCheckOuts[i];
        entry.checkOut.Timing -= seconds;
        if (!entry.hasFired && entry.checkOut.Timing <= 0) Fire(entry);
    }
    std::erase_if(animationDoneCheckOuts, [](const DoneEntry& entry) { return entry.hasFired; });
}

// Check-outs that a callback adds wait for the next frame.
void AnimationDoneCheckOutSystem::AdvanceCycles(float seconds) {
    auto& cycles = animationCycleDoneCheckOuts;
    for (std::size_t i = 0, left = cycles.size(); left > 0 && !IsDisposed; --left) {
        cycles[i].CurrentProgress += seconds;
        if (cycles[i].CurrentProgress >= cycles[i].ActionTime && !std::exchange(cycles[i].ActionPassed, true))
            Call(cycles[i].Action);

        // Fetched after the action has run, because the action may have moved the list.
        AnimationCycleCheckout& cycle = cycles[i];
        if (cycle.CurrentProgress < cycle.ClipTime) {
            // The index moves on only when the entry stays. If the first of three is erased, the
            // next slides into index 0 and two are left to visit.
            ++i;
        } else if (--cycle.CycleCount > 0) {
            ++i;
            cycle.ResetProgress();
            Call(cycle.CycleComplete);
        } else {
            auto complete = std::move(cycle.Complete);
            cycles.erase(cycles.begin() + static_cast<std::ptrdiff_t>(i));   // first, so that it can register again
            Call(std::move(complete));
        }
    }
}

}   // namespace Systems
