#pragma once

#include "foundation/Event.h"
#include "framework/core/System.h"
#include "framework/engine-binding/actors/IHaveActor.h"

#include <glm/vec2.hpp>

namespace Systems {

// Takes the pointer's position in pixels.
class IStickFollowSystem {
public:
    virtual void ProcessPointerDown(glm::vec2 position) = 0;
    virtual void ProcessPointerUp(glm::vec2 position) = 0;
    virtual void ProcessDrag(glm::vec2 position) = 0;
};

/// [Input, Stick] Connects the StickPanelWidget of its actor to the entity's IStickFollowSystem.
class StickInputSystem final : public SystemOf<StickInputSystem, BaseSystem, IHaveActor, IAfterEntityInit> {
public:
    void AfterEntityInit() override;
    void Dispose() override;

    bool IsPinched = false;   // while it is set, the stick is released in every frame

private:
    foundation::Subscription drags, downs, ups;
};

}   // namespace Systems
