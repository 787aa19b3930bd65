/*
 * Declares a system that keeps a handle to the view's sequencer between the view's arrival and the
 * next reset.
 */
#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Views/Motion/TweenSequencer.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Animation] Passes PlayAnimationCommand on to the TweenSequencer of the entity's view.
class TweenSequenceAnimationSystem final : public SystemOf<TweenSequenceAnimationSystem, BaseSystem, IHaveActor,
                                                           IInitAfterView, IReactCommand<PlayAnimationCommand>> {
public:
    // The lookup is tried here too, in case the view is already there; InitAfterView repeats it
    // and may safely find nothing.
    void InitSystem() override { InitAfterView(); }
    void InitAfterView() override;
    // After a reset, commands are ignored until InitAfterView finds a sequencer again.
    void Reset() override { tweenSequencer = {}; }
    void Dispose() override { Reset(); }
    void CommandReact(const PlayAnimationCommand& command) override;

private:
    Handle<TweenSequencer> tweenSequencer;
};

}   // namespace Systems
