#pragma once

#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/Views/Windows/BlackoutMonoComponent.h"
#include "framework/core/commands/Commands.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

// On the tutorial's canvas: darkens the game while a tutorial step lifts one button above it.
class BlackOutCanvasSystem final
    : public SystemOf<BlackOutCanvasSystem, WindowSystemOf<BlackoutMonoComponent>, IReactCommand<ShowBlackOutCommand>> {
public:
    void CommandReact(const ShowBlackOutCommand& command) override {
        if (view) view->Show(command.Active);
    }
};

}   // namespace Systems
