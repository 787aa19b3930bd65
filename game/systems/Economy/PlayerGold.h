#pragma once

namespace Systems {

// Adds to the player's gold, and has its widget follow.
void GiveGold(int amount);

}   // namespace Systems
