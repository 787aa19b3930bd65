#pragma once

#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "framework/core/Component.h"
#include "framework/core/Entity.h"

#include <cstdint>
#include <map>
#include <vector>

namespace Components {

struct WeaponData {   // all zeros for a block without a weapon
    static FieldTable Fields();
    std::int32_t WeaponId = 0;   // the index of the weapon's container
    int Level = 0, LevelStage = 0;
};

struct BlockData {
    static FieldTable Fields();
    std::int32_t BlockContainerId = 0;
    int Level = 0, SellCost = 0;
    Components::WeaponData WeaponData;
};

/// [Tower, Save] The saved form of the player's tower, from which it is rebuilt for each location.
class TowerStateComponent final : public BaseComponent,
                                  public IWorldSingleComponent,
                                  public IBeforeSerializationComponent,
                                  public ISavebleComponent {
public:
    static FieldTable Fields();
    void ClearData() { BlocksData.clear(); }
    void BeforeSync() override;   // records the tower, in the lobby only: a battle's losses are not saved

    std::map<int, BlockData> BlocksData;   // by place in the column, without the hero

    // A block or weapon whose saved rank the balance tables lack. It plays with another rank, but is recorded with the
    // saved one until it is upgraded, so that a mended sheet brings it back.
    struct StandIn {
        AliveEntity Part;
        Rank Played, Saved;
    };
    std::vector<StandIn> StandIns;   // of the tower that was loaded last
};

}   // namespace Components
