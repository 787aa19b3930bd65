#pragma once

#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

/// [Projectiles, Physics] Destroys a projectile when it meets a living enemy. Another system deals the damage.
class DestroyOnCollisionSystem final
    : public SystemOf<DestroyOnCollisionSystem, BaseSystem, IReactCommand<Trigger2dEnterCommand>> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;

private:
    bool collisionHappened = false;
};

/// [Projectiles, Tower] Destroys an enemy's projectile when it meets a living part of the tower.
class DestroyOnCollisionWithTowerSystem final
    : public SystemOf<DestroyOnCollisionWithTowerSystem, BaseSystem, IReactCommand<Trigger2dEnterCommand>> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;
};

}   // namespace Systems
