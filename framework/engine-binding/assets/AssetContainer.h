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

// Stands on an object that was made from a prefab, and goes with it: nobody keeps a list of the living.
class AssetInstance final : public engine::BehaviourOf<AssetInstance> {
public:
    AssetInstance();
    ~AssetInstance() override;
    void Leave();   // no longer counts as a user of its asset

    foundation::Ref<AssetContainer> Container;
    foundation::Ref<VOSKPool> Pool;   // where it goes when it is given back, if it came from there
    int Lease = 0;                    // counts how often it was handed out
    bool IsIdle = false;
    glm::vec3 Scale{1};   // as it was made
};

class AssetContainer final : public foundation::Counted {
public:
    AssetContainer(std::string_view kind, std::string name, bool isLocked);
    AssetContainer(const engine::Asset& asset, bool isLocked);   // it is in memory already

    // The first call has the asset read, which takes a frame; whoever comes meanwhile waits for the same load.
    foundation::Task<> Load(ProgressUpdate progress);
    void LoadNow();   // released afterwards if there is no such asset

    engine::SceneObject& Instantiate(engine::SceneObject* parent);
    engine::SceneObject& Instantiate(const glm::vec3& position, const glm::quat& rotation, engine::SceneObject* parent);
    AssetInstance& RegisterObject(engine::SceneObject& object);
    bool ReleaseObject(engine::SceneObject& object);   // destroys it; false when it was not made from this asset

    // A locked one stays loaded without users, unless its release is forced.
    void LockContainer() { isLocked = true; }
    void UnlockForceRelease() { isLocked = false; }
    void TryToRelease(bool forceRelease = false);

    const engine::Prefab& CurrentObject() const;   // of a scene object's container, once it is loaded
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
