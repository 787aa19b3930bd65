// Nodes that reach beyond their entity: the game's state, other graphs, actions, actors and scene objects.
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "game/strategies/graph/RuleNodes.h"
#include "game/strategies/graph/Strategy.h"

namespace Strategies {

// The target state is an input, so other nodes can compute it at run time, whereas IsStateNode
// takes its state from a setting.
struct ChangeGameStateNode final
    : StepNode<ChangeGameStateNode,
               [](Entity& self, int state) { self.World->Command(ForceGameStateTransitionGlobalCommand{state}); },
               "ToState"> {};

// Asks the world's single GameStateComponent, so the answer does not depend on which entity runs
// the graph.
static bool IsState(Entity& self, Setting<GameStateIdentifier> state) {
    return SingleOf<GameStateComponent>(*self.World).IsNeededState(state.value);
}
struct IsStateNode final : TestNode<IsStateNode, IsState, "StateID"> {
    static constexpr std::string_view title = "Is State?";
};

// Goes on when that graph's chain has run.
class ExecuteStrategyNode final : public NodeOf<ExecuteStrategyNode, InterDecision> {
public:
    static FieldTable Fields() { return FieldsWith<&ExecuteStrategyNode::BaseStrategy>(); }
    // Passes initialisation on to the referenced graph, which Run later executes directly.
    void Init() override { BaseStrategy->Init(); }
    foundation::Needed<AssetRef<Strategies::BaseStrategy>> BaseStrategy;

protected:
    void Run(Entity& entity) const override {
        // The other graph runs on the same entity, so changes it makes directly to components are
        // in place before Next starts.
        BaseStrategy->Execute(entity);
        Next->Execute(entity);
    }
};

// The action itself is the setting, so the running entity needs no ActionsHolderComponent, unlike
// in the node below.
struct ExecuteActionNode final
    : StepNode<ExecuteActionNode, [](Entity& self, Setting<ActionBluePrint> action) { action.value->Action(self); },
               "ActionBluePrint"> {};
struct ExecuteActionByIdentifierNode final
    : StepNode<ExecuteActionByIdentifierNode,
               [](Entity& entity, Setting<ActionIdentifier> action) {
                   // An entity without the holder skips the action without an error, and the chain
                   // still continues.
                   if (auto* const holder = entity.GetComponent<ActionsHolderComponent>())
                       holder->ExecuteAction(action->Id);
               },
               "GetEntityNode", "ActionIdentifier"> {
    static constexpr std::string_view title = "Execute action by identifier";
};

static void InitActor(Actor* actor, Setting<bool, true> withContainer) {
    // The null test must come first. An actor that is already initialised is left alone, so
    // running the step twice initialises it once.
    if (actor && !actor->IsInited()) actor->Init(nullptr, true, withContainer);
}
struct InitActorNode final : StepNode<InitActorNode, InitActor, "Actor", "InitWithContainer"> {};
// Unlike InitActorNode, which tolerates a null actor, this step requires its object.
struct EnableDisableGameObjectNode final
    : StepNode<EnableDisableGameObjectNode,
               [](SceneObject* object, Setting<bool, true> enable) { Require(object).SetActive(enable); }, "In",
               "Enable"> {};

// The entity lives on without its actor.
struct ReturnToPoolNode final : FinalNode<ReturnToPoolNode, [](Entity& self) {
    // Requires both a PoolingSystem in the world and an actor on the entity. No step can follow in
    // this chain.
    Require(self.World->GetSingleSystem<Systems::PoolingSystem>()).Release(Require(AsActor(self)));
}> {};

}   // namespace Strategies
