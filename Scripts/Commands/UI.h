#pragma once

#include "framework/core/Names.h"

#include <cstdint>
#include <functional>

namespace VOSKFramework::Core {
class Entity;
}

namespace Commands {

// To the world: shows the window. To a window: it is being shown.
struct ShowUICommand {
    std::int32_t UIViewType = 0;   // id of its UIIdentifier
    std::function<void(Entity&)> OnUILoad;
    bool MultyView = false;
};

// To the world: hides the window. To a window: it hides itself.
struct HideUICommand {
    std::int32_t UIViewType = 0;
};

}   // namespace Commands
