#include "engine/ui/Slider.h"

namespace engine {

foundation::FieldTable Slider::Fields() {
    static constexpr foundation::FieldRow rows[] = {foundation::Field<&Slider::value>("value"),
                                                    foundation::Field<&Slider::fill>("fill")};
    return rows;
}

void Slider::SetValue(float newValue) {
    value = newValue;
    if (fill) fill->fillAmount = value;
}

}   // namespace engine
