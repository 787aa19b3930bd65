// A strategy is a graph of nodes that makes an entity's decisions. All entities that run it share one asset.
//
//     assets/strategies/Guard.json
//     {"nodes": {
//         "start": {"type": "StartDecision", "values": {"startDecision": "rest"}},
//         "rest": {"type": "WaitFloatGenericNode", "values": {"TimeForWait": "pause", "Next": "end"}},
//         "pause": {"type": "FloatNode", "values": {"SetValue": 0.5}},
//         "end": "CompleteFinalNode"}}
//
// A State is updated every frame; any other graph runs through once. A Strategy may use the nodes of another one:
//
//     {"graph": "Guard"}
#pragma once

#include "engine/assets/Assets.h"
#include "game/strategies/graph/Node.h"

namespace Strategies {

class OnForceStopNode;
class StartDecision;
class UpdateStateNode;

class BaseStrategy : public engine::Asset, public IDecisionNode, public VOSKFramework::Core::ICustomResolved {
public:
    static constexpr std::string_view folder = "strategies";
    static FieldTable Fields();
    const foundation::TypeRecord& GetTypeRecord() const override = 0;

    int StrategyIndex() const { return Id(); }

    // The holder of a graph calls Init before the first run. Later calls do nothing.
    void Init();
    void ForceInit();
    void Replace(std::string name, NodeList newNodes);   // no entity may be running the old nodes

    // An error ends the chain. Execute, for nodes, throws it on; Run, for systems and components, logs it.
    void Execute(Entity& entity) const override;
    void Run(Entity& entity) const;
    void ForceStop(Entity& entity) const;   // runs the OnForceStopNode, if the graph has one

    NodeList nodes;

protected:
    virtual void Prepare();
    template <class T> T* FindFirst() const {
        for (const auto& node : nodes)
            if (auto* found = dynamic_cast<T*>(node.get())) return found;
        return nullptr;
    }

    const StartDecision* start = nullptr;
    const OnForceStopNode* onForceStopNode = nullptr;

private:
    bool isInited = false;
};

/// [AI, Strategy, VOSK] A graph that runs once from its StartDecision to a final node. AINPCSystem runs this kind.
class Strategy : public engine::AssetOf<Strategy, BaseStrategy> {
public:
    static FieldTable Fields();
    AssetRef<Strategy> graph;   // the strategy whose nodes this one shares

protected:
    void Prepare() override;
};

/// [AI, Strategy, VOSK] A sub-graph that a DilemmaStrategyNode runs. It ends in a PositiveExitNode or a
/// NegativeExitNode.
class DilemmaStrategy final : public engine::AssetOf<DilemmaStrategy, Strategy> {
public:
    bool IsUsualType() const override { return false; }
};

/// [AI, Strategy, VOSK, State] A graph that stays current on its entity: its UpdateStateNode runs every frame until an
/// ExitStateNode is reached.
class State final : public engine::AssetOf<State, BaseStrategy> {
public:
    bool IsUsualType() const override { return false; }

    void Execute(Entity& entity) const override;
    void Enter(Entity& entity) const;   // makes this the entity's current state
    void Pause(Entity& entity) const;
    void UnPause(Entity& entity) const;
    void Stop(Entity& entity) const;

    const UpdateStateNode* Update = nullptr;   // null when the graph has none

protected:
    void Prepare() override;
};

}   // namespace Strategies
