// The entry points of a graph.
#pragma once

#include "game/strategies/graph/Node.h"

namespace Strategies {

class StartDecision final : public NodeOf<StartDecision, LogNode> {
public:
    static constexpr std::string_view title = "Start";
    static FieldTable Fields() { return FieldsWith<&StartDecision::startDecision>(); }
    OptionalOutput startDecision;

protected:
    void Run(Entity& entity) const override;
};

/// [AI, Strategy, VOSK] The start of the chain that runs when the AI is stopped or changes its strategy.
class OnForceStopNode final : public NodeOf<OnForceStopNode, LogNode> {
public:
    static FieldTable Fields() { return FieldsWith<&OnForceStopNode::Stop>(); }
    OptionalOutput Stop;

protected:
    void Run(Entity& entity) const override;
};

}   // namespace Strategies
