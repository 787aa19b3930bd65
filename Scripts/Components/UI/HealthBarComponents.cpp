/*
 * Lists the three display switches of a unit's health bar as fields; the tags carry no table.
 */
#include "Scripts/Components/UI/HealthBarComponents.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable HealthBarVisualSettingsComponent::Fields() {
    using Self = HealthBarVisualSettingsComponent;
    return foundation::TableOf<&Self::ShowHealthValue, &Self::ShowHealthBarOnlyWhenDamaged, &Self::VerticalBar>();
}

}   // namespace Components
