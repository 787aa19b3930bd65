// Starting and stopping the tower, its weapons and the enemies, for the battle and the states around it.
#pragma once

#include "framework/core/Names.h"

namespace VOSKFramework::Core {
class World;
}

namespace Systems {

void StartTower(Core::World& world);   // it rolls with the camera following, and all its weapons fire
void StopTower(Core::World& world);
void StopEnemies(Core::World& world);

// Whether it is won, lost or left. From then on nobody strikes or shoots.
bool IsBattleOver(Core::World& world);

// For the win and the lose state: the first battle counts as passed, and tower and enemies stop. After a battle that
// the player has left, nothing else stops them.
void CloseBattle(Core::World& world);

}   // namespace Systems
