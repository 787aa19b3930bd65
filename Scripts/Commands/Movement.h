// Commands for the units that move by themselves: the tower and its enemies.
#pragma once

namespace Commands {

/// [Movement] Starts or stops a unit that moves by itself; strategies send it.
struct SetMoveCommand {
    bool Move = false;
};

/// [Movement] Tells a moving unit to read its speed counter again.
struct UpdateMoveSpeedCommand {};

}   // namespace Commands
