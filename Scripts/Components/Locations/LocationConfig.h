// A location is a road of stages. The distance that the tower has covered selects the stage, and the stage says which
// enemies come and which fortress closes it.
#pragma once

#include "engine/render/Sprite.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <string>
#include <vector>

namespace Components {

struct EnemyStatsData {
    static FieldTable Fields();
    EnemyTypeIdentifier EnemyType;
    float SpawnChance = 0, MoveSpeed = 0, Health = 0, Damage = 0;
};

struct EndBlockerContainer {
    static FieldTable Fields();
    AssetRef<ActorContainer> Blocker;   // none on open road
};

struct RewardContainer {
    static FieldTable Fields();
    AssetRef<EntityContainer> Reward;
};

struct StageContainer {
    static FieldTable Fields();
    const EnemyStatsData* TryGetEnemyStatsDataByType(std::int32_t enemyType) const;

    int Order = 0;   // its place in the list, and its key in the balance sheets
    float Length = 0;
    float SpawnInterval = 0;   // seconds
    EndBlockerContainer EndBlocker;
    RewardContainer Reward;
    std::vector<EnemyStatsData> EnemyStats;
};

struct TypeToEnemy {
    static FieldTable Fields();
    EnemyTypeIdentifier Type;
    foundation::Needed<AssetRef<ActorContainer>> Enemy;
};

// What a battle needs of a location.
struct LocationConfigContainer {
    static FieldTable Fields();

    float TotalLength() const;
    const StageContainer& GetStageByDistance(float distance) const;   // the last stage beyond the road's end
    const StageContainer* TryGetStageByIndex(int index) const;
    const ActorContainer* TryGetEnemyActorContainerByType(std::int32_t enemyType) const;

    int Priority = 0;
    std::vector<TypeToEnemy> TypeToEnemyMap;
    std::vector<StageContainer> Stages;
    AssetRef<Prefab> ParallaxView;
};

// What the global map and the lobby show of a location.
struct LocationVisualConfigContainer {
    static FieldTable Fields();
    AssetRef<Sprite> ColorIcon, BWIcon, ParticleIcon;
    std::string LocationName;
};

/// [Location, Config] Config of location, contains info about spawn of monsters
class LocationConfigBluePrint final : public AssetOf<LocationConfigBluePrint>,
                                      public LocationConfigContainer,
                                      public LocationVisualConfigContainer {
public:
    static constexpr std::string_view folder = "locations";
    static FieldTable Fields();
    // A location without a view or stages, or with stages out of order, is refused when it is read.
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;
};

}   // namespace Components
