// Saves, advertisements and analytics. All of these are global.
#pragma once

#include "foundation/Clock.h"

#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace Commands {

/// [Save] Writes the player's progress to its file.
struct SaveCommand {};

/// [Save, Load] Reads the save files, once in each run.
struct LoadCommand {};

/// [Player, Load] Tells that the player's save was read, or that there was none to read.
struct PlayerWasLoadedCommand {};

// Tells that the game cannot use a part of the player's save, which the next SaveCommand would lose.
struct SaveDamagedCommand {
    std::string Fault;
};

struct ShowInterAdCommand {
    std::int32_t PlacementId = 0;
    std::function<void(bool wasShown)> OnAdClosed;
};

struct ShowRewardedAdCommand {
    std::int32_t PlacementId = 0;
    std::function<void(bool isEarned)> OnRewarded;
};

struct AnalyticsEventCommand {
    using Value = std::variant<std::nullptr_t, bool, int, float, std::string, foundation::DateTime>;

    std::string EventName;
    std::vector<std::pair<std::string_view, Value>> Parameters;   // in the order in which they are reported
    bool UseEventsBuffer = false;                                 // flush the buffered events after this one
};

}   // namespace Commands
