// The player's tower as it is saved, and built again each time that a location loads.
#pragma once

#include "framework/core/Component.h"

#include <cstdint>
#include <map>

namespace Components {

struct WeaponData {              // all zeros: the block has none
    std::int32_t WeaponId = 0;   // of its container
    int Level = 0, LevelStage = 0;
};

struct BlockData {
    std::int32_t BlockContainerId = 0;
    int Level = 0, SellCost = 0;
    Components::WeaponData WeaponData;
};

class TowerStateComponent final : public BaseComponent,
                                  public IWorldSingleComponent,
                                  public IBeforeSerializationComponent {
public:
    void ClearData() { BlocksData.clear(); }
    void BeforeSync() override;   // takes down the living tower, unless a battle is on: that may be lost

    std::map<int, BlockData> BlocksData;   // by place in the column; the hero's is left out
};

}   // namespace Components
