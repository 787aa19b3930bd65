/*
 * Links the sell button to the dragging of blocks through world commands and a shared component,
 * so neither system calls the other. InitSystem finds the button and must run before the handlers
 * can have an effect.
 */
#pragma once

#include "Scripts/Commands/Tower.h"
#include "Scripts/Components/Tower/DraggingComponents.h"
#include "Scripts/Components/Tower/Views/SellButtonMonoComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/components/Views/SafeAreaMonoComponent.h"

namespace Systems {

/// [Tower, UI] Publishes the sell button's area, and shows the price of the block being dragged.
class SellButtonSystem final
    : public SystemOf<SellButtonSystem, BaseSystem, IHaveActor, IReactGlobalCommand<StartDraggingTowerBlockCommand>,
                      IReactGlobalCommand<EndDraggingTowerBlockCommand>, IReactGlobalCommand<SaveAreaUpdatedCommand>> {
public:
    void InitSystem() override;
    void CommandGlobalReact(const StartDraggingTowerBlockCommand& command) override;
    void CommandGlobalReact(const EndDraggingTowerBlockCommand&) override;
    // Refreshes the bounds that InitSystem first stored.
    void CommandGlobalReact(const SaveAreaUpdatedCommand&) override;

private:
    Required<SellAreaInfoComponent> sellArea{this};
    // Null if the owner has no actor or the actor has no such button.
    Handle<SellButtonMonoComponent> button;
};

}   // namespace Systems
