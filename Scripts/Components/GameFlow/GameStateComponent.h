#pragma once

#include "framework/core/Component.h"

#include <concepts>
#include <cstdint>
#include <utility>

namespace Components {

// Which state the game is in, by the id of its GameStateIdentifier: 0 until the first one.
class GameStateComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    template <std::convertible_to<std::int32_t>... States> bool IsNeededState(States... anyOf) const {
        return ((CurrentState == anyOf) || ...);
    }
    void SetState(std::int32_t state) { PreviousState = std::exchange(CurrentState, state); }

    std::int32_t CurrentState = 0, PreviousState = 0;
};

}   // namespace Components
