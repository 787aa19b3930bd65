/*
 * Prepares node graphs and runs them on entities. Init calls the virtual Prepare, which caches raw
 * pointers to the entry nodes it finds in the node list, and then initialises each node, which may
 * lead into nested graphs. Running a graph relies on those pointers, so Init must come first. A
 * state keeps its progress in the entity's StateContextComponent, not in itself.
 */
#include "game/strategies/graph/Strategy.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "game/strategies/components/StateContextComponent.h"
#include "game/strategies/graph/Require.h"
#include "game/strategies/nodes/ControlNodes.h"
#include "game/strategies/nodes/StateNodes.h"

namespace Strategies {

FieldTable BaseStrategy::Fields() { return foundation::TableOf<&BaseStrategy::nodes>(); }

void BaseStrategy::Init() {
    if (isInited) return;
    isInited = true;   // first, since a graph may lead back to itself
    Prepare();
    for (const auto& node : nodes) node->Init();
}

void BaseStrategy::ForceInit() {
    isInited = false;
    Init();
}

void BaseStrategy::Replace(std::string name, NodeList newNodes) {
    SetName(std::move(name));
    nodes = std::move(newNodes);
    // The cached entry pointers still refer to the old list here, so an initialised graph is
    // prepared again at once; otherwise the first Init does it.
    if (isInited) ForceInit();
}

void BaseStrategy::Prepare() {
    start = FindFirst<StartDecision>();
    onForceStopNode = FindFirst<OnForceStopNode>();
}

void BaseStrategy::Execute(Entity& entity) const {
    if (!start) throw std::logic_error("strategies/" + Name() + ".json has no StartDecision, or was not prepared");
    start->Execute(entity);
}

template <class Chain> static void RunGuarded(const Entity& entity, Chain chain) {
    try {
        chain();
    } catch (...) {
        foundation::Log::CurrentExceptionOnce(entity.NameInLog());
    }
}

void BaseStrategy::Run(Entity& entity) const {
    RunGuarded(entity, [&] { Execute(entity); });
}

void BaseStrategy::ForceStop(Entity& entity) const {
    if (onForceStopNode) RunGuarded(entity, [&] { onForceStopNode->Execute(entity); });
}

FieldTable Strategy::Fields() {
    return foundation::TableOf<foundation::BaseFields<Strategy, BaseStrategy>, &Strategy::graph>();
}

void Strategy::Prepare() {
    if (graph) {
        // On a repeated Prepare, nodes already holds the list taken from graph, so only a
        // different, non-empty list is an error.
        if (!nodes.empty() && nodes != graph->nodes)
            throw foundation::DataError("strategies/" + Name() + R"(.json has both "nodes" and "graph")");
        // Must precede the copy: graph may itself borrow nodes, and then its list is filled only
        // by its own Prepare.
        graph->Init();
        nodes = graph->nodes;
    }
    BaseStrategy::Prepare();
}

// ---- states -----------------------------------------------------------------------------------------

void State::Prepare() {
    start = FindFirst<StartDecision>();
    Update = FindFirst<UpdateStateNode>();
    for (const auto& node : nodes)
        if (auto* const end = dynamic_cast<ChainEnd*>(node.get())) end->state = this;
}

void State::Execute(Entity& entity) const {
    // A state may lack a StartDecision; entering it then only updates the context.
    if (start) start->Execute(entity);
}

void State::Enter(Entity& entity) const {
    auto& context = entity.GetOrAddComponent<StateContextComponent>();
    // Set before Execute, so that the start chain finds this state as current and a Stop within
    // that chain is not overwritten with Run.
    context.CurrentState = this;
    context.StrategyState = StrategyState::Run;
    Execute(entity);
}

void State::Pause(Entity& entity) const {
    ComponentOf<StateContextComponent>(entity).StrategyState = StrategyState::Pause;
}
void State::UnPause(Entity& entity) const {
    ComponentOf<StateContextComponent>(entity).StrategyState = StrategyState::Run;
}
void State::Stop(Entity& entity) const {
    ComponentOf<StateContextComponent>(entity).StrategyState = StrategyState::Stop;
}

}   // namespace Strategies
