// The tower and its column of blocks. To the world, unless said otherwise.
#pragma once

#include "framework/core/Names.h"

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

/// [Tower, Load] The tower stands on the field, with its blocks, their weapons and the hero.
struct TowerLoadFinishedCommand {};

/// [Tower, Purchases] A block was bought and should be added to the column.
struct AddBlockToTowerCommand {
    int AddCost = 0;   // the gold paid, which selling the block returns
};

/// [Tower] Asks for a new layout of the column after blocks changed their order or size.
struct RedrawTowerBlockCommand {};

/// [Tower] The column has been laid out again; buttons that stand beside blocks follow it.
struct TowerBlockCountUpdatedCommand {};

/// [Tower, Input] The player has picked up a block.
struct StartDraggingTowerBlockCommand {
    Entity* TowerBlock = nullptr;
};

/// [Tower, Input] A drag has ended: the block was dropped, sold or put back.
struct EndDraggingTowerBlockCommand {
    Entity* TowerBlock = nullptr;
};

/// [Tower, Visual, Upgrade] To a block or a weapon: show the sprite of this level.
struct UpdateVisualToLevelCommand {
    int Level = 0;
};

}   // namespace Commands
