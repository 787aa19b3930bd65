// The player's input, sent to each entity with an InputListenerTagComponent. Index is the id of an InputIdentifier.
// Context is the live action: it returns its current value, not the value at the time of the command.
#pragma once

#include <cstdint>

namespace engine {
class InputAction;
}

namespace Commands {

/// [Input] An action has begun, for example a finger went down.
struct InputStartedCommand {
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};

/// [Input] Sent when an action begins, and each time its value changes.
struct InputPerformedCommand {
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};

/// [Input] Sent in every frame while an action is held.
struct InputCommand {
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};

/// [Input] An action was released, or its pointer was lost (see InputAction::IsLost).
struct InputEndedCommand {
    std::int32_t Index = 0;
    const engine::InputAction* Context = nullptr;
};

}   // namespace Commands
