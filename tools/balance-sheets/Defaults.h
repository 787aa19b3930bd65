// Containers and locations repeat the numbers of the sheets as defaults, which serve when a sheet can't be read and
// beyond the last location. Defaults.cpp is the one place that knows where each number stands again.
#pragma once

#include "tools/balance-sheets/Sheets.h"

#include <filesystem>
#include <map>

namespace Balance {

// The new text of each file whose defaults differ from the sheets, by its path below the current engine's assets.
// The sheets must have no faults. A default that no row replaces stays as it is.
std::map<std::filesystem::path, std::string> UpdatedDefaults(const Sheets& sheets);

}   // namespace Balance
