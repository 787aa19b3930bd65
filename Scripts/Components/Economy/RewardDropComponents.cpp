/*
 * Names the fields that the reward components read from their data. Both drop components hold
 * lists of RewardDropData, so one table describes an entry for either of them.
 */
#include "Scripts/Components/Economy/RewardDropComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable RewardDropData::Fields() {
    // AtLeast sets 0 as the lowest amount, so a reward entry can't be written to take resources
    // away.
    return foundation::TableOf<&RewardDropData::CounterIdentifierContainer, &RewardDropData::DrawRuleIdentifier,
                               foundation::AtLeast<&RewardDropData::Amount, 0>>();
}

FieldTable ResourceDropRewardComponent::Fields() {
    return foundation::TableOf<&ResourceDropRewardComponent::RewardDrops>();
}

FieldTable ResourceDropOnDeathRewardComponent::Fields() {
    return foundation::TableOf<&ResourceDropOnDeathRewardComponent::RewardDrops>();
}

FieldTable SimpleResourceDropRewardComponent::Fields() {
    // There is no amount in this table because the sender supplies it.
    return foundation::TableOf<&SimpleResourceDropRewardComponent::CounterIdentifierContainer,
                               &SimpleResourceDropRewardComponent::DrawRuleIdentifier>();
}

FieldTable SubjectHolderComponent::Fields() {
    return foundation::TableOf<&SubjectHolderComponent::ActorContainerIndex>();
}

}   // namespace Components
