// The tower and its column of blocks. To the world, unless said otherwise.
#pragma once

#include "framework/core/Names.h"

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

struct TowerLoadFinishedCommand {};   // it stands, with its blocks and the hero

struct AddBlockToTowerCommand {
    int AddCost = 0;   // gold that was paid
};
struct RedrawTowerBlockCommand {};         // blocks have changed places or sizes: the column is laid out again
struct TowerBlockCountUpdatedCommand {};   // it has been

struct StartDraggingTowerBlockCommand {
    Entity* TowerBlock = nullptr;
};
struct EndDraggingTowerBlockCommand {   // sold or not
    Entity* TowerBlock = nullptr;
};

// To a block or a weapon: it shows the look of that level.
struct UpdateVisualToLevelCommand {
    int Level = 0;
};

}   // namespace Commands
