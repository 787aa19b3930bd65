#pragma once

#include "Scripts/Commands/Animation.h"
#include "Scripts/Components/Presentation/Animator/AnimationCheckOutsHolderComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"

#include <vector>

namespace Systems {

/// [Animation] Calls back those who wait for an animation event, even if the animation is interrupted before it.
class AnimationDoneCheckOutSystem final
    : public SystemOf<AnimationDoneCheckOutSystem, BaseSystem, IUpdatable, IReactCommand<AnimationEventCommand>,
                      IReactCommand<AnimationDoneCheckOut>, IReactCommand<AnimationCycleCheckout>> {
public:
    void CommandReact(const AnimationEventCommand& command) override;
    void CommandReact(const AnimationDoneCheckOut& command) override { animationDoneCheckOuts.push_back({command}); }
    void CommandReact(const AnimationCycleCheckout& command) override;
    void UpdateLocal() override;

private:
    // Check-outs of one event compare equal, so each carries its own mark until it is removed.
    struct DoneEntry {
        AnimationDoneCheckOut checkOut;
        bool hasFired = false;
    };

    static void Fire(DoneEntry& entry);
    void AdvanceTimers(float seconds);
    void AdvanceCycles(float seconds);

    Required<AnimationCheckOutsHolderComponent> animationCheckOutsHolder{this};
    std::vector<DoneEntry> animationDoneCheckOuts;
    std::vector<AnimationCycleCheckout> animationCycleDoneCheckOuts;
};

}   // namespace Systems
