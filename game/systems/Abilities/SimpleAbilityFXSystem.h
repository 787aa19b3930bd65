// Shows an effect where the ability is, whenever it is told to run, whether or not it does.
#pragma once

#include "Scripts/Commands/Abilities.h"
#include "Scripts/Components/Presentation/FXComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"

namespace Systems {

class SimpleAbilityFXSystem final
    : public SystemOf<SimpleAbilityFXSystem, BaseSystem, IReactCommand<ExecuteAbilityCommand>> {
public:
    void CommandReact(const ExecuteAbilityCommand& command) override;

private:
    Required<RunhostTransformComponent> transform{this};
    Required<FXComponent> fx{this};
};

}   // namespace Systems
