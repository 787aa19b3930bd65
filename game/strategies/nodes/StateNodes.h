// How graphs enter states and sub-graphs. Where to go on afterwards is kept by the entity's StateContextComponent.
#pragma once

#include "game/strategies/graph/Strategy.h"

namespace Strategies {

class SetStateNode final : public NodeOf<SetStateNode, LogNode> {
public:
    static constexpr std::string_view title = "Set State";
    static FieldTable Fields();
    void Init() override { State->Init(); }

    SourceLink Input;
    OptionalOutput OnStartStateNodes, EarlyUpdateNodes;   // runs before the state in each frame
    Output Exit;                                          // once the state has been left
    foundation::Needed<AssetRef<Strategies::State>> State;

protected:
    void Run(Entity& entity) const override;
};

class UpdateStateNode final : public NodeOf<UpdateStateNode, LogNode> {
public:
    static constexpr std::string_view title = "Update";
    static FieldTable Fields() { return FieldsWith<&UpdateStateNode::Update>(); }
    OptionalOutput Update;

protected:
    void Run(Entity& entity) const override;
};

// The state goes on in the next frame.
class ChainEnd final : public NodeOf<ChainEnd, LogNode> {
public:
    static constexpr std::string_view title = "Chain End";
    static FieldTable Fields() { return FieldsWith<&ChainEnd::inputNode>(); }

    SourceLink inputNode;
    const State* state = nullptr;   // the graph that it is part of

protected:
    void Run(Entity& entity) const override;
};

class DilemmaStrategyNode final : public NodeOf<DilemmaStrategyNode, DilemmaDecision> {
public:
    static constexpr std::string_view title = "Dilemma Strategy Node";
    static FieldTable Fields() { return FieldsWith<&DilemmaStrategyNode::Strategy>(); }
    void Init() override { Strategy->Init(); }

    foundation::Needed<AssetRef<DilemmaStrategy>> Strategy;

protected:
    void Run(Entity& entity) const override;
};

}   // namespace Strategies
