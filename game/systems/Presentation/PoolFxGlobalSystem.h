#pragma once

#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Presentation/Effects/FXComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"

namespace Systems {

/// [FX, Global, Poolable] Plays pooled effects on SpawnFXToCoordCommand. Their views return to the pool by themselves.
class PoolFxGlobalSystem final
    : public SystemOf<PoolFxGlobalSystem, BaseSystem, IReactGlobalCommand<SpawnFXToCoordCommand>> {
public:
    void InitSystem() override;
    void CommandGlobalReact(const SpawnFXToCoordCommand& command) override;

private:
    Required<VisualFXHolderComponent> fXHolder{this};
};

}   // namespace Systems
