#include "game/systems/Strategies/AINPCSystem.h"

#include "framework/core/helpers/VOSKDebug.h"
#include "game/strategies/graph/Strategy.h"

#include <utility>

namespace Systems {

void AINPCSystem::InitSystem() {
    currentStrategy = aIStrategyComponent->baseStrategy.get();
    if (currentStrategy) {
        currentStrategy->Init();
        Context().CurrentStrategyIndex = currentStrategy->StrategyIndex();
    }
    isStoped = aIStrategyComponent->manualStart || !currentStrategy;
    isNeedDecision = !aIStrategyComponent->manualStart;
}

// Kept, since a graph may end its own entity.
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
    if (currentStrategy) currentStrategy->Run(*Owner);
}

void AINPCSystem::CommandReact(const NeedDecisionCommand&) {
    Context().ExitFromStates();
    isNeedDecision = true;
    ++Context().CurrentIteration;
}

void AINPCSystem::CommandReact(const ChangeStrategyCommand& command) { TakeUp(command.Strategy); }
void AINPCSystem::CommandReact(const SetDefaultStrategyCommand&) { TakeUp(aIStrategyComponent->baseStrategy.get()); }

void AINPCSystem::TakeUp(Strategies::Strategy* strategy) {
    if (!strategy) return VOSKDebug::LogError(Owner->ID + " is to change its strategy, but there is none to change to");
    GiveUpCurrentStrategy();
    currentStrategy = strategy;
    currentStrategy->Init();
    Context().ExitFromStates();
    Context().CurrentStrategyIndex = currentStrategy->StrategyIndex();
    isNeedDecision = true;
    ++Context().CurrentIteration;
}

void AINPCSystem::CommandReact(const ForceStopAICommand&) {
    GiveUpCurrentStrategy();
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

// What the graph does then may stop the AI or change its strategy once more.
void AINPCSystem::GiveUpCurrentStrategy() {
    if (!currentStrategy || std::exchange(isGivingUp, true)) return;
    currentStrategy->ForceStop(*Owner);
    isGivingUp = false;
}

}   // namespace Systems
