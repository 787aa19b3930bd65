#pragma once

#include "Scripts/Components/Locations/StageTables.h"

namespace Components {

struct LocationLink {
    static FieldTable Fields();
    int Order = 0;   // for designers only: the place in the list decides
    foundation::Needed<AssetRef<LocationConfigBluePrint>> LocationConfig;
};

/// [Location, Holder] Lists the locations in play order, and lays the balance sheets' numbers over their stages.
class LocationInfoComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    static FieldTable Fields();
    void Init() override;
    void Setup(LocationEnemyStatsData stats) { statsDB = std::move(stats); }
    void Setup(LocationSpawnData intervals) { spawnDB = std::move(intervals); }

    // The last location repeats for every number beyond the list.
    const LocationConfigBluePrint& GetLocationConfig(int location) const;
    const LocationVisualConfigContainer& GetLocationVisualConfig(int location) const;
    LocationConfigContainer GetLocationConfigContainer(int location) const;   // a copy: the asset keeps its numbers

    std::vector<LocationLink> LocationLinks;

private:
    std::vector<LocationSpawnContainer> defaultSpawnData;
    std::vector<LocationEnemyStatsDataContainer> defaultStatsData;
    LocationEnemyStatsData statsDB;
    LocationSpawnData spawnDB;
};

}   // namespace Components
