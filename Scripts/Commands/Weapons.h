#pragma once

#include <cstdint>

#include <glm/vec3.hpp>

namespace Commands {

// ---- beams --------------------------------------------------------------------------------------------

struct RedrawLaserCommand {};   // to the world: beams have changed and are drawn at once

// To the effect that draws a beam.
struct RedrawLineCommand {
    glm::vec3 StartPosition{0}, EndPosition{0};
    std::int32_t VisualStyleId = 0;   // a VisualStyleIdentifier
};
struct ShowLineFxCommand {
    bool Show = false;
    std::int32_t VisualStyleId = 0;
};

// ---- aiming by hand --------------------------------------------------------------------------------------

struct SetManualAimVisualCommand {   // to the world: shows or hides the line of aim
    bool IsEnable = false;
};

// ---- to a saw -----------------------------------------------------------------------------------------

struct WarmupAnimationCommand {   // its disc is about to fly off
    bool Enable = false;
};
struct SetScaleCommand {   // of the disc
    glm::vec3 Scale{1};
};

}   // namespace Commands
