/*
 * Runs a comic's steps one after another and reports the end back to the start. Next plays the
 * following step; the last step raises Completed, which each enabled step before it relays from
 * its successor. A composite step goes on once the chains of all its members have completed.
 */
#include "Scripts/Components/Comics/Views/FrameAnimationSequence.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable FrameAnimationSequence::Fields() { return foundation::TableOf<&FrameAnimationSequence::next>(); }

void FrameAnimationSequence::OnEnabled() {
    if (next) completionRelay = next->Completed.Subscribe([this] { Completed.Invoke(); });
}

// The path is passed by value, so each branch has its own: two members that lead to one common
// step are no circle. For A, B, C and back to B it returns B.
const FrameAnimationSequence* FrameAnimationSequence::FindCircle(
    std::vector<const FrameAnimationSequence*> before) const {
    if (std::ranges::count(before, this) > 0) return this;
    before.push_back(this);
    for (const auto& member : Members())
        if (const auto* const step = member ? member->FindCircle(before) : nullptr) return step;
    return next ? next->FindCircle(before) : nullptr;
}

void FrameAnimationSequence::Next() {
    if (next)
        next->Play();
    else
        Completed.Invoke();
    FinishedAnimation.Invoke();
}

FieldTable CompositeAnimationSequence::Fields() {
    return foundation::TableOf<foundation::BaseFields<CompositeAnimationSequence, FrameAnimationSequence>,
                               &CompositeAnimationSequence::sequences>();
}

void CompositeAnimationSequence::OnCreated() {
    for (const auto& member : sequences)
        if (member) memberCompletions.push_back(member->Completed.Subscribe([this] { CountCompletion(); }));
}

void CompositeAnimationSequence::Play() {
    // Reset before any member plays, since a chain of empty steps completes within its Play.
    completedSequences = 0;
    if (memberCompletions.empty()) return Next();
    for (const auto& member : sequences)
        if (member) member->Play();
}

void CompositeAnimationSequence::CountCompletion() {
    // Null links were never subscribed to: with three entries, one of them null, the second
    // completion calls Next.
    if (++completedSequences == memberCompletions.size()) Next();
}

void CompositeAnimationSequence::ForceStop() {
    completedSequences = 0;
    for (const auto& member : sequences)
        if (member) member->ForceStop();
}

}   // namespace Components
