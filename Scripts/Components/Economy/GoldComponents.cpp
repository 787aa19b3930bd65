#include "Scripts/Components/Economy/GoldComponents.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::Saved;
using foundation::SavedCount;

FieldTable PlayerGoldComponent::Fields() {
    using Self = PlayerGoldComponent;
    return foundation::TableOf<foundation::Inherited<Self, Keyed<SavedCount<&Self::value>, 0>>>();
}

FieldTable MaxCollectedGoldFromLocationComponent::Fields() {
    return foundation::TableOf<Keyed<SavedCount<&MaxCollectedGoldFromLocationComponent::Value>, 0>>();
}

FieldTable PlayerGoldRewardUnlockTimeComponent::Fields() {
    return foundation::TableOf<Keyed<Saved<foundation::Runtime<&PlayerGoldRewardUnlockTimeComponent::value>>, 0>>();
}

}   // namespace Components
