// A comic is a chain of steps. Each step stands on an object of its own, and names the step that follows it:
//
//     {"name": "SlideIn", "behaviours": [{"type": "MoveAnimationSequence", "values": {
//         "target": "Panel1", "next": "Steps/FadeOut",
//         "moveParams": {"StartPosition": [-1100, 0], "TargetPosition": [0, 0], "Duration": 0.5}}}]}
#pragma once

#include "engine/scene/Prefab.h"
#include "foundation/Event.h"
#include "framework/engine-binding/Names.h"

#include <span>
#include <vector>

namespace Components {

class FrameAnimationSequence : public Behaviour {
public:
    static FieldTable Fields();

    void OnEnabled() override;
    void OnDisabled() override { completionRelay.End(); }

    virtual void Play() = 0;
    virtual void ForceStop() = 0;   // raises no event, and leaves the steps after this one alone
    // A step that leads back to itself, among this one and all that it starts; null if there is none.
    const FrameAnimationSequence* FindCircle(std::vector<const FrameAnimationSequence*> before = {}) const;

    foundation::Event<> Completed;           // this step and all steps after it have finished
    foundation::Event<> FinishedAnimation;   // this step has finished

protected:
    void Next();   // a step calls it when it has finished

private:
    virtual std::span<const Link<FrameAnimationSequence>> Members() const { return {}; }

    Link<FrameAnimationSequence> next;
    foundation::Subscription completionRelay;
};

// Plays several chains side by side, and finishes with the last of them.
class CompositeAnimationSequence final : public BehaviourOf<CompositeAnimationSequence, FrameAnimationSequence> {
public:
    static FieldTable Fields();

    void OnCreated() override;
    void OnDestroyed() override { memberCompletions.clear(); }

    void Play() override;
    void ForceStop() override;

private:
    std::span<const Link<FrameAnimationSequence>> Members() const override { return sequences; }
    void CountCompletion();

    std::vector<Link<FrameAnimationSequence>> sequences;
    std::vector<foundation::Subscription> memberCompletions;
    std::size_t completedSequences = 0;
};

}   // namespace Components
