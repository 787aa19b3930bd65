#pragma once

#include "Scripts/Commands/UI.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [UI] On every window: destroys it at the end of the frame in which it is told to hide.
class HideUISystem final : public SystemOf<HideUISystem, BaseSystem, IReactCommand<HideUICommand>> {
public:
    void CommandReact(const HideUICommand&) override;
    bool IsHiding() const { return isHiding; }

private:
    bool isHiding = false;
};

// Whether the window has been told to hide. It still lives to the end of the frame.
bool IsHiding(const Entity& window);

}   // namespace Systems
