#pragma once

#include "Scripts/Commands/Quests.h"
#include "Scripts/Components/Economy/RewardsLocalHolderComponent.h"
#include "Scripts/Components/Strategies/PredicatesComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/World.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Quests, Rewards] Completes its quest on request and pays its rewards, if the quest's predicates are ready.
class QuestForceCompleteAndRewardSystem final
    : public SystemOf<QuestForceCompleteAndRewardSystem, BaseSystem, IReactCommand<ForceCompleteQuestCommand>> {
public:
    void CommandReact(const ForceCompleteQuestCommand& command) override {
        if (!predicates->IsReady(Owner, nullptr)) return;
        rewards->ExecuteRewards(command.From, command.To);
        Owner->World->Command(QuestCompleteGlobalCommand{Owner});
    }

private:
    Required<PredicatesComponent> predicates{this};
    Required<RewardsLocalHolderComponent> rewards{this};
};

}   // namespace Systems
