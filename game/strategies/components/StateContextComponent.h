#pragma once

#include "framework/core/Component.h"

#include <vector>

namespace Strategies {

class DilemmaStrategyNode;
class IDecisionNode;
class SetStateNode;
class State;

enum class StrategyState { Run, Pause, Stop };

}   // namespace Strategies

namespace Components {

/// [AI, Strategy, State] An entity's progress in its graphs: the state that StateUpdateSystem updates every frame, and
/// where to continue when that state or a dilemma strategy is left.
class StateContextComponent final : public BaseComponent {
public:
    struct StateExit {
        const Strategies::State* PreviousState;   // null when a plain graph entered the state
        const Strategies::SetStateNode* SetStateNode;
    };

    void EnterState(const Strategies::SetStateNode& node);
    void ExitState(Entity& entity);   // restores the previous state, then runs the Exit of the SetStateNode
    void ExitFromStates();            // leaves all states without running their exits
    // Inside a catch block, when a chain has failed: that costs this decision, and the next one follows a second later.
    void AbandonDecision();
    void DecideLater();   // a second later, unless another decision comes before that

    void EnterDilemmaStrategy(const Strategies::DilemmaStrategyNode& node) { DilemmaDecisionNodes.push_back(&node); }
    void PositiveDilemmaExit();
    void NegativeDilemmaExit();

    void Dispose() override;

    Strategies::StrategyState StrategyState = Strategies::StrategyState::Stop;
    const Strategies::State* CurrentState = nullptr;
    const Strategies::IDecisionNode* EarlyUpdateNode = nullptr;   // runs every frame, before the state's update
    int CurrentStrategyIndex = 0;
    int CurrentIteration = 0;   // rises with each decision; a chain that sees it change is stale
    std::vector<StateExit> ExitStateNodes;
    std::vector<const Strategies::DilemmaStrategyNode*> DilemmaDecisionNodes;

private:
    const Strategies::DilemmaStrategyNode& LeaveDilemmaStrategy();
};

}   // namespace Components
