/*
 * Lists the data fields of the two-state images and fills a row of them up to a given count.
 */
#include "Scripts/Components/UI/Views/Buttons/Toggles.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable TogglePointMonoComponent::Fields() {
    using Self = TogglePointMonoComponent;
    return foundation::TableOf<&Self::icon, &Self::activeSprite, &Self::inactiveSprite>();
}

FieldTable ToggleButtonMonoComponent::Fields() {
    return foundation::TableOf<foundation::BaseFields<ToggleButtonMonoComponent, TogglePointMonoComponent>,
                               &ToggleButtonMonoComponent::button>();
}

FieldTable UpgradeProgressBarMonoComponent::Fields() {
    return foundation::TableOf<&UpgradeProgressBarMonoComponent::points>();
}

// With five points and a count of 2, points 0 and 1 become active and 2 to 4 inactive. A count of
// zero or less clears the row, and one beyond its length fills it.
void UpgradeProgressBarMonoComponent::SetProgress(int activeCount) {
    int index = 0;
    for (const auto& point : points) point->SetActive(index++ < activeCount);
}

}   // namespace Components
