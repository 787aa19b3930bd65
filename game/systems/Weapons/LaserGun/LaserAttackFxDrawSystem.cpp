/*
 * Places one line on command, shows or hides it, and varies its width in each update while it is
 * shown.
 */
#include "game/systems/Weapons/LaserGun/LaserAttackFxDrawSystem.h"

#include "foundation/Clock.h"

#include <glm/common.hpp>

#include <utility>

namespace Systems {

void LaserAttackFxDrawSystem::CommandReact(const RedrawLineCommand& command) {
    Line().SetLinePositions(command.StartPosition, command.EndPosition);
    currentVisualStyleId = command.VisualStyleId;
}

void LaserAttackFxDrawSystem::CommandReact(const ShowLineFxCommand& command) {
    isShow = command.Show;
    // Stored before Settings() is called below, which looks up the thickness by this id.
    currentVisualStyleId = command.VisualStyleId;
    Line().ShowLine(isShow, currentVisualStyleId);
    if (!isShow) return;
    Line().SetLineThickness(Settings().LaserThickness.Min);
    currentPulseTime = 0;
    isGrowing = true;
}

void LaserAttackFxDrawSystem::UpdateLocal() {
    if (!isShow) return;
    currentPulseTime += foundation::Clock::DeltaTime();
    const auto& [identifier, thickness, pulseTime] = Settings();
    const float from = isGrowing ? thickness.Min : thickness.Max;
    const float to = isGrowing ? thickness.Max : thickness.Min;
    // With limits 1 and 3 and a pulse time of 0.5, an elapsed time of 0.25 gives width 2. A pulse
    // time of 0 fails the test, so nothing is divided by it.
    if (currentPulseTime < pulseTime) return Line().SetLineThickness(glm::mix(from, to, currentPulseTime / pulseTime));
    Line().SetLineThickness(from);
    currentPulseTime = 0;
    isGrowing = !isGrowing;
}

}   // namespace Systems
