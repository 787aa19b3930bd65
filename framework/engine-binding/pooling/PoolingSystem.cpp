/*
 * Lends views by prefab and takes them back, with one VOSKPool per prefab that is made at the
 * first request. A PooledView pairs an object with the lease it had when taken, so a late or
 * repeated return through it is ignored. Timed returns wait in a list that each update goes
 * through. Views hidden by their renderers wait in separate lists, and stay on loan to their
 * VOSKPool meanwhile.
 */
#include "framework/engine-binding/pooling/PoolingSystem.h"

#include "framework/core/World.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/assets/AssetService.h"
#include "framework/engine-binding/components/ViewComponents.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "framework/engine-binding/pooling/PoolableViews.h"
#include "framework/engine-binding/pooling/VOSKPool.h"

#include <stdexcept>
#include <utility>
#include "foundation/Clock.h"
#include "framework/core/SingleOf.h"

namespace VOSKFramework::Runhost {

PooledView PooledView::Of(engine::SceneObject& object) {
    const auto* const instance = object.Get<AssetInstance>();
    return {&object, instance ? instance->Lease : 0};
}

// Both tests are needed. A view taken on lease 5 keeps that number while it is idle, so IsIdle
// ends the loan; once it is taken again IsIdle is false, but the lease is 6. An object without an
// AssetInstance counts as on loan for as long as it exists.
bool PooledView::IsOnLoan() const {
    if (!Object) return false;
    const auto* const instance = Object->Get<AssetInstance>();
    return !instance || (instance->Lease == Lease && !instance->IsIdle);
}

}   // namespace VOSKFramework::Runhost

