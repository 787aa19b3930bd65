// Which graphs an entity runs, and when.
#pragma once

#include "engine/assets/Assets.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <vector>

namespace Strategies {
class BaseDecisionNode;
class BaseStrategy;
class LogNode;
class Strategy;
}   // namespace Strategies

namespace Components {

// What AINPCSystem runs until it is told otherwise.
class AIStrategyComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    engine::AssetRef<Strategies::Strategy> baseStrategy;
    bool manualStart = false;   // it waits for ForceStartAICommand
};

// ---- run once, when the entity has been initialised -------------------------------------------------

class IStrategyOnInit {
public:
    virtual void Execute(Entity& entity) = 0;
};

class StrategyOnInitComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    engine::AssetRef<Strategies::BaseStrategy> Strategy;
};

class MultipleStrategiesOnInitComponent final : public BaseComponent, public IStrategyOnInit {
public:
    static FieldTable Fields();
    void Init() override;
    void Execute(Entity& entity) override;
    std::vector<engine::AssetRef<::Strategies::BaseStrategy>> Strategies;
};

// ---- run by others ----------------------------------------------------------------------------------

// For components whose one graph is part of some other logic.
class BaseStrategyHolderComponent : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    engine::AssetRef<Strategies::Strategy> Strategy;
};

// Run again and again by ExecuteStrategiesByCoroutineSystem.
class StrategiesForCoroutineUpdateHolder final : public BaseComponent {
public:
    static FieldTable Fields();
    std::vector<engine::AssetRef<::Strategies::BaseStrategy>> Strategies;
    float UpdatePeriod = 0;   // seconds
};

class StrategiesToIdentifierComponent final : public BaseComponent {
public:
    struct StrategyToIdentifier {
        static FieldTable Fields();
        foundation::Needed<VOSKFramework::Runhost::StrategyIdentifier> StrategyIdentifier;
        foundation::Needed<engine::AssetRef<Strategies::BaseStrategy>> Strategy;
    };

    static FieldTable Fields();
    void Init() override;
    void ExecuteStrategy(std::int32_t id,
                         Entity* entity = nullptr);   // all rows of that id; without an entity on its own
    std::vector<StrategyToIdentifier> StrategiesToIdentifiers;
};

// ---- data for graphs and for tools that watch them --------------------------------------------------

// How long IsWaitStateComplete says no.
class WaitStateComponent final : public BaseComponent {
public:
    float CurrentWaitTimer = 1;   // seconds
};

// A graph that runs on behalf of another entity.
class StrategySideExecuteComponent final : public BaseComponent, public IPoolableComponent {
public:
    void Dispose() override { StrategyOwner = StrategyTarget = StrategyInitiation = {}; }
    AliveEntity StrategyOwner, StrategyTarget, StrategyInitiation;
};

class UntilSuccessStrategyNodeComponent final : public BaseComponent {
public:
    const Strategies::BaseDecisionNode* BaseDecisionNode = nullptr;
};

class StateInfoComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Dispose() override { StateStack.clear(); }
    bool NeedInfo = false, NeedClean = false;
    int MaxCycles = 3, CurrentCycle = 0;
    std::vector<const Strategies::LogNode*> StateStack;
};

}   // namespace Components
