// Commands to an entity's AI. AINPCSystem handles them.
#pragma once

namespace Strategies {
class Strategy;
}

namespace Commands {

/// [AI] The entity's graph has reached an end and should run again.
struct NeedDecisionCommand {};

// Returns the entity to the graph that its container gave it.
struct SetDefaultStrategyCommand {};

/// [AI, Strategy] Replaces the graph that the entity runs.
struct ChangeStrategyCommand {
    Strategies::Strategy* Strategy = nullptr;
};

/// [AI] Stops the entity's decisions until ForceStartAICommand.
struct ForceStopAICommand {};

/// [AI] Starts an AI that was stopped or waits for a manual start.
struct ForceStartAICommand {};

}   // namespace Commands
