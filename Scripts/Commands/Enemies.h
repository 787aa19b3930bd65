// Commands for a single enemy, and the one with which an enemy reports to the crowd.
#pragma once

#include "framework/core/Entity.h"

namespace Commands {

/// [Enemy, Animation] Tells an enemy's animation that the enemy has just struck.
struct AttackBeginCommand {};

/// [Enemy, Abilities] Tells a dying enemy to take its slow-down off the target.
struct RemoveSlowDownEffectCommand {
    Entity* Target = nullptr;
};

/// [Enemy, Visual] Gives a new enemy the drawing order of its road line.
struct SetSortingCommand {
    int SortingOrder = 0;
};

/// [Enemy, Physics, Layer] Gives a new enemy the physics layer of its road line.
struct SetPhysicsLayerCommand {
    int Layer = 0;
};

/// [Enemy, Movement] Gives a body of the crowd new neighbours. It passes its old ones on to the body above it.
struct UpdateAboveContactCommand {
    AliveEntity Under, Right, Left;
    int Depth = 0;   // how many bodies have passed the command on
};

// ---- to the world ----------------------------------------------------------------------------------

/// [Enemy, Movement] Tells the crowd that an enemy has run into the one in front of it.
struct StoppedCommand {
    Entity* Stopped = nullptr;
    Entity* Obstacle = nullptr;
};

}   // namespace Commands
