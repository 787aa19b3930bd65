#include "Scripts/Components/Abilities/AbilityPredicateComponent.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;

FieldTable AbilityPredicateComponent::Fields() {
    static constexpr foundation::FieldRow rows[] = {Field<&AbilityPredicateComponent::AbilityPredicates>(),
                                                    Field<&AbilityPredicateComponent::TargetPredicates>(),
                                                    Field<&AbilityPredicateComponent::AbilityOwnerPredicates>()};
    return rows;
}

bool AbilityPredicateComponent::IsReady(Entity* unit, Entity* target, bool isTargetAsked) const {
    return (!isTargetAsked || TargetPredicates.IsReady(target, Owner)) && AbilityPredicates.IsReady(Owner, nullptr) &&
           AbilityOwnerPredicates.IsReady(unit, target);
}

}   // namespace Components
