/*
 * Connects an entity to its AbilitiesHolderComponent, which all the handlers share. InitSystem
 * fills the holder, and AfterEntityInit tells the entity that its abilities are ready. Later
 * commands either execute one ability or mark the view as ready.
 */
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilitiesHolderComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Systems {

/// [Abilities] Loads the abilities of the hero or an enemy, and executes them by index.
class AbilitiesSystem final
    : public SystemOf<AbilitiesSystem, BaseSystem, IAfterEntityInit, IReactCommand<ExecuteAbilityByIDCommand>,
                      IReactCommand<AddComponentReactLocalCommand<ViewReadyTagComponent>>> {
public:
    static constexpr std::string_view Features[]{"BaseAbilities"};

    void InitSystem() override { abilitiesHolderComponent->LoadDefaultAbilities(); }
    void AfterEntityInit() override { Owner->Command(AbilitiesReadyCommand{}); }
    void CommandReact(const ExecuteAbilityByIDCommand& command) override;
    // Reacts to the ViewReadyTagComponent being added, so the holder learns of the view separately
    // from the loading of the abilities.
    void CommandReact(const AddComponentReactLocalCommand<ViewReadyTagComponent>&) override {
        abilitiesHolderComponent->MarkViewReady();
    }

private:
    Required<AbilitiesHolderComponent> abilitiesHolderComponent{this};
};

}   // namespace Systems
