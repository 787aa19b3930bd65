// Loads designer data for its world and instantiates prefabs. It counts the users of each asset, so that unused assets
// can be unloaded.
//
// A request by name may have to wait. A reference never does: its asset was loaded with the data that holds it.
#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/Prefab.h"
#include "foundation/Task.h"
#include "framework/core/System.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/assets/AssetContainer.h"

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

namespace VOSKFramework::Runhost {

using DownloadSizeUpdate = std::function<void(std::int64_t downLoadedSize, std::int64_t overallSize)>;   // in bytes

struct AssetServiceHelpers {
    static std::string FormatBytes(std::int64_t byteCount);   // "1.5 KB"
};

}   // namespace VOSKFramework::Runhost

namespace Systems {

class AssetService final : public SystemOf<AssetService> {
    template <class T = void> using Task = foundation::Task<T>;

public:
    // ---- assets. A request with `isForceRelease` locks what it is the first to load: only a forced unload releases
    // it then. The Sync forms read at once and hold up the frame. ----

    template <class T>
    Task<T*> GetAsset(std::string resourceName, ProgressUpdate progress = {}, bool isForceRelease = false) {
        co_await Load(T::folder, resourceName, std::move(progress), isForceRelease);
        co_return &Assets::Current().Load<T>(resourceName);
    }
    template <class T> Task<T*> GetAsset(T& assetReference, bool isForceRelease = false) {
        GetContainer(assetReference, isForceRelease);
        return &assetReference;
    }
    template <class T> T& GetAssetSync(const std::string& resourceName, bool isForceRelease = false) {
        LoadSync(T::folder, resourceName, isForceRelease);
        return Assets::Current().Load<T>(resourceName);
    }
    template <class T>   // null when there is no T of this name
    Task<T*> TryGetAsset(std::string resourceName, ProgressUpdate progress = {}, bool isForceRelease = false) {
        if (!resourceName.empty() && !Assets::Current().Has<T>(resourceName)) co_return nullptr;
        co_return co_await GetAsset<T>(resourceName, std::move(progress), isForceRelease);
    }
    template <class T> Task<std::vector<T*>> GetAssetsByTag(std::string label) {
        std::vector<Task<T*>> loads;
        for (const std::string& name : NamesOf<T>({std::move(label)})) loads.push_back(GetAsset<T>(name));
        std::vector<T*> found;
        for (Task<T*>& load : loads) found.push_back(co_await load);
        co_return found;
    }

    // ---- scene objects. Each is a user of its prefab as long as it exists. Without a position it is placed as the
    // prefab says ----

    Task<SceneObject*> GetAssetInstance(std::string resourceName, Handle<SceneObject> parent = {});
    Task<SceneObject*> GetAssetInstance(std::string resourceName, glm::vec3 position, glm::quat rotation,
                                        Handle<SceneObject> parent = {}, ProgressUpdate progress = {});
    Task<SceneObject*> GetAssetInstance(const Prefab& assetReference, const glm::vec3& position = {},
                                        const glm::quat& rotation = {1, 0, 0, 0}, SceneObject* parent = nullptr) {
        return &GetContainer(assetReference)->Instantiate(position, rotation, parent);
    }
    // Makes one copy per frame. Cancelling the task destroys the copies made so far.
    Task<std::vector<Handle<SceneObject>>> GetAssetsInstance(const Prefab& assetReference, glm::vec3 position,
                                                             glm::quat rotation, Handle<SceneObject> parent = {},
                                                             ProgressUpdate progress = {}, int neededCount = 1);
    SceneObject& GetAssetInstanceSync(const std::string& resourceName, SceneObject* parent = nullptr) {
        return LoadSync(Prefab::folder, resourceName)->Instantiate(parent);
    }
    SceneObject& GetAssetInstanceSync(const std::string& resourceName, SceneObject* parent, const glm::vec3& position,
                                      const glm::quat& rotation) {
        return LoadSync(Prefab::folder, resourceName)->Instantiate(position, rotation, parent);
    }

    // ---- a behaviour on the root of a prefab, or of an object made from it; null when there is none ----

