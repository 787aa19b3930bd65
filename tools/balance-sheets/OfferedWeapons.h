#pragma once

#include "framework/core/World.h"

#include <string>
#include <vector>

namespace Balance {

// What each weapon that a block offers lacks to be bought, upgraded and found again by a save, a line each. The world
// is that of a game that has read its sheets.
std::vector<std::string> FaultsOfOfferedWeapons(VOSKFramework::Core::World& world);

}   // namespace Balance
