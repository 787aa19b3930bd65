// How far an entity is in its graphs: the state that runs in each frame, and where to go on when that is left.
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

class StateContextComponent final : public BaseComponent {
public:
    struct StateExit {
        const Strategies::State* PreviousState;   // null when a plain graph entered the state
        const Strategies::SetStateNode* SetStateNode;
    };

    void EnterState(const Strategies::SetStateNode& node);
    void ExitState(Entity& entity);   // back to the state before, and on with the exit of the node that entered
    void ExitFromStates();            // all at once, without their exits

    void EnterDilemmaStrategy(const Strategies::DilemmaStrategyNode& node) { DilemmaDecisionNodes.push_back(&node); }
    void PositiveDilemmaExit();
    void NegativeDilemmaExit();

    void Dispose() override;

    Strategies::StrategyState StrategyState = Strategies::StrategyState::Stop;
    const Strategies::State* CurrentState = nullptr;
    const Strategies::IDecisionNode* EarlyUpdateNode = nullptr;   // runs in each frame before the state does
    int CurrentStrategyIndex = 0;
    int CurrentIteration = 0;   // another number means that the AI has decided anew: what began before is stale
    std::vector<StateExit> ExitStateNodes;
    std::vector<const Strategies::DilemmaStrategyNode*> DilemmaDecisionNodes;

private:
    const Strategies::DilemmaStrategyNode& LeaveDilemmaStrategy();
};

}   // namespace Components
