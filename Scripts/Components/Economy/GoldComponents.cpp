/*
 * Keeps the gold counters within what a save can hold, and lists which gold values are saved. Both
 * ChangeValue overrides trim the change first and then leave the real work to the shared counter
 * base.
 */
#include "Scripts/Components/Economy/GoldComponents.h"

#include "foundation/PackedFields.h"
#include "foundation/SavedFields.h"

namespace Components {

using foundation::Keyed;
using foundation::Saved;
using foundation::SavedCount;

// With gold 10 below the limit, a change of 25 becomes 10, while -30 passes unaltered. Counting
// negative gold as 0 keeps the subtraction from overflowing.
int GoldUpToTheLimit(int gold, int change) { return std::min(change, foundation::maxSavedCount - std::max(gold, 0)); }

FieldTable PlayerGoldComponent::Fields() {
    using Self = PlayerGoldComponent;
    // The value is declared in a base class, so Inherited names Self beside the member pointer.
    return foundation::TableOf<foundation::Inherited<Self, Keyed<SavedCount<&Self::value>, 0>>>();
}

void PlayerGoldComponent::ChangeValue(int change) {
    SimpleIntCounterWithDiffBaseComponent::ChangeValue(GoldUpToTheLimit(value, change));
}

void CollectedGoldComponent::ChangeValue(int change) {
    SimpleIntCounterWithDiffBaseComponent::ChangeValue(GoldUpToTheLimit(value, change));
}

FieldTable MaxCollectedGoldFromLocationComponent::Fields() {
    return foundation::TableOf<Keyed<SavedCount<&MaxCollectedGoldFromLocationComponent::Value>, 0>>();
}

FieldTable PlayerGoldRewardUnlockTimeComponent::Fields() {
    return foundation::TableOf<Keyed<Saved<foundation::Runtime<&PlayerGoldRewardUnlockTimeComponent::value>>, 0>>();
}

}   // namespace Components
