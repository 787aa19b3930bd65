/*
 * Describes the marks that place UI beside a view, and finds a point by its identifier.
 */
#include "Scripts/Components/UI/ViewMarks.h"

#include "foundation/Fields.h"

namespace Components {

using foundation::Field;
using foundation::FieldRow;

FieldTable UIPointMonoComponent::Fields() {
    // Static, so the rows outlive the call that returns them as a table.
    static constexpr FieldRow rows[] = {Field<&UIPointMonoComponent::identifier>()};
    return rows;
}

// Empty entries are skipped, and the first point with the identifier wins.
UIPointMonoComponent* UIPointsProviderComponent::TryGetUIPoint(std::int32_t id) const {
    for (const auto& point : Get())
        if (point && point->Id() == id) return point.get();
    return nullptr;
}

FieldTable HealthBarPlaceMonoComponent::Fields() {
    static constexpr FieldRow rows[] = {Field<&HealthBarPlaceMonoComponent::HpBarScale>()};
    return rows;
}

}   // namespace Components
