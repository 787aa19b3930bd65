/*
 * Passes the drags and zooms of the actor's touch screen on to all worlds as commands. The
 * handlers are static and use no state of the system, which holds just the two subscriptions.
 */
#include "game/systems/Input/TouchScreenSystem.h"

#include "Scripts/Commands/Gestures.h"
#include "Scripts/Components/Input/Views/TouchScreen.h"
#include "framework/core/EntityManager.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void TouchScreenSystem::InitSystem() {
    auto* const touchScreen = Actor ? Actor->TryGetComponent<TouchScreen>(true) : nullptr;
    if (!touchScreen) return;
    drags = touchScreen->Drag.Subscribe(DragProcessing);
    zooms = touchScreen->Zoom.Subscribe(ZoomProcessing);
}

void TouchScreenSystem::Dispose() {
    drags.End();
    zooms.End();
}

// The start position is dropped: listeners receive the delta alone.
void TouchScreenSystem::DragProcessing(glm::vec2, glm::vec2 delta) {
    EntityManager::Command(ScreenDragCommand{delta}, EntityManager::AllWorld);
}

void TouchScreenSystem::ZoomProcessing(float value) {
    EntityManager::Command(ScreenZoomCommand{value}, EntityManager::AllWorld);
}

}   // namespace Systems
