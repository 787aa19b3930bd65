#include "Scripts/Components/Comics/Views/FrameAnimator.h"

#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <string>
#include <utility>

namespace Components {

FieldTable FrameAnimator::Fields() { return foundation::TableOf<&FrameAnimator::startFrame>(); }

void FrameAnimator::OnCreated() {
    chainCompletion = startFrame->Completed.Subscribe([this] { Complete(); });
}

void FrameAnimator::OnFrame() {
    if (isPlaying) time += foundation::Clock::DeltaTime();
}

void FrameAnimator::Play() {
    // Set first: a chain of empty steps completes within its Play.
    isPlaying = true;
    time = 0;
    const FrameAnimationSequence* const circle = startFrame->FindCircle();
    if (!circle) return startFrame->Play();
    // Such a chain would never complete, and the game would wait in its comic for ever.
    foundation::Log::Error("the step \"" + circle->Object().Name() + "\" leads back to itself", Object().NameInLog());
    Complete();
}

void FrameAnimator::Complete() {
    isPlaying = false;
    foundation::Log::Info("FrameAnimator completed, time: " + std::to_string(time));
    Completed.Invoke();
}

void FrameAnimator::ForceStop() {
    foundation::Log::Info("FrameAnimator ForceStop, time: " + std::to_string(time));
    if (std::exchange(isPlaying, false)) startFrame->ForceStop();
}

}   // namespace Components
