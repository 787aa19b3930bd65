#pragma once

#include "framework/core/commands/Commands.h"
#include "framework/engine-binding/physics/CollisionProvider.h"

namespace Systems {

class DestroyOnCollisionSystem final
    : public SystemOf<DestroyOnCollisionSystem, BaseSystem, IReactCommand<Trigger2dEnterCommand>> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;

private:
    bool collisionHappened = false;
};

class DestroyOnCollisionWithTowerSystem final
    : public SystemOf<DestroyOnCollisionWithTowerSystem, BaseSystem, IReactCommand<Trigger2dEnterCommand>> {
public:
    void CommandReact(const Trigger2dEnterCommand& command) override;
};

}   // namespace Systems
