#include "game/strategies/nodes/ControlNodes.h"

#include "Scripts/Commands/Strategies.h"
#include "game/strategies/graph/RuleNodes.h"
#include "game/strategies/graph/Strategy.h"

namespace Strategies {

void StartDecision::Run(Entity& entity) const {
    if (startDecision) startDecision->Execute(entity);
}

void OnForceStopNode::Run(Entity& entity) const {
    if (Stop) Stop->Execute(entity);
}

// ---- ends of a chain --------------------------------------------------------------------------------

/// [AI, Strategy, VOSK] Ends the chain and asks the AI to run its strategy again at its next update.
struct CompleteFinalNode final
    : FinalNode<CompleteFinalNode, [](Entity& self) { self.Command(NeedDecisionCommand()); }> {
    static constexpr std::string_view title = "Strategy Complete";
};

static void ChangeStrategy(Entity& self, Setting<AssetRef<Strategy>> strategy) {
    self.Command(ChangeStrategyCommand{strategy->get()});
}
struct ChangeStrategyDecision final : FinalNode<ChangeStrategyDecision, ChangeStrategy, "Strategy"> {
    static constexpr std::string_view title = "Change Strategy";
};

struct SetDefaultStrategyNode final
    : FinalNode<SetDefaultStrategyNode, [](Entity& self) { self.Command(SetDefaultStrategyCommand()); }> {
    static constexpr std::string_view title = "Set Default Strategy";
};

struct StopStrategyNode final : FinalNode<StopStrategyNode, [](Entity& self) { self.Command(ForceStopAICommand()); }> {
    static constexpr std::string_view title = "Stop strategy";
};

/// [Strategy, VOSK] Ends a branch that has nothing left to do, without asking for a new decision.
struct EmptyFinalNode final : FinalNode<EmptyFinalNode, [](Entity&) {}> {};

// ---- in the middle ----------------------------------------------------------------------------------

// Only continues with Next: its settings are for graph debuggers.
struct DebugDecision final
    : StepNode<DebugDecision,
               [](Entity&, Setting<bool, true>, Setting<bool, false>, Setting<bool, false>, Setting<bool, false>,
                  Setting<std::string, Literal("Debug")>) {},
               "IsOnline", "PrintEntityGUID", "PauseApplication", "ContainerID", "DebugMessage"> {
    static constexpr std::string_view title = "Debug Node";
};

// Joins two branches into one.
struct CombineTwoBranchNode final : NodeOf<CombineTwoBranchNode, LogNode> {
    static FieldTable Fields() { return FieldsWith<&CombineTwoBranchNode::Exit>(); }
    void Run(Entity& entity) const override { Exit->Execute(entity); }
    Output Exit;
};

}   // namespace Strategies
