// The tower: a column of blocks on wheels, with the hero on top.
#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

class TowerTagComponent final : public BaseComponent, public IWorldSingleComponent {};
class HeroTagComponent final : public BaseComponent, public IWorldSingleComponent {};   // the block of the hero
class TowerPartTagComponent final : public BaseComponent {};                            // blocks and their weapons

class TowerBlocksHolderComponent final : public BaseComponent {
public:
    void AddBlock(Entity& block);   // under the hero, when he is on top
    void RemoveBlock(Entity& block);
    int GetTowerHp() const;   // whole points of each block

    std::vector<AliveEntity> Blocks;   // from the bottom up
};

class TowerHeightComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int MaxBlocksCount = 7;   // the hero is one of them
};

class TowerBlockViewInfoComponent final : public BaseComponent {
public:
    Bounds BlockBounds;   // as its picture was when the block was made
};
float HeightOf(const Entity& block);   // what it takes up of the column

}   // namespace Components
