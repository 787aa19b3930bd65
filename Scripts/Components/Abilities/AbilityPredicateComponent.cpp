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

}   // namespace Components
