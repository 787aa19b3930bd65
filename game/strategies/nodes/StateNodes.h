// How graphs enter states and sub-graphs. The entity's StateContextComponent records where to continue afterwards.
#pragma once

#include "game/strategies/graph/Strategy.h"

namespace Strategies {

class SetStateNode final : public NodeOf<SetStateNode, LogNode> {
public:
    static constexpr std::string_view title = "Set State";
    static FieldTable Fields();
    void Init() override;

    SourceLink Input;
    OptionalOutput OnStartStateNodes;   // runs once, before the state is entered
    OptionalOutput EarlyUpdateNodes;    // runs every frame, before the state's update
    Output Exit;                        // runs when the state has been left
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

/// [AI, Strategy] эта нода для стейтов, для стратегий должна использоваться нода Strategy Complete
/// [AI, Strategy] Это нода пустышка которую мы ставим в конце цепочки для того чтобы не проверять на налл каждую
/// следующую ноду, отличает от Complete ноды тем, что также содержит дебаг функционал для стака выполнения стейта
class ChainEnd final : public NodeOf<ChainEnd, LogNode> {
public:
    static constexpr std::string_view title = "Chain End";
    static FieldTable Fields() { return FieldsWith<&ChainEnd::inputNode>(); }

    SourceLink inputNode;
    const State* state = nullptr;   // the state whose graph holds this node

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
