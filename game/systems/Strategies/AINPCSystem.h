// Decides for a unit or a weapon: runs the entity's graph whenever a decision is asked for, once a frame at most.
#pragma once

#include "Scripts/Commands/Strategies.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Systems {

class AINPCSystem final
    : public SystemOf<AINPCSystem, BaseSystem, IUpdatable, IReactCommand<NeedDecisionCommand>,
                      IReactCommand<SetDefaultStrategyCommand>, IReactCommand<ChangeStrategyCommand>,
                      IReactCommand<ForceStopAICommand>, IReactCommand<ForceStartAICommand>> {
public:
    void InitSystem() override;
    void Dispose() override;
    void UpdateLocal() override;

    void CommandReact(const NeedDecisionCommand&) override;
    void CommandReact(const SetDefaultStrategyCommand&) override;
    void CommandReact(const ChangeStrategyCommand& command) override;
    void CommandReact(const ForceStopAICommand&) override;
    void CommandReact(const ForceStartAICommand&) override;

private:
    StateContextComponent& Context();
    void TakeUp(Strategies::Strategy* strategy);
    void GiveUpCurrentStrategy();

    Required<AIStrategyComponent> aIStrategyComponent{this};
    Ref<StateContextComponent> context;
    Strategies::Strategy* currentStrategy = nullptr;
    bool isNeedDecision = false, isStoped = false;
    bool isGivingUp = false;
};

}   // namespace Systems
