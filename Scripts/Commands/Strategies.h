// What an entity's AI is told: AINPCSystem listens.
#pragma once

namespace Strategies {
class Strategy;
}

namespace Commands {

struct NeedDecisionCommand {};         // its graph has come to an end and wants to run again
struct SetDefaultStrategyCommand {};   // back to the graph that the entity was made with
struct ChangeStrategyCommand {
    Strategies::Strategy* Strategy = nullptr;
};
struct ForceStopAICommand {};
struct ForceStartAICommand {};

}   // namespace Commands
