/*
 * Describes a view's named point and finds one among the points that the provider holds.
 */
#include "Scripts/Components/UI/Views/Access/UIPointMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable UIPointMonoComponent::Fields() { return foundation::TableOf<&UIPointMonoComponent::identifier>(); }

// Null entries are passed over; of several equal identifiers the first wins.
UIPointMonoComponent* UIPointsProviderComponent::TryGetUIPoint(std::int32_t id) const {
    for (const auto& point : Get())
        if (point && point->Id() == id) return point.get();
    return nullptr;
}

}   // namespace Components
