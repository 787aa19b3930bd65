#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

namespace Commands {

struct SaveCommand {};   // to the world: the player's progress is written down

// To the world: something has happened that is worth counting.
struct AnalyticsEventCommand {
    using Value = std::variant<bool, int, float, std::string>;

    std::string EventName;
    std::vector<std::pair<std::string_view, Value>> Parameters;   // in the order in which they are reported
    bool UseEventsBuffer = false;                                 // report at once
};

}   // namespace Commands
