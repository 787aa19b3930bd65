#pragma once

#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

/// [Enemy, Projectiles, Physics] Executes the ability of an enemy's shot on the first living part of the tower that it
/// meets, and leaves a splash there.
class MeduzaProjectileCollisionSystem final
    : public SystemOf<MeduzaProjectileCollisionSystem, BaseSystem, IReactCommand<Trigger2dEnterCommand>> {
public:
    void InitSystem() override { collisionHappened = false; }
    void CommandReact(const Trigger2dEnterCommand& command) override;

private:
    bool collisionHappened = false;
};

}   // namespace Systems
