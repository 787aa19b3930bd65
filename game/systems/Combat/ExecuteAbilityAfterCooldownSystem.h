// Entities that execute their own ability when a cooldown is over.
#pragma once

#include "Scripts/Components/Combat/CooldownComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"

namespace Systems {

// Once, counted from their beginning.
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
