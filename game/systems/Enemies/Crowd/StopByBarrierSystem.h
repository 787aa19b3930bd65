#pragma once

#include "Scripts/Commands/GameFlow.h"
#include "framework/core/System.h"
#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

/// [Tower, Enemy, Physics] Tags every enemy for as long as it touches the tower's barrier.
class StopByBarrierSystem final
    : public SystemOf<StopByBarrierSystem, BaseSystem, IReactCommand<Trigger2dEnterCommand>,
                      IReactCommand<Trigger2dExitCommand>, IReactCommand<ResetStateCommand>> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;
    void CommandReact(const Trigger2dExitCommand& command) override;
    void CommandReact(const ResetStateCommand&) override {}   // the tags end with their enemies

private:
    void ReactActorEnter(Entity& enemy);
    static void ReactActorExit(Entity& enemy);
};

}   // namespace Systems
