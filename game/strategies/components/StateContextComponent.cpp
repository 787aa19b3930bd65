/*
 * Keeps two stacks by which an entity's graphs find their way back: one of entered states, one of
 * open dilemma strategies. Leaving pops the newest entry and executes the chain that its node
 * holds for that exit. Stopping clears both stacks and runs no chain. A failed decision stops
 * everything this way, then asks for a new one by a delayed command.
 */
#include "game/strategies/components/StateContextComponent.h"

#include "Scripts/Commands/Strategies.h"
#include "foundation/Log.h"
#include "foundation/Task.h"
#include "game/strategies/nodes/StateNodes.h"

#include <stdexcept>

namespace Components {

using Strategies::DilemmaStrategyNode;
using Strategies::StrategyState;

namespace {

// The iteration is taken by value when the pause starts. If it was 4 and is 5 afterwards, another
// decision has come in between and no command is sent.
foundation::Task<> DecideAfterPause(AliveEntity unit, int iteration) {
    constexpr float pause = 1;   // seconds
    co_await foundation::Delay(pause);
    // The unit may have died or lost the component during the pause, so both are looked up afresh.
    const auto* const context = unit.IsAlive() ? unit.Entity->GetComponent<StateContextComponent>() : nullptr;
    if (context && context->CurrentIteration == iteration) unit.Entity->Command(NeedDecisionCommand{});
}

}   // namespace

void StateContextComponent::EnterState(const Strategies::SetStateNode& node) {
    // CurrentState still names a state that was left or stopped; it must not be restored on exit.
    ExitStateNodes.push_back({this->StrategyState == StrategyState::Stop ? nullptr : CurrentState, &node});
}

void StateContextComponent::ExitState(Entity& entity) {
    if (ExitStateNodes.empty()) return;
    // Copied and popped before Exit runs, since that chain may itself push or pop states.
    const StateExit exit = ExitStateNodes.back();
    ExitStateNodes.pop_back();
    if (exit.PreviousState) {
        CurrentState = exit.PreviousState;
        EarlyUpdateNode = exit.SetStateNode->EarlyUpdateNodes.get();
        this->StrategyState = StrategyState::Run;
    }
    exit.SetStateNode->Exit->Execute(entity);
}

void StateContextComponent::ExitFromStates() {
    this->StrategyState = StrategyState::Stop;
    ExitStateNodes.clear();
    DilemmaDecisionNodes.clear();
}

void StateContextComponent::AbandonDecision() {
    foundation::Log::CurrentExceptionOnce(Owner->NameInLog());
    ExitFromStates();
    DecideLater();
}

void StateContextComponent::DecideLater() { DecideAfterPause(Owner, CurrentIteration).Forget(); }

const DilemmaStrategyNode& StateContextComponent::LeaveDilemmaStrategy() {
    if (DilemmaDecisionNodes.empty()) throw std::logic_error("we dont have exit");
    // The reference outlives the pop because the stack holds only pointers to nodes.
    const DilemmaStrategyNode& left = *DilemmaDecisionNodes.back();
    DilemmaDecisionNodes.pop_back();
    return left;
}

void StateContextComponent::PositiveDilemmaExit() { LeaveDilemmaStrategy().Positive->Execute(*Owner); }
void StateContextComponent::NegativeDilemmaExit() { LeaveDilemmaStrategy().Negative->Execute(*Owner); }

void StateContextComponent::Dispose() {
    ExitFromStates();
    CurrentState = nullptr;
    EarlyUpdateNode = nullptr;
}

}   // namespace Components
