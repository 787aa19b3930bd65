#pragma once

#include "Scripts/Commands/Strategies.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/components/StrategyComponents.h"

namespace Systems {

/// [AI, NPC, Strategy] Decides for a unit or a weapon: runs its strategy whenever a decision is requested, at most once
/// a frame. Commands stop it, start it and change the strategy.
class AINPCSystem final
    : public SystemOf<AINPCSystem, BaseSystem, IUpdatable, IReactCommand<NeedDecisionCommand>,
                      IReactCommand<SetDefaultStrategyCommand>, IReactCommand<ChangeStrategyCommand>,
                      IReactCommand<ForceStopAICommand>, IReactCommand<ForceStartAICommand>> {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"AIStrategyComponent"};
    static constexpr std::string_view Features[] = {"DefaultNPC"};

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
    void ChangeStrategy(Strategies::Strategy* strategy);
    void ForceStopCurrentStrategy();

    Required<AIStrategyComponent> aIStrategyComponent{this};
    Ref<StateContextComponent> context;
    Strategies::Strategy* currentStrategy = nullptr;
    bool isNeedDecision = false, isStoped = false;
    bool isForceStopping = false;
};

}   // namespace Systems
