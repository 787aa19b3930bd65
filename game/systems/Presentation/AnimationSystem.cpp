/*
 * Passes bool, float and trigger commands on to the entity's animator state. Each handler asks
 * HasAnimator first, so a command that finds the view not ready or the animator not activated is
 * lost, not queued.
 */
#include "game/systems/Presentation/AnimationSystem.h"

#include "foundation/Clock.h"

namespace Systems {

void AnimationSystem::CommandReact(const BoolAnimationCommand& command) {
    if (HasAnimator()) animatorState->State.SetBool(command.Index, command.Value);
}

void AnimationSystem::CommandReact(const FloatAnimationCommand& command) {
    // A float also takes the frame's time and the command's Damp, which the other two kinds do
    // without.
    if (HasAnimator())
        animatorState->State.SetFloat(command.Index, command.Value, foundation::Clock::DeltaTime(), command.Damp);
}

void AnimationSystem::CommandReact(const TriggerAnimationCommand& command) {
    if (HasAnimator()) animatorState->SetTrigger(command.Index);
}

}   // namespace Systems
