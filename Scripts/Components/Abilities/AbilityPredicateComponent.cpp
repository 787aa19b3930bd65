/*
 * Joins three groups of predicates into one answer on whether an ability may start.
 */
#include "Scripts/Components/Abilities/AbilityPredicateComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable AbilityPredicateComponent::Fields() {
    return foundation::TableOf<&AbilityPredicateComponent::AbilityPredicates,
                               &AbilityPredicateComponent::TargetPredicates,
                               &AbilityPredicateComponent::AbilityOwnerPredicates>();
}

// Stops at the first group that fails, the target's being first. AbilityPredicates get no target,
// so a condition on it belongs in another group.
bool AbilityPredicateComponent::IsReady(Entity* unit, Entity* target, bool isTargetAsked) const {
    return (!isTargetAsked || TargetPredicates.IsReady(target, Owner)) && AbilityPredicates.IsReady(Owner, nullptr) &&
           AbilityOwnerPredicates.IsReady(unit, target);
}

}   // namespace Components
