// The bases of ability systems. Every such system of an ability entity receives the execute command itself:
//
//     class HealAbilitySystem final : public SystemOf<HealAbilitySystem, BaseAbilitySystem> {
//     public:
//         void Execute(Entity* owner, Entity* target, bool enable) override;
//     };
//
// An AbilityPredicateComponent can refuse to switch the ability on, but never to switch it off.
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

class IAbility {
public:
    virtual void Execute(Entity* owner, Entity* target, bool enable) = 0;   // either entity may be null
};

// Executes on every command, without checking the ability's predicates.
class BaseAbilityNoPredicatesSystem : public Reacting<BaseSystem, IReactCommand<ExecuteAbilityCommand>>,
                                      public IAbility {
public:
    void CommandReact(const ExecuteAbilityCommand& command) override;
};

/// [Abilities] Base of the systems of an ability: checks the predicates, then calls Execute.
class BaseAbilitySystem : public BaseAbilityNoPredicatesSystem {
public:
    static constexpr std::string_view RequiredAtContainer[]{"AbilityOwnerComponent"};

    void CommandReact(const ExecuteAbilityCommand& command) override;
    Entity* AbilityOwner() const;   // null if the ability has no owner, or the owner is disposed
};

/// [Abilities] Base of the ability systems that answer ExecutePassiveAbilityCommand instead of ExecuteAbilityCommand.
class BasePassiveAbilitySystem : public Reacting<BaseSystem, IReactCommand<ExecutePassiveAbilityCommand>>,
                                 public IAbility {
public:
    void CommandReact(const ExecutePassiveAbilityCommand& command) override;
};

}   // namespace Systems
