#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Abilities/AbilitiesByTypeHolderComponent.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/engine-binding/components/ViewComponents.h"

namespace Systems {

/// [Abilities, Weapon] Loads a weapon's abilities and executes them by type. The weapon and its carrier are told of
/// each attempt, even one that the predicates refuse.
class WeaponAbilitySystem final
    : public SystemOf<WeaponAbilitySystem, BaseSystem, IAfterEntityInit, IReactCommand<ExecuteAbilityByTypeCommand>,
                      IReactCommand<AddComponentReactLocalCommand<ViewReadyTagComponent>>> {
public:
    void InitSystem() override { abilities->LoadAbilities(); }
    void AfterEntityInit() override;
    void CommandReact(const ExecuteAbilityByTypeCommand& command) override;
    void CommandReact(const AddComponentReactLocalCommand<ViewReadyTagComponent>&) override {
        abilities->MarkViewReady();
    }

private:
    Required<AbilitiesByTypeHolderComponent> abilities{this};
};

}   // namespace Systems
