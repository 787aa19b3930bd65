/*
 * Looks up the sequencer when the view is ready and plays animations on it by id. Without a
 * sequencer the command does nothing.
 */
#include "game/systems/Presentation/TweenSequenceAnimationSystem.h"

namespace Systems {

void TweenSequenceAnimationSystem::InitAfterView() {
    tweenSequencer = Actor ? Actor->TryGetComponent<TweenSequencer>(true) : nullptr;
}

void TweenSequenceAnimationSystem::CommandReact(const PlayAnimationCommand& command) {
    if (tweenSequencer) tweenSequencer->Play(command.AnimationId);
}

}   // namespace Systems
