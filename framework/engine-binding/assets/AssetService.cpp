/*
 * Keeps one container per asset and leaves loading and counting to it. Requests by name go through
 * Load or LoadSync, while a reference gets a container that is ready at once. The two maps are
 * separate, so an asset asked for in both ways has two containers with their own counts. Release
 * finds the container through the object itself, not through the maps. A released container stays
 * filed until the next request replaces it or UnloadUnusedResources erases it.
 */
#include "framework/engine-binding/assets/AssetService.h"

#include <stdexcept>

namespace Systems {

using foundation::Task;

Ref<AssetContainer> AssetService::GetContainer(const Asset& assetReference, bool isForceRelease) {
    Ref<AssetContainer>& container = assetReferenceToAssetContainer[&assetReference];
    // A new key starts as a null reference. A container already in use keeps its lock setting,
    // whatever isForceRelease says.
    if (!container || container->IsReleased()) container = new AssetContainer(assetReference, isForceRelease);
    return container;
}

Ref<AssetContainer> AssetService::GetContainer(std::string_view kind, const std::string& name, bool isForceRelease) {
    Ref<AssetContainer>& container = keyToAssetContainer[{kind, name}];
    // A failed load also counts as released, so asking for the name again starts a fresh load.
    if (!container || container->IsReleased()) container = new AssetContainer(kind, name, isForceRelease);
    return container;
}

Task<Ref<AssetContainer>> AssetService::Load(std::string_view kind, std::string name, ProgressUpdate progress,
                                             bool isForceRelease) {
    if (name.empty()) throw std::invalid_argument("[AssetService] GetAsset invalid name provided ");
    const Ref<AssetContainer> container = GetContainer(kind, name, isForceRelease);
    co_await container->Load(std::move(progress));
    co_return container;
}

Ref<AssetContainer> AssetService::LoadSync(std::string_view kind, const std::string& name, bool isForceRelease) {
    const Ref<AssetContainer> container = GetContainer(kind, name, isForceRelease);
    // This may be a container that a Load is still waiting for. It becomes ready here, and those
    // requests go on with the same asset.
    container->LoadNow();
    if (container->IsReleased())
        throw std::runtime_error("[AssetService] GetAssetSync > we dont have addressable for " + name);
    return container;
}

// ---- scene objects ----------------------------------------------------------------------------------

Task<SceneObject*> AssetService::GetAssetInstance(std::string resourceName, Handle<SceneObject> parent) {
    const Ref<AssetContainer> container = co_await Load(Prefab::folder, std::move(resourceName));
    co_return &container->Instantiate(parent.get());
}

Task<SceneObject*> AssetService::GetAssetInstance(std::string resourceName, glm::vec3 position, glm::quat rotation,
                                                  Handle<SceneObject> parent, ProgressUpdate progress) {
    const Ref<AssetContainer> container = co_await Load(Prefab::folder, std::move(resourceName), std::move(progress));
    co_return &container->Instantiate(position, rotation, parent.get());
}

// NOLINTNEXTLINE(*-reference-coroutine-parameters): an asset lives as long as the engine
Task<std::vector<Handle<SceneObject>>> AssetService::GetAssetsInstance(const Prefab& assetReference, glm::vec3 position,
                                                                       glm::quat rotation, Handle<SceneObject> parent,
                                                                       ProgressUpdate progress, int neededCount) {
    // Destroys the copies if the task is cancelled or throws. On success the exchange at the end
    // empties the list first, so this finds nothing to destroy.
    struct Copies : std::vector<Handle<SceneObject>> {
        ~Copies() {
            for (const auto& copy : *this)
                if (copy) copy->Destroy();
        }
    } copies;
    const Ref<AssetContainer> container = GetContainer(assetReference);
    for (int made = 1; made <= neededCount; ++made) {
        copies.emplace_back(&container->Instantiate(position, rotation, parent.get()));
        if (progress) progress(static_cast<float>(made) / static_cast<float>(neededCount));
        // No wait follows the last copy: three copies take two waits and report 1/3, 2/3 and 1. A
        // count of zero gives an empty list and no progress call.
        if (made < neededCount) co_await foundation::NextFrame();
    }
    co_return std::exchange<std::vector<Handle<SceneObject>>>(copies, {});
}

// ---- the end of their use ---------------------------------------------------------------------------

bool AssetService::Release(SceneObject& object) {
    const auto* const instance = object.Get<AssetInstance>();
    if (object.IsAlive() && instance && instance->Container) return instance->Container->ReleaseObject(object);
    object.Destroy();
    return false;
}

void AssetService::UnloadUnusedResources(bool forceRelease) {
    // The test does the releasing itself, then has the entry erased if the container is released,
    // which includes failed loads. Containers that are still loading or have users stay filed.
    const auto isReleased = [forceRelease](const auto& filed) {
        filed.second->TryToRelease(forceRelease);
        return filed.second->IsReleased();
    };
    std::erase_if(keyToAssetContainer, isReleased);
    std::erase_if(assetReferenceToAssetContainer, isReleased);
}

void AssetService::ReleaseByTag(std::string_view tag) {
    for (std::string& name : Assets::Current().Names(Prefab::folder, tag)) {
        const auto filed = keyToAssetContainer.find({Prefab::folder, std::move(name)});
        if (filed == keyToAssetContainer.end()) continue;
        // The lock stays off even if living objects prevent the release now, so the asset goes
        // when ReleaseObject destroys the last of them.
        filed->second->UnlockForceRelease();
        filed->second->TryToRelease();
    }
}

}   // namespace Systems
