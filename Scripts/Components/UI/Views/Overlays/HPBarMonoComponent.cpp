/*
 * Writes the health as rounded text. The fill is not touched, so a caller that wants both must set
 * both.
 */
#include "Scripts/Components/UI/Views/Overlays/HPBarMonoComponent.h"

#include "Scripts/Components/UI/ValueConverter.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable HPBarMonoComponent::Fields() {
    return foundation::TableOf<&HPBarMonoComponent::fillImage, &HPBarMonoComponent::hpValueText>();
}

void HPBarMonoComponent::SetValue(float health) {
    hpValueText->SetText(Helpers::ValueConverter::FloatToRoundedString(health));
}

}   // namespace Components
