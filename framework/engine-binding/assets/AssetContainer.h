// One asset in use: how far its load is, who waits for it, and how many scene objects were made from it.
#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/Ref.h"
#include "foundation/Task.h"

#include <functional>
#include <string>
#include <string_view>

namespace engine {
class Asset;
class Prefab;
}   // namespace engine

namespace VOSKFramework::Runhost {

class AssetContainer;
class VOSKPool;

using ProgressUpdate = std::function<void(float progress)>;   // from 0 to 1

// Stands on each instance of a prefab and counts it as a user of the asset until the object is destroyed.
class AssetInstance final : public engine::BehaviourOf<AssetInstance> {
public:
    AssetInstance();
    ~AssetInstance() override;
    void Leave();   // no longer counts as a user of its asset

    foundation::Ref<AssetContainer> Container;
    foundation::Ref<VOSKPool> Pool;   // null if the object is not pooled
    int Lease = 0;                    // counts how often it was handed out
    bool IsIdle = false;
    glm::vec3 Scale{1};   // the original local scale
};

class AssetContainer final : public foundation::Counted {
public:
    AssetContainer(std::string_view kind, std::string name, bool isLocked);
    AssetContainer(const engine::Asset& asset, bool isLocked);   // for an asset that is already loaded

    // The first call starts the load, which takes a frame. Calls made meanwhile wait for the same load.
    foundation::Task<> Load(ProgressUpdate progress);
    void LoadNow();   // a failed load leaves the container released

    engine::SceneObject& Instantiate(engine::SceneObject* parent);
    engine::SceneObject& Instantiate(const glm::vec3& position, const glm::quat& rotation, engine::SceneObject* parent);
    AssetInstance& RegisterObject(engine::SceneObject& object);
    bool ReleaseObject(engine::SceneObject& object);   // destroys it; false when it was not made from this asset

    // A locked container stays loaded without users, unless its release is forced.
    void LockContainer() { isLocked = true; }
    void UnlockForceRelease() { isLocked = false; }
    void TryToRelease(bool forceRelease = false);

    const engine::Prefab& CurrentObject() const;   // only for a loaded prefab
    bool IsReleased() const { return isReleased; }
    int Users() const { return users; }   // waiting requests and living objects

private:
    friend class AssetInstance;
    struct Use;
    static foundation::Task<> LoadLater(foundation::Ref<AssetContainer> self);

    const std::string_view kind;
    const std::string name;
    const engine::Asset* asset = nullptr;
    int users = 0;
    bool isLocked, isReady = false, isReleased = false, isRequested = false;
};

}   // namespace VOSKFramework::Runhost
