#pragma once

#include "Scripts/Components/Movement/MoveComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/counters/CounterCommands.h"
#include "framework/core/serialization/INotCore.h"
#include "framework/engine-binding/components/PhysicsComponents.h"

namespace Systems {

/// [Projectiles, Movement] Keeps a projectile's body flying in the direction that it faces, at its move speed.
class MoveForwardRigidBodySystem final
    : public SystemOf<MoveForwardRigidBodySystem, BaseSystem, IReactCommand<DiffCounterCommand<float>>, INotCore> {
public:
    void InitSystem() override;
    void CommandReact(const DiffCounterCommand<float>& command) override;

private:
    Required<MoveSpeedComponent> moveSpeed{this};
    Required<Rigidbody2DProviderComponent> rigidbody2D{this};
};

}   // namespace Systems
