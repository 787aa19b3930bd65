/*
 * Finds a location's config by its number and lays two stage tables over a copy of it. Init fills
 * the tables from the default rows, and each Setup replaces one table as a whole, so it has to run
 * after Init to last. The links themselves are not changed by any of this.
 */
#include "Scripts/Components/Locations/LocationInfoComponent.h"

#include "foundation/Fields.h"

#include <algorithm>

namespace Components {

FieldTable LocationLink::Fields() { return foundation::TableOf<&LocationLink::Order, &LocationLink::LocationConfig>(); }

FieldTable LocationInfoComponent::Fields() {
    using Self = LocationInfoComponent;
    return foundation::TableOf<&Self::LocationLinks, &Self::defaultSpawnData, &Self::defaultStatsData>();
}

void LocationInfoComponent::Init() {
    spawnDB = MakeStageTable(defaultSpawnData);
    statsDB = MakeStageTable(defaultStatsData);
}

const LocationConfigBluePrint& LocationInfoComponent::GetLocationConfig(int location) const {
    if (LocationLinks.empty()) throw foundation::DataError("LocationInfoComponent.LocationLinks names no location");
    // Clamps to the list: with three links, -2 gives place 0 and 7 gives place 2. The negative
    // case is handled before the cast to an unsigned type.
    const std::size_t place = std::min(static_cast<std::size_t>(std::max(location, 0)), LocationLinks.size() - 1);
    return *LocationLinks[place].LocationConfig;
}

const LocationVisualConfigContainer& LocationInfoComponent::GetLocationVisualConfig(int location) const {
    return GetLocationConfig(location);
}

LocationConfigContainer LocationInfoComponent::GetLocationConfigContainer(int location) const {
    // Copies only the battle part of the blueprint, so the overlay below cannot reach the asset's
    // own stages.
    LocationConfigContainer loaded = GetLocationConfig(location);
    for (StageContainer& stage : loaded.Stages) {
        // The tables are searched with the number as given, not the clamped one: with three
        // locations, number 7 uses the third one's stages but the rows for 7. A stage without a
        // row keeps its own value.
        if (const float* const interval = spawnDB.Find(location, stage.Order)) stage.SpawnInterval = *interval;
        if (const auto* const stats = statsDB.Find(location, stage.Order)) stage.EnemyStats = *stats;
    }
    return loaded;
}

}   // namespace Components
