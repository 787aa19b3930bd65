#pragma once

#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <glm/vec3.hpp>

#include <vector>

namespace Components {

/// [Tower] This component holds blocks entities
class TowerBlocksHolderComponent final : public BaseComponent {
public:
    void AddBlock(Entity& block);   // on top, or just under the hero if he is on top
    void RemoveBlock(Entity& block);
    int GetTowerHp() const;   // the sum of the blocks' health, each rounded down
    // The living block nearest to a place, the lower one of two equally near; null if none lives.
    Entity* GetClosestPart(const glm::vec3& from) const;

    std::vector<AliveEntity> Blocks;   // from the bottom up
};

}   // namespace Components
