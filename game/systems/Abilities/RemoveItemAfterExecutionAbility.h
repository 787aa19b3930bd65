#pragma once

#include "Scripts/Commands/Abilities.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/Names.h"

namespace Systems {

/// [Abilities, Item] Destroys a single-use item three frames after its ability has run.
class RemoveItemAfterExecutionAbility final
    : public SystemOf<RemoveItemAfterExecutionAbility, BaseSystem, IReactCommand<AbilityWasExecutedCommand>> {
public:
    void CommandReact(const AbilityWasExecutedCommand& command) override;

private:
    bool isDisposed = false;
};

}   // namespace Systems
