#include "game/systems/Strategies/AINPCSystem.h"

#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Strategy.h"

#include <utility>

namespace Systems {

void AINPCSystem::InitSystem() {
    StateContextComponent& state = Context();   // without a strategy, too: other graphs of the unit may wait
    currentStrategy = aIStrategyComponent->baseStrategy.get();
    if (currentStrategy) {
        currentStrategy->Init();
        state.CurrentStrategyIndex = currentStrategy->StrategyIndex();
    }
    isStoped = aIStrategyComponent->manualStart || !currentStrategy;
    isNeedDecision = !aIStrategyComponent->manualStart;
}

// The component is cached, since a graph may end its own entity while this system still needs the context.
StateContextComponent& AINPCSystem::Context() {
    if (!context) context = &Owner->GetOrAddComponent<StateContextComponent>();
    return *context;
}

void AINPCSystem::Dispose() {
    isNeedDecision = isStoped = false;
    if (context) context->Dispose();
}

void AINPCSystem::UpdateLocal() {
    if (!isNeedDecision || isStoped) return;
    isNeedDecision = false;
    ++Context().CurrentIteration;
    if (!currentStrategy) return;
    try {
        currentStrategy->Execute(*Owner);
    } catch (...) {
        Context().AbandonDecision();
    }
}

void AINPCSystem::CommandReact(const NeedDecisionCommand&) {
    Context().ExitFromStates();
    isNeedDecision = true;
    ++Context().CurrentIteration;
}

void AINPCSystem::CommandReact(const ChangeStrategyCommand& command) { ChangeStrategy(command.Strategy); }
void AINPCSystem::CommandReact(const SetDefaultStrategyCommand&) {
    ChangeStrategy(aIStrategyComponent->baseStrategy.get());
}

void AINPCSystem::ChangeStrategy(Strategies::Strategy* strategy) {
    if (!strategy)
        return VOSKDebug::LogError(Owner->NameInLog() + " is to change its strategy, but there is none to change to");
    ForceStopCurrentStrategy();
    currentStrategy = strategy;
    currentStrategy->Init();
    Context().ExitFromStates();
    Context().CurrentStrategyIndex = currentStrategy->StrategyIndex();
    isNeedDecision = true;
    ++Context().CurrentIteration;
}

void AINPCSystem::CommandReact(const ForceStopAICommand&) {
    ForceStopCurrentStrategy();
    Context().ExitFromStates();
    isNeedDecision = false;
    isStoped = true;
    ++Context().CurrentIteration;
}

void AINPCSystem::CommandReact(const ForceStartAICommand&) {
    isNeedDecision = true;
    isStoped = false;
    ++Context().CurrentIteration;
}

// The force-stop chain may itself stop the AI or change the strategy; the flag keeps it from running again then.
void AINPCSystem::ForceStopCurrentStrategy() {
    if (!currentStrategy || std::exchange(isForceStopping, true)) return;
    currentStrategy->ForceStop(*Owner);
    isForceStopping = false;
}

}   // namespace Systems
