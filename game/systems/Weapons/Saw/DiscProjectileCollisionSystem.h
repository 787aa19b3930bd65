#pragma once

#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

/// [Projectiles, Physics] Executes a flying disc's own ability on every enemy that it meets.
class DiscProjectileCollisionSystem final
    : public SystemOf<DiscProjectileCollisionSystem, BaseSystem, IReactCommand<Trigger2dEnterCommand>> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;
};

}   // namespace Systems
