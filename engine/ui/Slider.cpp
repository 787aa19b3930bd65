/*
 * Keeps the value and passes it to the linked image's fillAmount; without a link it is just kept.
 */
#include "engine/ui/Slider.h"

#include "foundation/Fields.h"

namespace engine {

foundation::FieldTable Slider::Fields() { return foundation::TableOf<&Slider::value, &Slider::fill>(); }

void Slider::SetValue(float newValue) {
    value = newValue;
    if (fill) fill->fillAmount = value;
}

}   // namespace engine
