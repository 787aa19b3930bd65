// What abilities do. Each such system of an ability entity is told by itself when to run:
//
//     class HealAbilitySystem final : public SystemOf<HealAbilitySystem, BaseAbilitySystem> {
//     public:
//         void Execute(Entity* owner, Entity* target, bool enable) override;
//     };
//
// The ability's AbilityPredicateComponent may keep it from that, but never from being switched off.
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

class IAbility {
public:
    virtual void Execute(Entity* owner, Entity* target, bool enable) = 0;   // either entity may be missing
};

// Runs whatever the predicates say.
class BaseAbilityNoPredicatesSystem : public Reacting<BaseSystem, IReactCommand<ExecuteAbilityCommand>>,
                                      public IAbility {
public:
    void CommandReact(const ExecuteAbilityCommand& command) override;
};

class BaseAbilitySystem : public BaseAbilityNoPredicatesSystem {
public:
    void CommandReact(const ExecuteAbilityCommand& command) override;
    Entity* AbilityOwner() const;   // the unit that the ability belongs to, or null when that has ended
};

class BasePassiveAbilitySystem : public Reacting<BaseSystem, IReactCommand<ExecutePassiveAbilityCommand>>,
                                 public IAbility {
public:
    void CommandReact(const ExecutePassiveAbilityCommand& command) override;
};

}   // namespace Systems
