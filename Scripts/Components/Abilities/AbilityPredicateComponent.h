#pragma once

#include "Scripts/Components/Strategies/PredicatesComponent.h"

namespace Components {

// When the ability may run. All must agree.
class AbilityPredicateComponent final : public BaseComponent, public IPoolableComponent {
public:
    static FieldTable Fields();

    // Without a target that was asked for, only the other two decide.
    bool IsReady(Entity* unit, Entity* target, bool isTargetAsked = true) const;

    PredicatesComponent AbilityPredicates;        // of the ability
    PredicatesComponent TargetPredicates;         // of its target, with the ability as owner
    PredicatesComponent AbilityOwnerPredicates;   // of the unit that executes it, with the target as owner
};

}   // namespace Components
