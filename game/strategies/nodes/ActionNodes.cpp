// Nodes that run another graph or a designer action.
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "game/strategies/graph/RuleNodes.h"
#include "game/strategies/graph/Strategy.h"

namespace Strategies {

// Goes on when that graph's chain has run.
class ExecuteStrategyNode final : public NodeOf<ExecuteStrategyNode, InterDecision> {
public:
    static FieldTable Fields() { return FieldsWith<&ExecuteStrategyNode::BaseStrategy>(); }
    void Init() override { BaseStrategy->Init(); }
    foundation::Needed<AssetRef<Strategies::BaseStrategy>> BaseStrategy;

protected:
    void Run(Entity& entity) const override {
        BaseStrategy->Execute(entity);
        Next->Execute(entity);
    }
};

struct ExecuteActionNode final
    : StepNode<ExecuteActionNode, [](Entity& self, Setting<ActionBluePrint> action) { action.value->Action(self); },
               "ActionBluePrint"> {};
struct ExecuteActionByIdentifierNode final
    : StepNode<ExecuteActionByIdentifierNode,
               [](Entity& entity, Setting<ActionIdentifier> action) {
                   if (auto* const holder = entity.GetComponent<ActionsHolderComponent>())
                       holder->ExecuteAction(action->Id);
               },
               "GetEntityNode", "ActionIdentifier"> {
    static constexpr std::string_view title = "Execute action by identifier";
};

}   // namespace Strategies
