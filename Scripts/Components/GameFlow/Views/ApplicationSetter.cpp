/*
 * Applies two engine settings once at the start, then logs each change of focus or pause and
 * passes it on as a command.
 */
#include "Scripts/Components/GameFlow/Views/ApplicationSetter.h"

#include "Scripts/Commands/GameFlow.h"
#include "engine/Engine.h"
#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace Components {

void ApplicationSetter::OnStart() {
    Engine::Current().SetTargetFrameRate(60);
    Engine::KeepScreenAwake(true);
}

void ApplicationSetter::OnApplicationFocus(bool hasFocus) {
    VOSKDebug::Log(hasFocus ? "Focus status: True" : "Focus status: False");
    EntityManager::Command(ApplicationFocusChangedCommand{hasFocus});
}

void ApplicationSetter::OnApplicationPause(bool isPaused) {
    VOSKDebug::Log(isPaused ? "Pause status: True" : "Pause status: False");
    // Focus and pause travel as separate commands, each with its new state, so a listener must
    // handle both.
    EntityManager::Command(ApplicationPauseChangedCommand{isPaused});
}

}   // namespace Components
