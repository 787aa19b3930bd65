// To whatever moves by itself: the tower and its enemies.
#pragma once

namespace Commands {

struct SetMoveCommand {
    bool Move = false;
};

struct UpdateMoveSpeedCommand {};   // its speed may be another one now

}   // namespace Commands
