// Keeps scene objects for their next use, so that enemies, blocks, shots and effects are not made anew each time.
//
//     const PooledView flash = co_await pools->GetViewFromPool(*muzzleFlash, place);
//     pools->ReleaseView(flash);   // only if it is still this loan
//
// What takes part when a view comes and goes is in PoolableViews.h.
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

// A view on loan from its pool. When it has been given back, this stands for nothing, whoever has the view then.
struct PooledView {
    static PooledView Of(engine::SceneObject& object);   // its loan of now
    engine::Handle<engine::SceneObject> Object;
    int Lease = 0;
};

using ArrayBufferWriter = std::vector<std::uint8_t>;

}   // namespace VOSKFramework::Runhost

namespace Systems {

class PoolingSystem final : public SystemOf<PoolingSystem, BaseSystem, IUpdatable> {
public:
    PoolingSystem();
    ~PoolingSystem() override;

    // Active, and its parts started. It is there in the same call, since whoever refers to a prefab has it in memory.
    foundation::Task<PooledView> GetViewFromPool(const Prefab& assetReference, const glm::vec3& position = {},
                                                 const glm::quat& rotation = {1, 0, 0, 0},
                                                 SceneObject* parent = nullptr) {
        return Take(assetReference, position, rotation, parent);
    }

    // An object that came from no pool is destroyed.
    void ReleaseView(const PooledView& view);
    void ReleaseView(SceneObject& gameObject);
    void ReleaseView(const IPoolableView& poolableView);
    void Release(const Runhost::Actor& actor);
    // To the pool of this prefab, wherever the object came from. The first one stops its parts.
    void ReleaseView(const Prefab& assetReference, SceneObject& gameObject);
    void ReleaseViewFast(const Prefab& assetReference, SceneObject& gameObject);

    // Tops the pool up to `count` idle views.
    void Warmup(const Prefab& viewReference, int count);
    void Warmup(const EntityContainer& entityContainer, int count);
    void ReleasePool(const Prefab& assetReference);
    void Clear();   // and unloads what nobody uses any more

    // The actor of a view, without the entity it had. With `init` it has a new one: a live one for a prefab, one that
    // is filled but not live yet for a container. The caller places it.
    template <class T>
    foundation::Task<T*> GetActorFromPool(const Prefab& assetReference, Core::World* world = nullptr, bool init = true);
    template <class T>
    foundation::Task<T*> GetActorFromPool(const EntityContainer& entityContainer, Core::World* world = nullptr,
                                          bool init = true);

    // Views that are hidden by their renderers only, and stay as they are while nobody has them.
    foundation::Task<PoolViewWithRender*> GetViewWithRenderer(const Prefab& assetReference);
    void Release(PoolViewWithRender& view);

    // ---- for any thread ----

    ArrayBufferWriter GetArrayBuffer() { return arrayBufferWriters.GetObject(); }
    void ReleaseArrayBuffer(ArrayBufferWriter buffer);

    template <class Record, class Component>
    std::shared_ptr<const ProcessCopy<Record, Component>> GetPoolThreadSafeCopyProcessor(const Component& component) {
        const auto processor = copyProcessors.Take<ProcessCopy<Record, Component>>();
        processor->Init(component);
        waitingForCopy.TryAdd(processor);
        return processor;
    }

    void UpdateLocal() override;
    void Dispose() override;

private:
    PooledView Take(const Prefab& assetReference, const glm::vec3& position = {},
                    const glm::quat& rotation = {1, 0, 0, 0}, SceneObject* parent = nullptr);
    VOSKPool& GetPool(const Prefab& assetReference);
    void DisposePools();

    std::unordered_map<const Prefab*, Ref<VOSKPool>> pools;
    std::unordered_map<const Prefab*, std::vector<Handle<PoolViewWithRender>>> poolViews;
    ObjectPool<ArrayBufferWriter> arrayBufferWriters;
    CopyProcessors copyProcessors;
    ConcurrentQueue<std::shared_ptr<IThreadSafeComponentCopyProcessor>> waitingForCopy;
};

}   // namespace Systems
