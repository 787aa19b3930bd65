// Nodes that run another graph or a designer action.
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "game/strategies/graph/RuleNodes.h"
#include "game/strategies/graph/Strategy.h"

namespace Strategies {

/// [Strategy, VOSK] Runs another graph on the running entity, then continues with Next.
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

static void ExecuteActions(Entity& entity, Setting<ActionIdentifier> id) {
    if (auto* const holder = entity.GetComponent<ActionsHolderComponent>()) holder->ExecuteAction(id->Id);
}
/// [Strategy, Action] Runs the actions that the entity's ActionsHolderComponent, if any, lists under an identifier.
struct ExecuteActionByIdentifierNode final
    : StepNode<ExecuteActionByIdentifierNode, ExecuteActions, "GetEntityNode", "ActionIdentifier"> {
    static constexpr std::string_view title = "Execute action by identifier";
};

}   // namespace Strategies
