#pragma once

#include "engine/scene/SceneObject.h"
#include "foundation/Task.h"
#include "framework/core/System.h"
#include "framework/engine-binding/Names.h"

namespace engine {
class Prefab;
}

namespace VOSKFramework::Runhost {

class Actor;

// A view on loan from its pool. When it has been given back, this stands for nothing, whoever has the view then.
struct PooledView {
    engine::Handle<engine::SceneObject> Object;
    int Lease = 0;
};

}  // namespace VOSKFramework::Runhost

namespace Systems {

class PoolingSystem final : public SystemOf<PoolingSystem> {
public:
    foundation::Task<PooledView> GetViewFromPool(const Prefab& assetReference, glm::vec3 position = {},
                                                 glm::quat rotation = {1, 0, 0, 0}, SceneObject* parent = nullptr);
    void ReleaseView(const PooledView& view);
    void ReleaseView(SceneObject& gameObject);
    void Release(Runhost::Actor& actor);
};

}  // namespace Systems
