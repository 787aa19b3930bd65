// The balance sheets of the current engine's assets, read by the game's own parsers, with all that the game would pass
// over in silence.
#pragma once

#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "game/systems/Balance/ParsingSystems.h"

#include <string>
#include <vector>

namespace Balance {

struct Sheets {
    // The rows without a fault, in their order.
    std::vector<Components::WeaponLevelDataContainer> weapons;
    std::vector<Components::BlocksUpgradeData> blocks;
    std::vector<Components::EnergyUpgradeDataContainer> energy;
    std::vector<Systems::EnemyStatsRow> enemies;
    std::vector<Components::LocationSpawnContainer> intervals;
    std::vector<Components::FortressesData> fortresses;

    // Such as: sheets/EnemyStats.csv, line 2, cell F (Health): "6O" is no number
    std::vector<std::string> faults;
};

Sheets ReadSheets();

const Components::LocationInfoComponent& Locations();
// In the order in which FortressData counts them.
std::vector<const VOSKFramework::Runhost::ActorContainer*> FortressesOf(
    const Components::LocationConfigContainer& location);

}   // namespace Balance
