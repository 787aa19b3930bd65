#pragma once

#include "Scripts/Components/Comics/Views/FrameAnimationSequence.h"

namespace Components {

// Plays a comic's chain of steps from its first one, and logs how long the player watched.
class FrameAnimator final : public BehaviourOf<FrameAnimator> {
public:
    static FieldTable Fields();

    void OnCreated() override;
    void OnFrame() override;
    void OnDestroyed() override { chainCompletion.End(); }

    void Play();        // a chain that runs in a circle is reported, and completes at once
    void ForceStop();   // stops only the first step: a later one runs on until its view is destroyed

    foundation::Event<> Completed;

private:
    void Complete();

    foundation::Needed<Link<FrameAnimationSequence>> startFrame;
    foundation::Subscription chainCompletion;
    float time = 0;   // seconds since Play
    bool isPlaying = false;
};

}   // namespace Components
