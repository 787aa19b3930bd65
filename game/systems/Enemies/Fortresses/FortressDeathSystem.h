#pragma once

#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "foundation/Task.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Fortress, GameLogic] Runs a fortress's fall: it drops its gold, wins the location if it is the last one, and
/// blasts every living enemy by its own full health.
class FortressDeathSystem final : public SystemOf<FortressDeathSystem, BaseSystem, IHaveActor,
                                                  IReactCommand<AddComponentReactLocalCommand<IsDeadTagComponent>>> {
public:
    void CommandReact(const AddComponentReactLocalCommand<IsDeadTagComponent>&) override { DieReact().Forget(); }

private:
    foundation::Task<> DieReact();
    void DropResource();
    void Blast();

    Required<ActionsHolderComponent> actions{this};
};

}   // namespace Systems
