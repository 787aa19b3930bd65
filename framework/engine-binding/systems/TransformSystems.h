// Systems that copy transforms and layers between an actor's objects and its entity.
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

/// [VOSK, Actor] Copies the actor's transform into the TransformComponent each frame, before other systems update.
class UpdateTranformFromActorSystem final
    : public SystemOf<UpdateTranformFromActorSystem, BaseSystem, IHaveActor, IPriorityUpdatable> {
public:
    void InitSystem() override { PriorityUpdateLocal(); }
    int Priority() const override { return -100; }
    void PriorityUpdateLocal() override;

private:
    Required<TransformComponent> transformComponent{this};
};

/// [VOSK, Actor] Copies the actor's transform into the TransformComponent once, at initialisation.
class UpdateActorByTranformSystem final : public SystemOf<UpdateActorByTranformSystem, BaseSystem, IHaveActor> {
public:
    void InitSystem() override;

private:
    Required<TransformComponent> transformComponent{this};
};

/// [VOSK, Layer] Moves all active objects of the actor to the layer that a SetLayerCommand names.
class GameObjectLayersSystem final
    : public SystemOf<GameObjectLayersSystem, BaseSystem, IReactCommand<SetLayerCommand>> {
public:
    void CommandReact(const SetLayerCommand& command) override;

private:
    Required<ActorChildsProviderComponent> actorChilds{this};
};

}   // namespace Systems
