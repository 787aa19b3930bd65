#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/UI/Views/Windows/LoadingScreenMonoComponent.h"
#include "framework/core/commands/Commands.h"
#include "game/systems/UI/BaseWindowSystem.h"

namespace Systems {

/// [UI, Load] Adds up the weights that the start-up steps report, and shows their share of the maximum.
class LoadingScreenUISystem final
    : public SystemOf<LoadingScreenUISystem, WindowSystemOf<LoadingScreenMonoComponent>, IReactCommand<ShowUICommand>,
                      IReactCommand<HideUICommand>, IReactGlobalCommand<AddLoadingProgressCommand>,
                      IReactGlobalCommand<SetLoadingProgressMaxCommand>> {
public:
    void CommandReact(const ShowUICommand&) override;
    void CommandReact(const HideUICommand&) override;
    void CommandGlobalReact(const AddLoadingProgressCommand& command) override;
    void CommandGlobalReact(const SetLoadingProgressMaxCommand& command) override;

private:
    float maxProgress = 0;   // stays 0 on a loading screen that is opened after the start-up
    float currentProgress = 0;
};

}   // namespace Systems
