#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Presentation/Effects/FXComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [Abilities, FX] Shows an effect at the ability's position on every execute command, even one that the predicates
/// refuse.
class SimpleAbilityFXSystem final
    : public SystemOf<SimpleAbilityFXSystem, BaseSystem, IReactCommand<ExecuteAbilityCommand>> {
public:
    void CommandReact(const ExecuteAbilityCommand& command) override;

private:
    Required<FXComponent> fx{this};
};

}   // namespace Systems
