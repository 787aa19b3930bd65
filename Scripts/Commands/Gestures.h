// Gestures on a TouchScreen, in pixels. They are global, and go to every world.
#pragma once

#include <glm/vec2.hpp>

namespace Commands {

/// [UI]
struct ScreenDragCommand {
    glm::vec2 Delta{0};
};

/// [UI, Input] The distance between two fingers has changed by this much.
struct ScreenZoomCommand {
    float Value = 0;
};

}   // namespace Commands
