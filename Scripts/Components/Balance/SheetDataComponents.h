// Balance tables. Each holds the designers' defaults until a parser has read its sheet.
#pragma once

#include "Scripts/Components/Locations/StageTables.h"

namespace Components {

struct FortressesData {
    static FieldTable Fields();
    int Location = 0;
    int Order = 0;   // counts the fortresses of the location, not its stages
    int Hp = 0;
};

/// [Database, Fortress] The health that the spawner gives each fortress of each location.
class FortressSheetDataComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override { Data = defaultData; }
    const FortressesData* TryGetFortressData(int location, int order) const;

    std::vector<FortressesData> Data;

private:
    std::vector<FortressesData> defaultData;
};

/// [Database, Enemy, Location, Stats] The enemy-stats sheet as it was read. Battles take it from LocationInfoComponent.
class LocationEnemyStatsDataComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override { data = MakeStageTable(defaultData); }
    void Setup(const LocationEnemyStatsData& table) {
        if (!table.IsEmpty()) data = table;
    }
    const std::vector<EnemyStatsData>* TryGetEnemyStatsData(int location, int stage) const {
        return data.Find(location, stage);
    }

private:
    std::vector<LocationEnemyStatsDataContainer> defaultData;
    LocationEnemyStatsData data;
};

/// [Database, Spawn] The sheet of spawn intervals as it was read. Battles take it from LocationInfoComponent.
class SpawnDataComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override { data = MakeStageTable(defaultData); }
    void Setup(const LocationSpawnData& table) { data = table; }
    const float* TryGetSpawnInterval(int location, int stage) const { return data.Find(location, stage); }

private:
    std::vector<LocationSpawnContainer> defaultData;
    LocationSpawnData data;
};

}   // namespace Components
