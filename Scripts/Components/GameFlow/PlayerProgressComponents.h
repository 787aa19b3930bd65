#pragma once

#include "framework/core/Component.h"

namespace Components {

/// [Player, Location] The number of the player's location, counted from 0. Each win adds one, without an end.
class PlayerProgressComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    int Value = 0;
};

/// [Player, Tag] Marks the player after a save was read without a fault.
class PlayerWasLoadedTagComponent final : public BaseComponent, public IWorldSingleComponent {};

}   // namespace Components
