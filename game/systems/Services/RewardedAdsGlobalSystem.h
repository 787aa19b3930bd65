#pragma once

#include "Scripts/Commands/Services.h"
#include "framework/core/commands/Commands.h"
#include "game/systems/Services/BaseAdsSystem.h"

namespace Systems {

// Shows the advertisement behind a reward button, and tells the button whether the reward was earned.
class RewardedAdsGlobalSystem final
    : public SystemOf<RewardedAdsGlobalSystem, BaseAdsSystem, IReactGlobalCommand<ShowRewardedAdCommand>> {
public:
    void CommandGlobalReact(const ShowRewardedAdCommand& command) override {
        Request(command.PlacementId, command.OnRewarded);
    }

private:
    bool IsRewarded() const override { return true; }
};

}   // namespace Systems
