#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

/// [Tower] This component holds blocks entities
class TowerBlocksHolderComponent final : public BaseComponent {
public:
    void AddBlock(Entity& block);   // on top, or just under the hero if he is on top
    void RemoveBlock(Entity& block);
    int GetTowerHp() const;   // the sum of the blocks' health, each rounded down

    std::vector<AliveEntity> Blocks;   // from the bottom up
};

}   // namespace Components
