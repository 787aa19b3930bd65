/*
 * Turns lists of rows into tables keyed by location and stage, with a different rule for
 * duplicates in each.
 */
#include "Scripts/Components/Locations/StageTables.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable LocationSpawnContainer::Fields() {
    using Self = LocationSpawnContainer;
    return foundation::TableOf<&Self::Location, &Self::Stage, foundation::AtLeast<&Self::SpawnInterval, 0>>();
}

FieldTable LocationEnemyStatsDataContainer::Fields() {
    using Self = LocationEnemyStatsDataContainer;
    return foundation::TableOf<&Self::Location, &Self::Stage, &Self::EnemyStats>();
}

LocationSpawnData MakeStageTable(const std::vector<LocationSpawnContainer>& rows) {
    LocationSpawnData table;
    for (const auto& [location, stage, interval] : rows)
        if (!table.Find(location, stage)) table.At(location, stage) = interval;
    return table;
}

LocationEnemyStatsData MakeStageTable(const std::vector<LocationEnemyStatsDataContainer>& rows) {
    LocationEnemyStatsData table;
    // Assignment replaces the whole list of an earlier row. An empty list still makes an entry, so
    // it clears the stage's enemies when it is laid over.
    for (const auto& [location, stage, stats] : rows) table.At(location, stage) = stats;
    return table;
}

}   // namespace Components
