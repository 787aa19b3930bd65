#include "game/strategies/nodes/StateNodes.h"

#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

FieldTable SetStateNode::Fields() {
    return FieldsWith<&SetStateNode::Input, &SetStateNode::OnStartStateNodes, &SetStateNode::EarlyUpdateNodes,
                      &SetStateNode::Exit, &SetStateNode::State>();
}

void SetStateNode::Run(Entity& entity) const {
    if (OnStartStateNodes) OnStartStateNodes->Execute(entity);
    auto& context = entity.GetOrAddComponent<StateContextComponent>();
    context.EarlyUpdateNode = EarlyUpdateNodes.get();
    context.EnterState(*this);
    State->Enter(entity);
}

void UpdateStateNode::Run(Entity& entity) const {
    if (Update) Update->Execute(entity);
}

void ChainEnd::Run(Entity& entity) const {
    StateContextComponent& context = ComponentOf<StateContextComponent>(entity);
    if (context.StrategyState == StrategyState::Stop) return;
    context.CurrentState = state;
    context.StrategyState = StrategyState::Run;
}

class ExitStateNode final : public NodeOf<ExitStateNode, LogNode> {
public:
    static constexpr std::string_view title = "Exit State";
    static FieldTable Fields() { return FieldsWith<&ExitStateNode::Input, &ExitStateNode::CallNodesWhenExit>(); }

    SourceLink Input;
    OptionalOutput CallNodesWhenExit;

protected:
    void Run(Entity& entity) const override {
        StateContextComponent& context = ComponentOf<StateContextComponent>(entity);
        context.StrategyState = StrategyState::Stop;
        if (CallNodesWhenExit) CallNodesWhenExit->Execute(entity);
        context.ExitState(entity);
    }
};

void DilemmaStrategyNode::Run(Entity& entity) const {
    entity.GetOrAddComponent<StateContextComponent>().EnterDilemmaStrategy(*this);
    Strategy->Execute(entity);
}

struct PositiveExitNode final : FinalNode<PositiveExitNode, [](Entity& self) {
    ComponentOf<StateContextComponent>(self).PositiveDilemmaExit();
}> {};
struct NegativeExitNode final : FinalNode<NegativeExitNode, [](Entity& self) {
    ComponentOf<StateContextComponent>(self).NegativeDilemmaExit();
}> {};

}   // namespace Strategies
