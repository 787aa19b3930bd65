// A graph of nodes that decides for whoever runs it. Entities share it.
//
//     assets/strategies/Guard.json
//     {"nodes": {
//         "start": {"type": "StartDecision", "values": {"startDecision": "rest"}},
//         "rest": {"type": "WaitFloatGenericNode", "values": {"TimeForWait": "pause", "Next": "end"}},
//         "pause": {"type": "FloatNode", "values": {"SetValue": 0.5}},
//         "end": "CompleteFinalNode"}}
//
// A State goes on from frame to frame, where any other graph runs through once.
#pragma once

#include "engine/assets/Assets.h"
#include "game/strategies/graph/Node.h"

namespace Strategies {

class OnForceStopNode;
class StartDecision;
class UpdateStateNode;

class BaseStrategy : public engine::Asset, public IDecisionNode {
public:
    static constexpr std::string_view folder = "strategies";
    static FieldTable Fields();

    int StrategyIndex() const { return Id(); }

    // Whoever holds a graph prepares it before its first run. Only the first call does anything.
    void Init();
    void ForceInit();

    // What goes wrong ends the chain. For those outside of a graph it is only logged.
    void Execute(Entity& entity) const override;
    void Run(Entity& entity) const;
    void ForceStop(Entity& entity) const;   // what the graph does when it is given up: nothing unless it says so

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

class Strategy : public engine::AssetOf<Strategy, BaseStrategy> {};

// Part of another graph, run by a DilemmaStrategyNode. It ends in a PositiveExitNode or a NegativeExitNode.
class DilemmaStrategy final : public engine::AssetOf<DilemmaStrategy, Strategy> {
public:
    bool IsUsualType() const override { return false; }
};

// Stays with its entity: what its UpdateStateNode leads to runs in each frame until an ExitStateNode is reached.
class State final : public engine::AssetOf<State, BaseStrategy> {
public:
    bool IsUsualType() const override { return false; }

    void Execute(Entity& entity) const override;
    void Enter(Entity& entity) const;   // makes it the entity's current one
    void Pause(Entity& entity) const;
    void UnPause(Entity& entity) const;
    void Stop(Entity& entity) const;

    const UpdateStateNode* Update = nullptr;   // null when the graph has none

protected:
    void Prepare() override;
};

}   // namespace Strategies
