// Carry values between an actor's objects and its entity.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/components/ActorChildrenComponents.h"
#include "framework/engine-binding/components/TransformComponents.h"

namespace Commands {

struct SetLayerCommand {
    int LayerIndex = 0;
};

}   // namespace Commands

namespace Systems {

// In each frame, before all others.
class UpdateTranformFromActorSystem final
    : public SystemOf<UpdateTranformFromActorSystem, BaseSystem, IHaveActor, IPriorityUpdatable> {
public:
    void InitSystem() override { PriorityUpdateLocal(); }
    int Priority() const override { return -100; }
    void PriorityUpdateLocal() override;

private:
    Required<TransformComponent> transformComponent{this};
};

// Once, at the beginning.
class UpdateActorByTranformSystem final : public SystemOf<UpdateActorByTranformSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;

private:
    Required<TransformComponent> transformComponent{this};
};

// Puts the whole actor on a layer.
class GameObjectLayersSystem final
    : public SystemOf<GameObjectLayersSystem, BaseSystem, IReactCommand<SetLayerCommand>> {
public:
    void CommandReact(const SetLayerCommand& command) override;

private:
    Required<ActorChildsProviderComponent> actorChilds{this};
};

}   // namespace Systems
