/*
 * Lists the configurable crowd fields and resets a finished climb.
 */
#include "Scripts/Components/Enemies/CrowdComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable HeightComponent::Fields() { return foundation::TableOf<&HeightComponent::Height>(); }

// The offset, duration and curves are left as they were, so a reused component holds the last
// climb's values until they are set again.
void JumpingInProgressTagComponent::Dispose() {
    Obstacle = {};
    CurrentTime = 0;
}

FieldTable JumpingSettingsComponent::Fields() {
    return foundation::TableOf<
        foundation::AtLeast<&JumpingSettingsComponent::Duration, 0>, &JumpingSettingsComponent::JumpingCurves,
        foundation::AtLeast<&JumpingSettingsComponent::Duration2, 0>, &JumpingSettingsComponent::JumpingCurves2>();
}

}   // namespace Components
