/*
 * Keeps the idle views of one prefab in a queue and makes a new one when none is left. Get starts
 * a loan by raising the view's lease, and Release ends it by marking the view idle. The asset
 * container stays locked from construction to Dispose.
 */
#include "framework/engine-binding/pooling/VOSKPool.h"

#include <utility>

namespace VOSKFramework::Runhost {

using engine::Keep;
using engine::SceneObject;

VOSKPool::VOSKPool(foundation::Ref<AssetContainer> container, int maxCount)
    : container(std::move(container)), maxCount(maxCount) {
    // `this->` is needed, as the parameter of the same name has been moved from.
    this->container->LockContainer();
}

AssetInstance& VOSKPool::Get(const glm::vec3& position, const glm::quat& rotation, SceneObject* parent) {
    AssetInstance* view = TakeIdle();
    if (!view) {
        view = &Adopt(container->Instantiate(position, rotation, parent));
    } else {
        // The parent comes first: keeping the local placement under a new parent would shift a
        // position set before.
        view->Object().SetParent(parent, Keep::LocalPlacement);
        view->GetTransform().SetPosition(position);
        view->GetTransform().SetRotation(rotation);
    }
    view->IsIdle = false;
    ++view->Lease;
    return *view;
}

AssetInstance& VOSKPool::Adopt(SceneObject& object) {
    AssetInstance& view = container->RegisterObject(object);
    view.Pool = this;
    return view;
}

int VOSKPool::IdleCount() {
    std::erase(idle, nullptr);
    // Correct because the slots before `first` are null and have just been erased.
    first = 0;
    return static_cast<int>(idle.size());
}

AssetInstance* VOSKPool::TakeIdle() {
    AssetInstance* taken = nullptr;
    while (!taken && first < idle.size()) taken = std::exchange(idle[first++], {}).get();   // some may be destroyed
    // Taken slots are removed in bulk: of 10 slots, the sixth take makes 12 > 10, and 4 remain.
    if (first * 2 > idle.size()) {
        idle.erase(idle.begin(), idle.begin() + static_cast<std::ptrdiff_t>(first));
        first = 0;
    }
    return taken;
}

void VOSKPool::Release(AssetInstance& view) {
    if (std::exchange(view.IsIdle, true)) return;   // set first: the hooks below may release it again
    SceneObject& object = view.Object();
    // The raw size also counts taken slots and destroyed views, so IdleCount has the last word.
    // The cast keeps the comparison signed for a limit of -1.
    if (static_cast<int>(idle.size()) > maxCount && IdleCount() > maxCount) {
        container->ReleaseObject(object);
        return;
    }
    object.SetActive(false);
    object.SetParent(nullptr, Keep::LocalPlacement);
    object.GetTransform().SetLocalScale(view.Scale);   // undoes the user's scaling
    // Listed last, so a Get from a callback above cannot receive this view half reset.
    idle.emplace_back(&view);
}

void VOSKPool::Dispose() {
    // Even an empty queue exceeds this limit, 0 > -1, so views that come back later are destroyed.
    maxCount = -1;
    container->UnlockForceRelease();
    while (AssetInstance* const view = TakeIdle()) container->ReleaseObject(view->Object());
}

}   // namespace VOSKFramework::Runhost
