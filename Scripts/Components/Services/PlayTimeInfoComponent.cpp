#include "Scripts/Components/Services/PlayTimeInfoComponent.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::Saved;

FieldTable PlayTimeInfoComponent::Fields() {
    return foundation::TableOf<Keyed<Saved<foundation::AtLeast<&PlayTimeInfoComponent::playTime, 0>>, 0>>();
}

// The sum is kept in double: after 146 hours a frame's time is too small to change a float.
void PlayTimeInfoComponent::AddPlayTime(float seconds) {
    const double exact = roundedOff + playTime + seconds;
    SetPlayTime(static_cast<float>(exact));
    roundedOff = exact - playTime;
}

}   // namespace Components