    template <class T>
    Task<const T*> GetComponentFromAsset(std::string resourceName, ProgressUpdate progress = {},
                                         bool isForceRelease = false) {
        co_return (co_await GetAsset<Prefab>(std::move(resourceName), std::move(progress), isForceRelease))
            ->template Get<T>();
    }
    template <class T>
    const T* GetComponentFromAssetSync(const std::string& resourceName, bool isForceRelease = false) {
        return GetAssetSync<Prefab>(resourceName, isForceRelease).template Get<T>();
    }
    template <class T>
    Task<T*> GetComponentFromGameObjectInstance(std::string resourceName, Handle<SceneObject> parent = {},
                                                glm::vec3 position = {}, glm::quat rotation = {1, 0, 0, 0},
                                                ProgressUpdate progress = {}) {
        co_return (co_await GetAssetInstance(std::move(resourceName), position, rotation, parent, std::move(progress)))
            ->template Get<T>();
    }
    template <class T>
    T* GetComponentFromGameObjectInstanceSync(const std::string& resourceName, SceneObject* parent,
                                              const glm::vec3& position, const glm::quat& rotation) {
        return GetAssetInstanceSync(resourceName, parent, position, rotation).template Get<T>();
    }

    // Through a ComponentReference, whose behaviour was checked when the data was read.
    template <class T> Task<const T*> LoadAssetAsync(const PrefabWith<T>& reference) {
        GetContainer(*reference);
        return reference->template Get<T>();
    }
    template <class T>
    Task<T*> InstantiateAsync(const PrefabWith<T>& reference, const glm::vec3& position,
                              SceneObject* parent = nullptr) {
        return GetContainer(*reference)->Instantiate(position, {1, 0, 0, 0}, parent).template Get<T>();
    }
    // Keeps the prefab's own placement, which counts from the parent unless `instantiateInWorldSpace`.
    template <class T>
    Task<T*> InstantiateAsync(const PrefabWith<T>& reference, SceneObject* parent = nullptr,
                              bool instantiateInWorldSpace = false) {
        SceneObject& object = GetContainer(*reference)->Instantiate(instantiateInWorldSpace ? nullptr : parent);
        if (instantiateInWorldSpace) object.SetParent(parent);
        return object.Get<T>();
    }
    bool ReleaseInstance(const Behaviour& instance) { return Release(instance.Object()); }

    // ---- ahead of their use. Each key is the name of an asset, or of a folder that assets lie in ----

    // Downloads the assets that are not on the device yet.
    Task<> LoadRemote(std::vector<std::string> keys, ProgressUpdate progress = {},
                      DownloadSizeUpdate downloadSizeUpdate = {});
    template <class T> Task<> WarmUpAssets(std::vector<std::string> keys, ProgressUpdate progress = {}) {
        return WarmUpAssets(T::folder, NamesOf<T>(keys), std::move(progress));
    }

    // ---- the end of their use ----

    bool Release(SceneObject& object);   // destroys it; false when it was made without a service
    void UnloadUnusedResources(bool forceRelease = false);
    void ReleaseByTag(std::string_view tag);   // prefabs that were asked for by name, locked ones too

    Ref<AssetContainer> GetContainer(const Asset& assetReference, bool isForceRelease = false);

private:
    template <class T> static std::set<std::string> NamesOf(const std::vector<std::string>& keys) {
        std::set<std::string> names;
        for (const std::string& key : keys)
            for (const std::string& name : Assets::Current().Names(T::folder, key))
                if (Assets::Current().Has<T>(name)) names.insert(name);
        return names;
    }
    Task<> WarmUpAssets(std::string_view kind, std::set<std::string> names, ProgressUpdate progress);
    Ref<AssetContainer> GetContainer(std::string_view kind, const std::string& name, bool isForceRelease);
    Task<Ref<AssetContainer>> Load(std::string_view kind, std::string name, ProgressUpdate progress = {},
                                   bool isForceRelease = false);
    Ref<AssetContainer> LoadSync(std::string_view kind, const std::string& name, bool isForceRelease = false);

    std::map<std::pair<std::string_view, std::string>, Ref<AssetContainer>> keyToAssetContainer;
    std::unordered_map<const Asset*, Ref<AssetContainer>> assetReferenceToAssetContainer;
};

}   // namespace Systems
