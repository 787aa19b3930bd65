#include "framework/engine-binding/assets/AssetService.h"

#include "engine/scene/Scene.h"

namespace Systems {

foundation::Task<SceneObject*> AssetService::GetAssetInstance(const Prefab& assetReference, glm::vec3 position,
                                                              glm::quat rotation, SceneObject* parent) {
    co_return &Scene::Current().Instantiate(assetReference, position, rotation, parent);
}

}  // namespace Systems
