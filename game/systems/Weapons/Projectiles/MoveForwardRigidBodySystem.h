// Flies straight on, the way it looks.
#pragma once

#include "Scripts/Components/Movement/MoveComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/engine-binding/components/PhysicsComponents.h"

namespace Systems {

class MoveForwardRigidBodySystem final
    : public SystemOf<MoveForwardRigidBodySystem, BaseSystem, IReactCommand<DiffCounterCommand<float>>> {
public:
    void InitSystem() override;
    void CommandReact(const DiffCounterCommand<float>& command) override;

private:
    Required<MoveSpeedComponent> moveSpeed{this};
    Required<Rigidbody2DProviderComponent> rigidbody2D{this};
};

}   // namespace Systems
