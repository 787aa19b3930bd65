#pragma once

#include <cstdint>

namespace Commands {

// To the world: the widget of a player's counter moves by this amount. The counter itself has changed already.
struct UpdateVisualRewardCounterCommand {
    std::int32_t CounterID = 0;
    int Amount = 0;
};

}   // namespace Commands
