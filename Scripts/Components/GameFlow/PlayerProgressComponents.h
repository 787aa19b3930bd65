#pragma once

#include "framework/core/Component.h"

namespace Components {

/// [Player, Location] The number of the player's location, counted from 0. Each win adds one, without an end.
class PlayerProgressComponent final : public BaseComponent, public IWorldSingleComponent, public ISavebleComponent {
public:
    static FieldTable Fields();
    int Value = 0;
};

/// [Player, Tag] we mark player by this component when we succesuful loaded
class PlayerWasLoadedTagComponent final : public BaseComponent, public IWorldSingleComponent {};

}   // namespace Components
