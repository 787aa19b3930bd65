#include "Scripts/Components/Services/PlayTimeInfoComponent.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::Saved;

FieldTable PlayTimeInfoComponent::Fields() {
    return foundation::TableOf<Keyed<Saved<foundation::AtLeast<&PlayTimeInfoComponent::playTime, 0>>, 0>>();
}

}   // namespace Components
