// Hangs a view of its own, from the pool, below the entity's actor, and exchanges it on command.
#pragma once

#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "framework/core/systems/DestroyEntityWorldSystem.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"

namespace Commands {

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
    virtual const Prefab* FindView() const = 0;                // null for none
    virtual void Place(engine::Transform& /*view*/) const {}   // where it hangs, as large as it was in the pool

private:
    static foundation::Task<> SpawnView(Ref<BaseSpawnViewSystem> self);
    static foundation::Task<> RespawnView(Ref<BaseSpawnViewSystem> self);
    void ReleaseView();

    Required<RunhostTransformComponent> transform{this};
    PooledView view;
    int spawns = 0;   // only the last one goes on after a wait
};

// The one view that the container names.
class SpawnViewSystem final : public SystemOf<SpawnViewSystem, BaseSpawnViewSystem> {
protected:
    const Prefab* FindView() const override;

private:
    Required<ViewReferenceGameObjectComponent> viewReferenceGameObject{this};
};

}   // namespace Systems
