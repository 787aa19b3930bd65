#pragma once

#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "foundation/Task.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "framework/engine-binding/actors/IHaveActor.h"

namespace Systems {

/// [Enemy, GameLogic] Runs a monster's death: pays its reward, takes it out of the fight, and destroys it once its
/// death animation has played. The crowd notices the death by itself.
class UnitDeathSystem final : public SystemOf<UnitDeathSystem, BaseSystem, IHaveActor,
                                              IReactCommand<AddComponentReactLocalCommand<IsDeadTagComponent>>> {
public:
    void CommandReact(const AddComponentReactLocalCommand<IsDeadTagComponent>&) override { DieReact().Forget(); }

private:
    foundation::Task<> DieReact();
    void LeaveBarrier();
    void LeaveEnemyInFront();
    void StopActing();

    Required<ActionsHolderComponent> actions{this};
};

}   // namespace Systems
