#include "Scripts/Components/Comics/Views/FrameAnimator.h"

#include "foundation/Clock.h"
#include "foundation/Fields.h"

#include <string>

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
    startFrame->Play();
}

void FrameAnimator::Complete() {
    isPlaying = false;
    foundation::Log::Info("FrameAnimator completed, time: " + std::to_string(time));
    Completed.Invoke();
}

void FrameAnimator::ForceStop() {
    foundation::Log::Info("FrameAnimator ForceStop, time: " + std::to_string(time));
    isPlaying = false;
    startFrame->ForceStop();
}

}   // namespace Components
