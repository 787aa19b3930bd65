// Shows effects of the table on its entity where somebody asks for them. Their views go back to the pool by themselves.
#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/FXComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

class PoolFxGlobalSystem final
    : public SystemOf<PoolFxGlobalSystem, BaseSystem, IReactGlobalCommand<SpawnFXToCoordCommand>> {
public:
    void InitSystem() override;
    void CommandGlobalReact(const SpawnFXToCoordCommand& command) override;

private:
    Required<VisualFXHolderComponent> fXHolder{this};
};

}   // namespace Systems
