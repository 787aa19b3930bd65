// Keeps scene objects for their next use, so that enemies, blocks, shots and effects are not made anew each time.
//
//     const PooledView flash = pools->TakeView(*muzzleFlash, place);
//     pools->ReleaseView(flash);   // does nothing if this loan has ended
//
// The behaviours that react to pooling are in PoolableViews.h.
#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/Task.h"
#include "framework/core/System.h"
#include "framework/core/collections/ObjectPool.h"
#include "framework/core/updates/Updates.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/pooling/ProcessCopy.h"

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {
class Prefab;
}

namespace VOSKFramework::Runhost {

class Actor;
class EntityContainer;
class IPoolableView;
class PoolViewWithRender;
class VOSKPool;

// One loan of a pooled view. Once it is returned, the loan is stale and cannot affect the view's next user.
struct PooledView {
    static PooledView Of(engine::SceneObject& object);   // the object's current loan
    bool IsOnLoan() const;                               // false once this loan has been returned

    engine::Handle<engine::SceneObject> Object;
    int Lease = 0;
};

using ArrayBufferWriter = std::vector<std::uint8_t>;

}   // namespace VOSKFramework::Runhost

namespace Systems {

/// [Serialization] this part of pooling system have responsibility for pooling of thread safe  component copy processor
/// [GameLogic, VOSK] Global pooling system, contains pooling views, containers, actors
class PoolingSystem final : public SystemOf<PoolingSystem, BaseSystem, IUpdatable> {
public:
    PoolingSystem();
    ~PoolingSystem() override;

    // Returns an active view with its parts started.
    PooledView TakeView(const Prefab& assetReference, const glm::vec3& position = {},
                        const glm::quat& rotation = {1, 0, 0, 0}, SceneObject* parent = nullptr);
    // The same as a task, which is complete at once, because the prefab is in memory.
    foundation::Task<PooledView> GetViewFromPool(const Prefab& assetReference, const glm::vec3& position = {},
                                                 const glm::quat& rotation = {1, 0, 0, 0},
                                                 SceneObject* parent = nullptr) {
        return TakeView(assetReference, position, rotation, parent);
    }

    // These need no system, because a view knows its pool, and worlds end in any order. An object that came from no
    // pool is destroyed.
    static void ReleaseView(const PooledView& view);
    static void ReleaseView(SceneObject& gameObject);
    static void ReleaseView(const IPoolableView& poolableView);
    static void Release(const Runhost::Actor& actor);
    void ReleaseViewLater(const PooledView& view, float delay);   // in seconds of game time
    // These put any object into the pool of the given prefab. ReleaseViewFast does not stop the view's parts.
    void ReleaseView(const Prefab& assetReference, SceneObject& gameObject);
    void ReleaseViewFast(const Prefab& assetReference, SceneObject& gameObject);

    // Tops the pool up to `count` idle views.
    void Warmup(const Prefab& viewReference, int count);
    void Warmup(const EntityContainer& entityContainer, int count);
    void UpdateMaxCapacity(int capacity) { maxCapacity = capacity; }
    int MaxCapacity() const { return maxCapacity; }   // informative: a pool always keeps up to maxPoolSize views
    void ReleasePool(const Prefab& assetReference);
    void Clear();   // releases all pools and unloads unused assets

    // Returns a pooled actor whose previous entity has ended. With `init` it gets a new entity: initialised for a
    // prefab, only filled for a container. The caller sets its position.
    template <class T> T& TakeActor(const Prefab& assetReference, Core::World* world = nullptr, bool init = true) {
        T& actor = TakeView(assetReference).Object->GetOrAdd<T>();
        Renew(actor);
        if (init) actor.Init(world);
        return actor;
    }
    template <class T>
    T& TakeActor(const EntityContainer& entityContainer, Core::World* world = nullptr, bool init = true) {
        T& actor = TakeActor<T>(NeededView(entityContainer), world, false);
        if (init) {
            actor.InitActorWithoutEntity(world);   // gives the entity its GUID by the actor's rule
            actor.InjectContainer(entityContainer, world, true);
        }
        return actor;
    }
    template <class T, class Source>
    // NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
    foundation::Task<T*> GetActorFromPool(const Source& source, Core::World* world = nullptr, bool init = true) {
        co_return &TakeActor<T>(source, world, init);
    }

    // Views that are hidden by their renderers only. They stay active while they are idle.
    foundation::Task<PoolViewWithRender*> GetViewWithRenderer(const Prefab& assetReference);
    void Release(PoolViewWithRender& view);

    // ---- bytes for encoding, and copies of components ----

    ArrayBufferWriter GetArrayBuffer() { return arrayBufferWriters.GetObject(); }
    void ReleaseArrayBuffer(ArrayBufferWriter buffer);

    template <class Record, class Component>
    std::shared_ptr<const CopyResult<Record>> GetPoolThreadSafeCopyProcessor(const Component& component) {
        return RequestCopy<Record>(component);
    }

    void UpdateLocal() override { ReleaseDueViews(); }
    void Dispose() override { DisposePools(); }

private:
    static void Renew(Runhost::Actor& actor);   // ends its previous entity, and gives it to the view's parts
    static const Prefab& NeededView(const EntityContainer& container);
    VOSKPool& GetPool(const Prefab& assetReference);
    void DisposePools();
    void ReleaseDueViews();

    struct TimedLoan {
        PooledView view;
        double end = 0;
    };
    static constexpr int maxPoolSize = 512;

    int maxCapacity = maxPoolSize;
    std::vector<TimedLoan> timedLoans;
    std::unordered_map<const Prefab*, Ref<VOSKPool>> pools;
    std::unordered_map<const Prefab*, std::vector<Handle<PoolViewWithRender>>> poolViews;
    ObjectPool<ArrayBufferWriter> arrayBufferWriters;
};

}   // namespace Systems
