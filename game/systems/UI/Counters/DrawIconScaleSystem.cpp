/*
 * Scales a widget's icon from startScale to targetScale over the configured duration. The timer
 * starts at 0, so the first updates play the pulse without a command, and a command with a grown
 * value rewinds it.
 */
#include "game/systems/UI/Counters/DrawIconScaleSystem.h"

#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"

#include <glm/common.hpp>

namespace Systems {

void DrawIconScaleSystem::CommandReact(const DiffCounterCommand<int>& command) {
    // An equal or lower value leaves a running pulse untouched.
    if (command.Value <= command.PreviousValue) return;
    currentTime = 0;
    ScaleIcon();
}

void DrawIconScaleSystem::UpdateLocal() {
    if (currentTime >= pulse->duration) return;
    currentTime += foundation::Clock::DeltaTime();
    ScaleIcon();
}

void DrawIconScaleSystem::ScaleIcon() const {
    // At 0.1 of 0.4 seconds the progress is 0.25. From the end on it is exactly 1, so the last
    // step lands on targetScale, and a zero duration is never a divisor.
    const float progress = currentTime < pulse->duration ? currentTime / pulse->duration : 1;
    if (Image* const icon = view->Get() ? view->Get()->GetImage(Identifiers::Icon) : nullptr)
        icon->GetTransform().SetLocalScale(glm::mix(pulse->startScale, pulse->targetScale, progress));
}

}   // namespace Systems
