/*
 * Lists the default rows of the balance tables and looks up a fortress row. The tables name
 * defaultData, not the working data, which Init fills from it.
 */
#include "Scripts/Components/Balance/SheetDataComponents.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

using foundation::TableOf;

FieldTable FortressesData::Fields() {
    return TableOf<&FortressesData::Location, &FortressesData::Order, foundation::AtLeast<&FortressesData::Hp, 0>>();
}

FieldTable FortressSheetDataComponent::Fields() { return TableOf<&FortressSheetDataComponent::defaultData>(); }

// The first matching row wins, and null means there is none. The pointer leads into Data, so it
// must not be kept across a change of that vector.
const FortressesData* FortressSheetDataComponent::TryGetFortressData(int location, int order) const {
    const auto found = std::ranges::find_if(
        Data, [&](const FortressesData& row) { return row.Location == location && row.Order == order; });
    return found == Data.end() ? nullptr : &*found;
}

FieldTable LocationEnemyStatsDataComponent::Fields() {
    return TableOf<&LocationEnemyStatsDataComponent::defaultData>();
}

FieldTable SpawnDataComponent::Fields() { return TableOf<&SpawnDataComponent::defaultData>(); }

}   // namespace Components
