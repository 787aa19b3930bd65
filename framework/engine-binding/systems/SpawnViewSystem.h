// Attaches a pooled view below the entity's actor, and replaces it on command.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace Commands {

/// [VOSK, Visual] Makes an entity return its separate view and spawn a new one, as after a weapon's evolution.
struct RespawnViewCommand {};

}   // namespace Commands

namespace Systems {

class BaseSpawnViewSystem : public Reacting<BaseSystem, IAfterEntityInit, IReactCommand<RespawnViewCommand>,
                                            IReactCommand<DeleteActorCommand>> {
public:
    void AfterEntityInit() override { SpawnView(this).Forget(); }
    void CommandReact(const RespawnViewCommand&) override { RespawnView(this).Forget(); }
    void CommandReact(const DeleteActorCommand&) override { ReleaseView(); }
    void Dispose() override;

protected:
    virtual const Prefab* FindView() const = 0;                // null if there is no view to spawn
    virtual void Place(engine::Transform& /*view*/) const {}   // adjusts the attached view

private:
    static foundation::Task<> SpawnView(Ref<BaseSpawnViewSystem> self);
    static foundation::Task<> RespawnView(Ref<BaseSpawnViewSystem> self);
    void ReleaseView();

    Required<RunhostTransformComponent> transform{this};
    PooledView view;
    int spawns = 0;   // counts spawns and releases; a waiting spawn continues only if this is unchanged
};

/// [VOSK, Visual] Takes the view of the ViewReferenceGameObjectComponent from its pool and attaches it below the actor.
class SpawnViewSystem final : public SystemOf<SpawnViewSystem, BaseSpawnViewSystem> {
protected:
    const Prefab* FindView() const override;

private:
    Required<ViewReferenceGameObjectComponent> viewReferenceGameObject{this};
};

}   // namespace Systems
