/*
 * Turns redraw and orientation commands into changes of one bar's view.
 */
#include "game/systems/UI/Overlays/HealthBarDrawSystem.h"

#include <algorithm>

namespace Systems {

void HealthBarDrawSystem::CommandReact(const RedrawBarCommand<float>& command) {
    if (!view) return;
    view->ShowValue(command.ShowValue);
    if (command.ShowValue) view->SetValue(command.CurrentValue);
    // 30 of 120 health fills 0.25; a maximum of 0 gives an empty bar instead of a division by
    // zero.
    view->SetFillAmount(command.MaxValue > 0 ? std::clamp(command.CurrentValue / command.MaxValue, 0.0f, 1.0f) : 0);
}

void HealthBarDrawSystem::CommandReact(const SetHPBarOrientationCommand& command) {
    Actor->GetTransform().SetEulerAngles({0, 0, command.VerticalBar ? 90 : 0});
}

}   // namespace Systems
