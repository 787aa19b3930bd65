#pragma once

#include "framework/core/Component.h"

namespace Components {

// On the player while the debug switch is on. It is not saved.
class DebugTagComponent final : public BaseComponent, public IWorldSingleComponent {};

}   // namespace Components
