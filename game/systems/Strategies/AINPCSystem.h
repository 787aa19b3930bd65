// Decides for a unit or a weapon: runs the entity's graph whenever a decision is asked for, once a frame at most.
#pragma once

#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Strategies/StateContextComponent.h"
#include "Scripts/Components/Strategies/StrategyComponents.h"
#include "framework/core/Commands.h"
#include "framework/core/Injected.h"
#include "framework/core/Updates.h"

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
