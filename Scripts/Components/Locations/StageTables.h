// Spawn intervals and enemy stats by location number and stage order: what the balance sheets lay over the locations.
#pragma once

#include "Scripts/Components/Locations/LocationConfig.h"

#include <map>
#include <utility>
#include <vector>

namespace Components {

struct LocationSpawnContainer {
    static FieldTable Fields();
    int Location = 0, Stage = 0;
    float SpawnInterval = 0;
};

struct LocationEnemyStatsDataContainer {
    static FieldTable Fields();
    int Location = 0, Stage = 0;
    std::vector<EnemyStatsData> EnemyStats;
};

template <class Value> class StageTable {
public:
    const Value* Find(int location, int stage) const {
        const auto found = values.find({location, stage});
        return found == values.end() ? nullptr : &found->second;
    }
    Value& At(int location, int stage) { return values[{location, stage}]; }   // added when it is missing
    bool IsEmpty() const { return values.empty(); }

private:
    std::map<std::pair<int, int>, Value> values;
};

using LocationSpawnData = StageTable<float>;
using LocationEnemyStatsData = StageTable<std::vector<EnemyStatsData>>;

// If a stage has two rows, the first interval and the last list of stats count.
LocationSpawnData MakeStageTable(const std::vector<LocationSpawnContainer>& rows);
LocationEnemyStatsData MakeStageTable(const std::vector<LocationEnemyStatsDataContainer>& rows);

}   // namespace Components
