#include "Scripts/Components/Economy/DrawRuleComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable DrawRuleTagComponent::Fields() {
    return foundation::TableOf<&DrawRuleTagComponent::CounterIdentifierContainers,
                               &DrawRuleTagComponent::DrawRuleIdentifiers>();
}

FieldTable ParticleResourceCapacityComponent::Fields() {
    return foundation::TableOf<foundation::AtLeast<&ParticleResourceCapacityComponent::Capacity, 1>>();
}

FieldTable ScaleConfigContainer::Fields() {
    using Self = ScaleConfigContainer;
    return foundation::TableOf<&Self::StartScale, &Self::EndScale, foundation::AtLeast<&Self::Duration, 0>,
                               &Self::IsControlledByCurves, &Self::DeviationCurvesCollections>();
}

FieldTable CompositeDrawConfigComponent::Fields() {
    using Self = CompositeDrawConfigComponent;
    return foundation::TableOf<&Self::delay, &Self::startStages, &Self::middleStages, &Self::endStages>();
}

}   // namespace Components
