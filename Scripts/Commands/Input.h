// What the player does, to each entity that has an InputListenerTagComponent. Index is the id of an InputIdentifier.
// The action tells its value as it is when it is read.
#pragma once

#include <cstdint>

namespace engine {
class InputAction;
}

namespace Commands {

struct InputStartedCommand {
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};
struct InputPerformedCommand {   // at the start, and each time the value changes
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};
struct InputCommand {   // in each frame while it is held
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};
struct InputEndedCommand {
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};

}   // namespace Commands
