// The tower: a column of blocks on wheels, with the hero on top.
#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

namespace Components {

class TowerTagComponent final : public BaseComponent, public IWorldSingleComponent {};
class HeroTagComponent final : public BaseComponent, public IWorldSingleComponent {};   // the block of the hero
class TowerPartTagComponent final : public BaseComponent {};                            // blocks and their weapons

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
