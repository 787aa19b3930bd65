// The tower: a column of blocks on wheels, with the hero on top.
#pragma once

#include "engine/scene/Bounds.h"
#include "framework/core/Entity.h"
#include "framework/engine-binding/Names.h"

namespace Components {

/// [Tower, Tag] Marks the chassis entity, through which systems find the tower.
class TowerTagComponent final : public BaseComponent, public IWorldSingleComponent {};

/// [Tower, Character, Tag] Marks the hero, a block of the column that cannot be dragged or sold.
class HeroTagComponent final : public BaseComponent, public IWorldSingleComponent {};

/// [Tower, Tag] Marks blocks, the hero and their weapons as parts of the tower.
class TowerPartTagComponent final : public BaseComponent {};

/// [Tower] Limits how many blocks the column can hold.
class TowerHeightComponent final : public BaseComponent {
public:
    static FieldTable Fields();
    int MaxBlocksCount = 7;   // including the hero
};

/// [Tower, Visual] The measured size of a block, by which the column is laid out.
class TowerBlockViewInfoComponent final : public BaseComponent {
public:
    Bounds BlockBounds;     // the sprite's bounds when the block was created
    bool HasPlace = true;   // in the column; not while it is held over the sell area
};
float HeightOf(const Entity& block);   // the height that the block occupies in the column

}   // namespace Components
