/*
 * Moves an entity into and out of states and dilemma sub-graphs, with all progress kept in its
 * StateContextComponent. Entering a state records the calling node there before the state's own
 * Enter runs. A chain that reaches its end marks its state as running, unless an exit has already
 * set Stop. A dilemma is recorded in the same component, through which its exit nodes report the
 * outcome.
 */
#include "game/strategies/nodes/StateNodes.h"

#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/graph/RuleNodes.h"

namespace Strategies {

FieldTable SetStateNode::Fields() {
    return FieldsWith<&SetStateNode::Input, &SetStateNode::OnStartStateNodes, &SetStateNode::EarlyUpdateNodes,
                      &SetStateNode::Exit, &SetStateNode::State>();
}

void SetStateNode::Init() { Require(State.get()).Init(); }

// Reads the count without adding a component; an entity that has no context yet counts as 0.
static int IterationOf(const Entity& entity) {
    const auto* const context = entity.GetComponent<StateContextComponent>();
    return context ? context->CurrentIteration : 0;
}

void SetStateNode::Run(Entity& entity) const {
    // Taken before the start nodes run: if it is 3 here and 4 afterwards, the state is not
    // entered.
    const int iteration = IterationOf(entity);
    if (OnStartStateNodes) OnStartStateNodes->Execute(entity);
    // The nodes that have just run may have ended the entity, stopped its AI or asked for a new decision.
    if (!Core::IsAlive(&entity) || IterationOf(entity) != iteration) return;

    auto& context = entity.GetOrAddComponent<StateContextComponent>();
    // Null when nothing is connected, which also clears the node left by a previous state.
    context.EarlyUpdateNode = EarlyUpdateNodes.get();
    context.EnterState(*this);
    State->Enter(entity);
}

void UpdateStateNode::Run(Entity& entity) const {
    if (Update) Update->Execute(entity);
}

void ChainEnd::Run(Entity& entity) const {
    StateContextComponent& context = ComponentOf<StateContextComponent>(entity);
    // Stop wins over Run, so a chain that ends after an exit cannot revive the state.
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
        // Set before the exit nodes run, so that a ChainEnd among them returns early.
        context.StrategyState = StrategyState::Stop;
        if (CallNodesWhenExit) CallNodesWhenExit->Execute(entity);
        context.ExitState(entity);
    }
};

void DilemmaStrategyNode::Run(Entity& entity) const {
    // Recorded first, because the strategy may reach an exit node within this same Execute call.
    entity.GetOrAddComponent<StateContextComponent>().EnterDilemmaStrategy(*this);
    Strategy->Execute(entity);
}

/// [AI, Strategy, VOSK] Leaves a DilemmaStrategy; the node that called it continues with Positive.
struct PositiveExitNode final : FinalNode<PositiveExitNode, [](Entity& self) {
    ComponentOf<StateContextComponent>(self).PositiveDilemmaExit();
}> {};

/// [AI, Strategy, VOSK] Leaves a DilemmaStrategy; the node that called it continues with Negative.
struct NegativeExitNode final : FinalNode<NegativeExitNode, [](Entity& self) {
    ComponentOf<StateContextComponent>(self).NegativeDilemmaExit();
}> {};

}   // namespace Strategies
