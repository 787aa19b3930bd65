/*
 * Shows and hides one loading screen by switching its object, and turns reported weights into a
 * progress value. The maximum must be set before the weights arrive, since setting it clears their
 * sum.
 */
#include "game/systems/UI/LoadingScreenUISystem.h"

#include "framework/core/helpers/VOSKDebug.h"

#include <algorithm>
#include <sstream>

namespace Systems {

void LoadingScreenUISystem::CommandReact(const ShowUICommand&) {
    if (!view) return;
    view->Object().SetActive(true);
    // Resets only the bar; the sum is kept, so the next weight shows the full total again.
    view->SetProgress(0);
}

void LoadingScreenUISystem::CommandReact(const HideUICommand&) {
    if (view) view->Object().SetActive(false);
}

void LoadingScreenUISystem::CommandGlobalReact(const AddLoadingProgressCommand& command) {
    std::ostringstream message;
    message << "AddLoadingProgressCommand: " << command.ProgressWeight << ", " << currentProgress << ", "
            << maxProgress;
    VOSKDebug::LogDebug(message.str());

    currentProgress += command.ProgressWeight;
    // With a maximum of 8, weights of 2 and 4 give 0.75. A sum above the maximum is held at 1, and
    // a maximum of 0 shows 0 instead of dividing by it.
    if (view) view->SetProgress(maxProgress > 0 ? std::clamp(currentProgress / maxProgress, 0.f, 1.f) : 0);
}

void LoadingScreenUISystem::CommandGlobalReact(const SetLoadingProgressMaxCommand& command) {
    maxProgress = command.ProgressMax;
    currentProgress = 0;
}

}   // namespace Systems
