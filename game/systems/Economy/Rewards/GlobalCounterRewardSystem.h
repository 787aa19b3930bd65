#pragma once

#include "Scripts/Commands/Economy.h"
#include "Scripts/Components/Economy/DrawRuleEntitiesHolderComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/components/SharedComponents.h"

namespace Systems {

/// [Rewards, Counters, Global] Adds each reward to the player's counter at once, then has the draw rules show it.
class GlobalCounterRewardSystem final
    : public SystemOf<GlobalCounterRewardSystem, BaseSystem, IReactGlobalCommand<GlobalResourceRewardCommand>> {
public:
    void CommandGlobalReact(const GlobalResourceRewardCommand& command) override;

private:
    Single<PlayerTagComponent> player{this};
    Required<DrawRuleEntitiesHolderComponent> drawRules{this};
};

}   // namespace Systems
