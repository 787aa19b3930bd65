#pragma once

#include "framework/core/Component.h"

namespace Components {

// While the tower has road before it: enemies come, and it rolls.
class BattleInProgressGlobalTagComponent final : public BaseComponent, public IWorldSingleComponent {};

}   // namespace Components
