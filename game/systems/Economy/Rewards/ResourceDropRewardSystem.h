#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/Economy/RewardDropComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace VOSKFramework::Rewards {

/// [Rewards] base system for rewards
class IRewardSystem : public Core::Reacting<Core::BaseSystem, Core::IReactCommand<Commands::ExecuteReward>> {};

}   // namespace VOSKFramework::Rewards

namespace Systems {

/// [Rewards, Resources] Gives the player the drops of its entity. That entity stands in for a missing source or target.
class ResourceDropRewardSystem final
    : public SystemOf<ResourceDropRewardSystem, VOSKFramework::Rewards::IRewardSystem> {
public:
    void CommandReact(const ExecuteReward& command) override;

private:
    Required<ResourceDropRewardComponent> drops{this};
};

}   // namespace Systems
