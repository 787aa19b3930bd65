/*
 * Registers the settings of draw rules as data fields, and corrects some of them in Init once they
 * are set. A particle's capacity is raised to at least 1 and the length of each flight stage to at
 * least 0.
 */
#include "Scripts/Components/Economy/DrawRuleComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable DrawRuleTagComponent::Fields() {
    return foundation::TableOf<&DrawRuleTagComponent::CounterIdentifierContainers,
                               &DrawRuleTagComponent::DrawRuleIdentifiers>();
}

FieldTable ParticleResourceCapacityComponent::Fields() {
    return foundation::TableOf<&ParticleResourceCapacityComponent::Capacity>();
}

// Icons that carry nothing would never add up to a reward.
void ParticleResourceCapacityComponent::Init() { Capacity = std::max(Capacity, 1); }

FieldTable ScaleConfigContainer::Fields() {
    using Self = ScaleConfigContainer;
    return foundation::TableOf<&Self::StartScale, &Self::EndScale, &Self::Duration, &Self::IsControlledByCurves,
                               &Self::DeviationCurvesCollections>();
}

FieldTable CompositeDrawConfigComponent::Fields() {
    using Self = CompositeDrawConfigComponent;
    return foundation::TableOf<&Self::delay, &Self::startStages, &Self::middleStages, &Self::endStages>();
}

// The loop goes over pointers so that it changes the members themselves. Durations of -1, 0.5 and
// 1 become 0, 0.5 and 1, so TotalDuration gives 1.5 instead of 0.5.
void CompositeDrawConfigComponent::Init() {
    for (ScaleConfigContainer* const stage : {&startStages, &middleStages, &endStages})
        stage->Duration = std::max(stage->Duration, 0.0f);
}

}   // namespace Components
