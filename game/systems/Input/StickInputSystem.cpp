/*
 * Forwards the drags, presses and releases of the actor's stick panel to the entity's follow
 * system, and does nothing without a panel.
 */
#include "game/systems/Input/StickInputSystem.h"

#include "Scripts/Components/Input/Views/StickWidget.h"
#include "framework/engine-binding/actors/Actor.h"

namespace Systems {

void StickInputSystem::AfterEntityInit() {
    auto* const panel = Actor ? Actor->TryGetComponent<StickPanelWidget>(true) : nullptr;
    if (!panel) return;
    const auto passTo = [this](void (IStickFollowSystem::*process)(glm::vec2)) {
        return [this, process](glm::vec2 position) {
            // Looked up at each event, so the follow system may be added later; until then events
            // are dropped.
            if (auto* const followSystem = Owner->GetSystem<IStickFollowSystem>()) (followSystem->*process)(position);
        };
    };
    drags = panel->Dragged.Subscribe(passTo(&IStickFollowSystem::ProcessDrag));
    downs = panel->PointerDown.Subscribe(passTo(&IStickFollowSystem::ProcessPointerDown));
    ups = panel->PointerUp.Subscribe(passTo(&IStickFollowSystem::ProcessPointerUp));
}

// The handlers capture this system, so they must not outlive it.
void StickInputSystem::Dispose() {
    drags.End();
    downs.End();
    ups.End();
}

}   // namespace Systems