namespace Systems {

using foundation::Task;

namespace {

constexpr int startBufferSize = 2048;

ArrayBufferWriter MakeBuffer() {
    ArrayBufferWriter buffer;
    buffer.reserve(startBufferSize);
    return buffer;
}

}   // namespace

PoolingSystem::PoolingSystem() : arrayBufferWriters(MakeBuffer) {}
PoolingSystem::~PoolingSystem() = default;

// ---- views ------------------------------------------------------------------------------------------

VOSKPool& PoolingSystem::GetPool(const Prefab& assetReference) {
    // The first request inserts an empty Ref, which is filled below. The key is the prefab's
    // address.
    Ref<VOSKPool>& pool = pools[&assetReference];
    if (!pool) {
        auto& assets = Core::SingleOf<AssetService>(*Owner->World);
        pool = new VOSKPool(assets.GetContainer(assetReference), maxPoolSize);
    }
    return *pool;
}

PooledView PoolingSystem::TakeView(const Prefab& assetReference, const glm::vec3& position, const glm::quat& rotation,
                                   SceneObject* parent) {
    SceneObject& view = GetPool(assetReference).Get(position, rotation, parent).Object();
    // Noted before the callbacks below run: if one of them releases the view and it is taken
    // again, the caller gets a stale loan and not somebody else's.
    const PooledView loan = PooledView::Of(view);
    // Must precede Start, which reaches active parts only.
    view.SetActive(true);
    if (auto* const parts = view.Get<IPoolableView>()) parts->Start();
    return loan;
}

void PoolingSystem::ReleaseView(const PooledView& view) {
    if (view.IsOnLoan()) ReleaseView(*view.Object);
}

void PoolingSystem::ReleaseViewLater(const PooledView& view, float delay) {
    // A loan booked at time 10 with a delay of 4 ends at 14, and goes back in the first update at
    // or after that time.
    timedLoans.push_back({view, foundation::Clock::Time() + delay});
}

// Each due entry is emptied before its release runs. The release thus works on a temporary, which
// stays valid if a callback books another loan and the list reallocates.
void PoolingSystem::ReleaseDueViews() {
    const double now = foundation::Clock::Time();
    for (std::size_t i = 0; i < timedLoans.size(); ++i)   // by index: a release can start further loans
        if (timedLoans[i].end <= now) ReleaseView(std::exchange(timedLoans[i].view, {}));
    // Drops the entries emptied above, and also those whose object has been destroyed before its
    // time.
    std::erase_if(timedLoans, [](const TimedLoan& loan) { return !loan.view.Object; });
}

void PoolingSystem::ReleaseView(SceneObject& gameObject) {
    if (!gameObject.IsAlive()) return;
    auto* const view = gameObject.Get<AssetInstance>();
    if (view && view->Pool)
        view->Pool->Release(*view);
    else
        gameObject.Destroy();
}

void PoolingSystem::ReleaseView(const IPoolableView& poolableView) { ReleaseView(poolableView.View()); }
void PoolingSystem::Release(const Runhost::Actor& actor) { ReleaseView(actor.Object()); }

void PoolingSystem::ReleaseView(const Prefab& assetReference, SceneObject& gameObject) {
    // Stopped while still active, because the search for parts skips inactive ones.
    if (auto* const parts = gameObject.Get<IPoolableView>()) parts->Stop();
    ReleaseViewFast(assetReference, gameObject);
}

void PoolingSystem::ReleaseViewFast(const Prefab& assetReference, SceneObject& gameObject) {
    if (!gameObject.IsAlive()) return;
    VOSKPool& pool = GetPool(assetReference);
    // Adopt ties the object to this pool, so later releases that name no prefab find their way
    // here too.
    pool.Release(pool.Adopt(gameObject));
}

void PoolingSystem::Warmup(const Prefab& viewReference, int count) {
    auto& assets = Core::SingleOf<AssetService>(*Owner->World);
    const auto container = assets.GetContainer(viewReference);
    // The idle count is read once: with 3 idle and a `count` of 10, 7 views are made. They go
    // through ReleaseView, so their parts get a Stop without an earlier Start.
    for (int i = GetPool(viewReference).IdleCount(); i < count; ++i)
        ReleaseView(viewReference, container->Instantiate(nullptr));
}

void PoolingSystem::Warmup(const EntityContainer& entityContainer, int count) {
    Warmup(NeededView(entityContainer), count);
}

// ---- actors -----------------------------------------------------------------------------------------

const Prefab& PoolingSystem::NeededView(const EntityContainer& container) {
    if (const Prefab* const view = ViewOf(container)) return *view;
    throw std::logic_error("we dont have view ref on this container " + container.Name());
}

// TakeActor calls this after TakeView, so StartOnPooling has already run and cannot rely on the
// new actor or entity.
void PoolingSystem::Renew(Runhost::Actor& actor) {
    actor.Dispose();
    for (IHaveActor* const part : actor.Object().GetAllBelow<IHaveActor>()) part->Actor = &actor;
}

// ---- views that are hidden by their renderers -------------------------------------------------------

Task<PoolViewWithRender*> PoolingSystem::GetViewWithRenderer(const Prefab& assetReference) {
    auto& free = poolViews[&assetReference];
    // The last one released is reused first, and destroyed ones are skipped. A reused view gets no
    // Start, and its renderers are left as they are.
    while (!free.empty()) {
        const Handle<PoolViewWithRender> view = free.back();
        free.pop_back();
        if (view) return view.get();
    }
    return TakeView(assetReference).Object->Get<PoolViewWithRender>();
}

void PoolingSystem::Release(PoolViewWithRender& view) { poolViews[&view.AssetReference()].emplace_back(&view); }

// ---- bytes and copies -------------------------------------------------------------------------------

void PoolingSystem::ReleaseArrayBuffer(ArrayBufferWriter buffer) {
    // Clearing keeps the capacity, so the next borrower starts empty without a new allocation.
    buffer.clear();
    arrayBufferWriters.PutObject(std::move(buffer));
}

// ---- the end ----------------------------------------------------------------------------------------

void PoolingSystem::ReleasePool(const Prefab& assetReference) {
    // Taken out of the map first, so a request made during Dispose gets a new pool and not the
    // ending one.
    if (const auto pool = pools.extract(&assetReference)) pool.mapped()->Dispose();
}

void PoolingSystem::DisposePools() {
    for (const auto& [prefab, pool] : std::exchange(pools, {})) pool->Dispose();
}

void PoolingSystem::Clear() {
    // Comes first, because each pool keeps its asset container locked until it is disposed.
    DisposePools();
    Core::SingleOf<AssetService>(*Owner->World).UnloadUnusedResources();
}

}   // namespace Systems
