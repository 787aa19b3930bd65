/*
 * Supplies the width and pulse settings of laser beams by visual style. A style that is not in the
 * list gets the default settings, so callers need no check for a missing style.
 */
#include "Scripts/Components/Weapons/LaserComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable LaserVisualSettings::Fields() {
    return foundation::TableOf<&LaserVisualSettings::Identifier, &LaserVisualSettings::LaserThickness,
                               foundation::AtLeast<&LaserVisualSettings::PulseTime, 0>>();
}

FieldTable LaserAnimationSettingsComponent::Fields() {
    return foundation::TableOf<&LaserAnimationSettingsComponent::laserVisualSettings,
                               &LaserAnimationSettingsComponent::defaultSettings>();
}

const LaserVisualSettings& LaserAnimationSettingsComponent::GetSettings(std::int32_t visualStyle) const {
    // The first entry with the style wins. The reference returned points into this component, so
    // it must not outlive it.
    const auto found = std::ranges::find(laserVisualSettings, visualStyle, &LaserVisualSettings::Identifier);
    return found == laserVisualSettings.end() ? defaultSettings : *found;
}

}   // namespace Components
