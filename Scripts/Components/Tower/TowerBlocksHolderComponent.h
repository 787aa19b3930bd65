#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

class TowerBlocksHolderComponent final : public BaseComponent {
public:
    void AddBlock(Entity& block);   // under the hero, when he is on top
    void RemoveBlock(Entity& block);
    int GetTowerHp() const;   // whole points of each block

    std::vector<AliveEntity> Blocks;   // from the bottom up
};

}   // namespace Components
