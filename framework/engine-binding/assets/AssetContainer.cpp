/*
 * Follows one asset from its load to its release by counting users. Waiting requests and living
 * instances both raise the count, and TryToRelease lets the asset go only at zero. A failed load
 * sets the same isReleased flag as a release, and nothing here clears it, so further use needs a
 * new container. Each instance carries an AssetInstance that leads back to its container and takes
 * its own share off the count.
 */
#include "framework/engine-binding/assets/AssetContainer.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "foundation/Log.h"
#include "framework/engine-binding/pooling/VOSKPool.h"

#include <stdexcept>
#include <utility>

namespace VOSKFramework::Runhost {

using engine::Assets;
using engine::Scene;
using engine::SceneObject;
using foundation::Ref;
using foundation::Task;

AssetInstance::AssetInstance() = default;
AssetInstance::~AssetInstance() { Leave(); }

// Clearing Container makes a second call do nothing, so the destructor does not count down again
// after ReleaseObject. The count is lowered first, because dropping the reference may destroy the
// container.
void AssetInstance::Leave() {
    if (Container) --Container->users;
    Container = nullptr;
}

AssetContainer::AssetContainer(std::string_view kind, std::string name, bool isLocked)
    : kind(kind), name(std::move(name)), isLocked(isLocked) {}

AssetContainer::AssetContainer(const engine::Asset& asset, bool isLocked)
    : AssetContainer(asset.Folder(), asset.Name(), isLocked) {
    this->asset = &asset;
    isReady = isRequested = true;
}

// ---- the load ---------------------------------------------------------------------------------------

struct AssetContainer::Use {
    explicit Use(Ref<AssetContainer> of) : of(std::move(of)) { ++this->of->users; }
    ~Use() { --of->users; }
    Use(const Use&) = delete;
    const Ref<AssetContainer> of;
};

Task<> AssetContainer::Load(ProgressUpdate progress) {
    // Counts this request as a user until it returns or is cancelled, so the asset cannot be
    // released between the end of the load and the frame in which the request resumes.
    const Use use(this);
    const bool isFirst = !std::exchange(isRequested, true);
    if (isFirst) LoadLater(this).Forget();   // the load continues even if this request is cancelled
    while (!isReady) {
        if (progress) progress(0);
        co_await foundation::NextFrame();
    }
    if (isReleased)
        throw std::runtime_error(
            (isFirst ? "[AssetService] we dont have addressable for " : "[AssetService] GetAssetInstance canceled: ") +
            name);
    if (progress) progress(1);
}

Task<> AssetContainer::LoadLater(Ref<AssetContainer> self) {
    if (!Assets::Current().IsLoaded(self->kind, self->name)) co_await foundation::NextFrame();
    self->LoadNow();
}

void AssetContainer::LoadNow() {
    // A synchronous request may have finished the load while LoadLater was waiting for its frame.
    if (isReady) return;
    try {
        asset = &Assets::Current().Load(kind, name);
    } catch (const std::exception& error) {
        foundation::Log::Error("[AssetService] addressable load failed " + std::string(error.what()), name);
        isReleased = true;
    }
    // Set after a failure too, or the requests waiting in Load would never leave their loop. They
    // then see isReleased and throw.
    isReady = true;
}

void AssetContainer::TryToRelease(bool forceRelease) {
    // A failed load is caught by isReleased, so the null asset is not dereferenced below. Force
    // overrides the lock but not living users.
    if (!isReady || isReleased || users > 0 || (isLocked && !forceRelease)) return;
    isReleased = true;
    Assets::Current().Release(*asset);
}

// ---- what is made from it ---------------------------------------------------------------------------

const engine::Prefab& AssetContainer::CurrentObject() const { return dynamic_cast<const engine::Prefab&>(*asset); }

SceneObject& AssetContainer::Instantiate(SceneObject* parent) {
    return RegisterObject(Scene::Current().Instantiate(CurrentObject(), parent)).Object();
}

SceneObject& AssetContainer::Instantiate(const glm::vec3& position, const glm::quat& rotation, SceneObject* parent) {
    return RegisterObject(Scene::Current().Instantiate(CurrentObject(), position, rotation, parent)).Object();
}

AssetInstance& AssetContainer::RegisterObject(SceneObject& object) {
    AssetInstance& instance = object.GetOrAdd<AssetInstance>();
    // Registering the same object twice counts it once.
    if (instance.Container == this) return instance;
    instance.Leave();
    instance.Container = this;
    instance.Scale = object.GetTransform().LocalScale();
    ++users;
    return instance;
}

bool AssetContainer::ReleaseObject(SceneObject& object) {
    auto* const instance = object.Get<AssetInstance>();
    if (!instance || instance->Container != this) return false;
    const Ref living = this;   // the object may hold the last reference to this container
    instance->Leave();
    object.Destroy();
    TryToRelease();
    return true;
}

}   // namespace VOSKFramework::Runhost
