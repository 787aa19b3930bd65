/*
 * Makes a new instance for each view requested and destroys it on release, so no view is kept for
 * reuse here. Releases by view or by actor both end in the overload for scene objects; a view
 * without an object is passed over.
 */
#include "framework/engine-binding/assets/PoolingSystem.h"

#include "engine/scene/Scene.h"
#include "framework/engine-binding/Actor.h"

namespace Systems {

foundation::Task<PooledView> PoolingSystem::GetViewFromPool(const Prefab& assetReference, glm::vec3 position,
                                                            glm::quat rotation, SceneObject* parent) {
    co_return PooledView{&Scene::Current().Instantiate(assetReference, position, rotation, parent), 1};
}

void PoolingSystem::ReleaseView(const PooledView& view) {
    if (view.Object) ReleaseView(*view.Object);
}

void PoolingSystem::ReleaseView(SceneObject& gameObject) { gameObject.Destroy(); }

void PoolingSystem::Release(Runhost::Actor& actor) { ReleaseView(actor.Object()); }

}  // namespace Systems
