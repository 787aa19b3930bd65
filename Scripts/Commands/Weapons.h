#pragma once

#include <cstdint>

#include <glm/vec3.hpp>

namespace Commands {

// ---- beams --------------------------------------------------------------------------------------------

/// [Weapon, Visual] Asks DrawLaserAttackGlobalSystem to draw the changed beams now, without waiting for the late
/// update.
struct RedrawLaserCommand {};

/// [Weapon, FX] Gives a beam effect its new end points and style.
struct RedrawLineCommand {
    glm::vec3 StartPosition{0}, EndPosition{0};
    std::int32_t VisualStyleId = 0;   // a VisualStyleIdentifier
};

/// [Weapon, FX] Shows or hides a beam effect; showing it restarts its pulse.
struct ShowLineFxCommand {
    bool Show = false;
    std::int32_t VisualStyleId = 0;
};

// ---- aiming by hand --------------------------------------------------------------------------------------

/// [Weapon, Visual] Shows or hides the aim line; the strategy of the hero's weapon sends it to the world.
struct SetManualAimVisualCommand {
    bool IsEnable = false;
};

// ---- the saw ------------------------------------------------------------------------------------------

/// [Weapon, Animation] Starts or ends the charging animation of a saw whose disc is about to fly off.
struct WarmupAnimationCommand {
    bool Enable = false;
};

/// [Weapon, Visual] Scales a saw's disc; the ultimate hides the disc with a scale of zero while its copy flies.
struct SetScaleCommand {
    glm::vec3 Scale{1};
};

}   // namespace Commands
