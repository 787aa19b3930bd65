#pragma once

#include "framework/core/Component.h"

namespace Components {

// How far the player has upgraded his energy.
class EnergyLevelComponent final : public BaseComponent, public IWorldSingleComponent {
public:
    int Value = 0;
};

}   // namespace Components
