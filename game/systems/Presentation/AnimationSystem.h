#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Animator/AnimatorStateComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Animation] Sets the animator's parameters on command. Commands that come before the view is ready are dropped.
class AnimationSystem final
    : public SystemOf<AnimationSystem, BaseViewSystem, IReactCommand<BoolAnimationCommand>,
                      IReactCommand<FloatAnimationCommand>, IReactCommand<TriggerAnimationCommand>> {
public:
    void CommandReact(const BoolAnimationCommand& command) override;
    void CommandReact(const FloatAnimationCommand& command) override;
    void CommandReact(const TriggerAnimationCommand& command) override;

private:
    void InitAfterViewLocal() override {}
    void ResetLocal() override {}
    bool HasAnimator() const { return isReady && animatorState->Activated(); }

    Required<AnimatorStateComponent> animatorState{this};
};

}   // namespace Systems
