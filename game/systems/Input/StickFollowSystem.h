#pragma once

#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Input/Views/StickWidget.h"
#include "framework/core/Injected.h"
#include "framework/core/updates/Updates.h"
#include "game/systems/Input/StickInputSystem.h"

namespace Systems {

/// [Input, UI] Moves the stick's knob with the pointer, and its base after a pointer beyond the radius.
class StickFollowSystem final
    : public SystemOf<StickFollowSystem, BaseSystem, IHaveActor, IStickFollowSystem, IUpdatable, IAfterEntityInit> {
public:
    void AfterEntityInit() override;
    void UpdateLocal() override;

    void ProcessPointerDown(glm::vec2 position) override;
    void ProcessPointerUp(glm::vec2 position) override;
    void ProcessDrag(glm::vec2 position) override;

private:
    bool HasStick() const { return stick && stick->Rect; }
    glm::vec2 WithinRadius(glm::vec2 offset) const;

    Required<RadiusComponent> radiusComponent{this};
    glm::vec2 lastCursorPos{0};   // zero while no pointer is held
    Handle<StickWidget> stick;
};

}   // namespace Systems
