#pragma once

#include "Scripts/Components/Strategies/PredicatesComponent.h"

namespace Components {

/// [Abilities, Predicates] The conditions under which an ability may be switched on. BaseAbilitySystem requires all of
/// them to pass.
class AbilityPredicateComponent final : public BaseComponent, public IPoolableComponent {
public:
    static FieldTable Fields();

    // Unless `isTargetAsked`, TargetPredicates are skipped.
    bool IsReady(Entity* unit, Entity* target, bool isTargetAsked = true) const;

    PredicatesComponent AbilityPredicates;        // test the ability
    PredicatesComponent TargetPredicates;         // test the target, with the ability as owner
    PredicatesComponent AbilityOwnerPredicates;   // test the executing unit, with the target as owner
};

}   // namespace Components
