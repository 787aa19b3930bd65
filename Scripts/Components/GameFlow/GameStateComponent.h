#pragma once

#include "framework/core/Component.h"

#include <concepts>
#include <cstdint>
#include <string_view>
#include <utility>

namespace Components {

/// [GameState] The state that the game is in, by the id of its GameStateIdentifier; 0 before the first one.
class GameStateComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    template <std::convertible_to<std::int32_t>... States> bool IsNeededState(States... anyOf) const {
        return ((CurrentState == anyOf) || ...);
    }
    void SetState(std::int32_t state) {
        PreviousState = std::exchange(CurrentState, state);
        ++entry;
    }
    // Changes with each transition. Work that waits compares it, to see that the game has not moved on meanwhile.
    int Entry() const { return entry; }
    std::string_view GameStateDebugString() const { return {}; }

    std::int32_t CurrentState = 0, PreviousState = 0;

private:
    int entry = 0;
};

}   // namespace Components
