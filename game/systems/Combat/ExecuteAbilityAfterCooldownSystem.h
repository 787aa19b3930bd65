#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"

namespace Systems {

/// [Abilities] Starts a cooldown when its entity is initialised, and executes the entity's own ability when that ends.
class ExecuteAbilityAfterCooldownSystem final
    : public SystemOf<ExecuteAbilityAfterCooldownSystem, BaseSystem,
                      IReactCommand<RemoveComponentReactLocalCommand<OnCooldownTagComponent>>> {
public:
    void InitSystem() override;
    void CommandReact(const RemoveComponentReactLocalCommand<OnCooldownTagComponent>&) override;

private:
    Required<CooldownComponent> cooldown{this};
};

}   // namespace Systems
