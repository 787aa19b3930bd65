/*
 * Keeps a pooled view attached below an entity's actor. Spawning takes a view from the pool,
 * places it and reports it as ready a frame later; respawning resets, releases, waits a frame and
 * spawns again. Both wait in coroutines, so the shared counter `spawns` tells a waiting one that a
 * later spawn or release has overtaken it.
 */
#include "framework/engine-binding/systems/SpawnViewSystem.h"

#include "framework/core/World.h"
#include "framework/engine-binding/pooling/PoolableComponents.h"

#include <stdexcept>
#include <utility>

namespace Systems {

using foundation::NextFrame;
using foundation::Task;

Task<> BaseSpawnViewSystem::SpawnView(Ref<BaseSpawnViewSystem> self) {
    const int spawn = ++self->spawns;
    const auto isStale = [&] { return self->IsDisposed || spawn != self->spawns || !IsAlive(AsActor(*self->Owner)); };
    const Prefab* const prefab = self->FindView();
    if (!prefab) co_return;
    self->Owner->GetOrAddComponent<PoolableViewsProviderComponent>();

    const PooledView view = self->Owner->World->GetSingleSystem<PoolingSystem>()->TakeView(*prefab);
    if (isStale()) co_return PoolingSystem::ReleaseView(view);
    self->view = view;
    view.Object->SetParent(&self->transform->Transform().Object());
    view.Object->GetTransform().SetLocalPosition({0, 0, 0});
    view.Object->GetTransform().SetLocalRotation({1, 0, 0, 0});
    self->Place(view.Object->GetTransform());
    for (IHaveActor* const part : view.Object->GetAllBelow<IHaveActor>()) part->Actor = AsActor(*self->Owner);

    co_await NextFrame();   // the entity may still be in the middle of its Init
    if (isStale()) co_return PoolingSystem::ReleaseView(view);
    if (view.IsOnLoan()) AfterViewService::ProcessAfterView(*self->Owner, *view.Object);
}

Task<> BaseSpawnViewSystem::RespawnView(Ref<BaseSpawnViewSystem> self) {
    // The reset goes out before the old view is released.
    AfterViewService::ProcessReset(*self->Owner);
    self->ReleaseView();
    // Read after ReleaseView has raised the counter. If two respawns in one frame note 2 and 3,
    // only the second spawns in the next frame.
    const int spawn = self->spawns;
    co_await NextFrame();
    if (!self->IsDisposed && spawn == self->spawns) co_await SpawnView(self);
}

void BaseSpawnViewSystem::ReleaseView() {
    ++spawns;   // cancels a spawn that is under way
    // Emptying the member first keeps a later call from returning the same loan again.
    PoolingSystem::ReleaseView(std::exchange(view, {}));
}

void BaseSpawnViewSystem::Dispose() {
    if (!IsQuitting()) ReleaseView();
}

const Prefab* SpawnViewSystem::FindView() const {
    if (!viewReferenceGameObject->ViewReference)
        throw std::logic_error(Owner->NameInLog() + " has a SpawnViewSystem, but no view to spawn");
    return viewReferenceGameObject->ViewReference.get();
}

}   // namespace Systems
