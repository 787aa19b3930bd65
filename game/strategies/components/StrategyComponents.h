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

/// [AI, NPC, Strategy] The default strategy, which AINPCSystem runs until a command changes it.
class AIStrategyComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    engine::AssetRef<Strategies::Strategy> baseStrategy;
    bool manualStart = false;   // if set, the AI waits for ForceStartAICommand
};

// ---- run once, when the entity has been initialised -------------------------------------------------

class IStrategyOnInit {
public:
    virtual void Execute(Entity& entity) = 0;
};

/// [Strategy] The strategy that StrategyOnInitSystem runs once.
class StrategyOnInitComponent final : public BaseComponent {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"StrategyOnInitSystem"};
    static constexpr std::string_view Features[] = {"StartStrategyOnInit"};

    static FieldTable Fields();
    void Init() override;
    engine::AssetRef<Strategies::BaseStrategy> Strategy;
};

/// [Strategy] Further strategies that StrategyOnInitSystem runs once, in list order.
class MultipleStrategiesOnInitComponent final : public BaseComponent, public IStrategyOnInit {
public:
    static FieldTable Fields();
    void Init() override;
    void Execute(Entity& entity) override;
    std::vector<engine::AssetRef<::Strategies::BaseStrategy>> Strategies;
};

// ---- run by others ----------------------------------------------------------------------------------

/// [Strategy, Holder] The base of components that hold one strategy for a system to run; it prepares the strategy.
class BaseStrategyHolderComponent : public BaseComponent {
public:
    static FieldTable Fields();
    void Init() override;
    engine::AssetRef<Strategies::Strategy> Strategy;
};

/// [Strategy, Holder] The strategies that ExecuteStrategiesByCoroutineSystem runs periodically, and their period.
class StrategiesForCoroutineUpdateHolder final : public BaseComponent {
public:
    static constexpr std::string_view RequiredAtContainer[] = {"ExecuteStrategiesByCoroutineSystem"};

    static FieldTable Fields();
    std::vector<engine::AssetRef<::Strategies::BaseStrategy>> Strategies;
    float UpdatePeriod = 0;   // seconds
};

/// [Strategy, Holder] Strategies listed under identifiers, for ExecuteStrategyByIDAction to run.
class StrategiesToIdentifierComponent final : public BaseComponent {
public:
    struct StrategyToIdentifier {
        static FieldTable Fields();
        foundation::Needed<VOSKFramework::Runhost::StrategyIdentifier> StrategyIdentifier;
        foundation::Needed<engine::AssetRef<Strategies::BaseStrategy>> Strategy;
    };

    static FieldTable Fields();
    void Init() override;
    // Runs every strategy listed under the id, on `entity` or else on the owner.
    void ExecuteStrategy(std::int32_t id, Entity* entity = nullptr);
    std::vector<StrategyToIdentifier> StrategiesToIdentifiers;
};

// ---- data for graphs and for tools that watch them --------------------------------------------------

/// [Strategy, State] The timer that SetWaitNode sets and IsWaitStateComplete counts down.
class WaitStateComponent final : public BaseComponent {
public:
    float CurrentWaitTimer = 1;   // seconds
};

/// [Strategy] The entities involved when a graph runs on behalf of another entity.
class StrategySideExecuteComponent final : public BaseComponent, public IPoolableComponent {
public:
    void Dispose() override { StrategyOwner = StrategyTarget = StrategyInitiation = {}; }
    AliveEntity StrategyOwner, StrategyTarget, StrategyInitiation;
};

class UntilSuccessStrategyNodeComponent final : public BaseComponent {
public:
    const Strategies::BaseDecisionNode* BaseDecisionNode = nullptr;
};

/// [Strategy, State, Debug] Settings and the stack of executed nodes, for graph debuggers. The game does not read it.
class StateInfoComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    void Dispose() override { StateStack.clear(); }
    bool NeedInfo = false, NeedClean = false;
    int MaxCycles = 3, CurrentCycle = 0;
    std::vector<const Strategies::LogNode*> StateStack;
};

}   // namespace Components
