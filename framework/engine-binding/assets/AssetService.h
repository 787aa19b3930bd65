#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/Task.h"
#include "framework/core/System.h"
#include "framework/engine-binding/Names.h"

namespace engine {
class Prefab;
}

namespace Systems {

class AssetService final : public SystemOf<AssetService> {
public:
    foundation::Task<SceneObject*> GetAssetInstance(const Prefab& assetReference, glm::vec3 position = {},
                                                    glm::quat rotation = {1, 0, 0, 0}, SceneObject* parent = nullptr);
};

}  // namespace Systems
