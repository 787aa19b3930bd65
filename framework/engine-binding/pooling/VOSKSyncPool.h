// A simple pool of one prefab whose root has a T, for code that needs neither entities nor asset use counts.
#pragma once

#include "engine/scene/Scene.h"
#include "framework/core/collections/VOSKList.h"

#include <utility>
#include <vector>

namespace VOSKFramework::Runhost {

template <class T> class VOSKSyncPool {
public:
    explicit VOSKSyncPool(const engine::Prefab& prfb) : prfb(prfb) {}

    T& Get(engine::SceneObject* parent = nullptr) {
        T* const item = TakeFree(parent);
        return item ? *item : Make(parent);
    }
    // The position and rotation apply to a reused object only; a new object is placed as in the prefab.
    T& Get(const glm::vec3& position, const glm::quat& rotation, engine::SceneObject* parent) {
        T* const item = TakeFree(parent);
        if (!item) return Make(parent);
        item->GetTransform().SetPosition(position);
        item->GetTransform().SetRotation(rotation);
        return *item;
    }

    void Release(T& value, bool unparent) {
        if (!Items.Contains(&value)) return;   // it is free already
        Items.RemoveSwap(&value);
        Deactivate(value, unparent);
        pool.emplace_back(&value);
    }
    // The object counts as in use until the queue is processed.
    void ReleaseWithQueue(T& value, bool unparent) {
        Deactivate(value, unparent);
        releaseQueue.emplace_back(&value);
    }
    void ProcessReleaseQueue() {
        for (const auto& value : std::exchange(releaseQueue, {}))
            if (value) Release(*value, false);
    }
    void ReleaseAll(bool unparent) {
        for (const auto& value : std::exchange(Items.Data, {})) {
            if (!value) continue;
            Deactivate(*value, unparent);
            pool.push_back(value);
        }
    }

    Core::VOSKList<engine::Handle<T>> Items;   // the objects in use

private:
    T* TakeFree(engine::SceneObject* parent) {
        while (!pool.empty()) {
            const engine::Handle<T> item = std::move(pool.back());
            pool.pop_back();
            if (!item) continue;
            std::erase(releaseQueue, item);   // that release is over
            if (parent) item->Object().SetParent(parent);
            Items.Add(item);
            item->Object().SetActive(true);
            return item.get();
        }
        return nullptr;
    }
    T& Make(engine::SceneObject* parent) {
        T& item = *engine::Scene::Current().Instantiate(prfb, parent).Get<T>();
        Items.Add(&item);
        return item;
    }
    static void Deactivate(T& value, bool unparent) {
        if (unparent) value.Object().SetParent(nullptr);
        value.Object().SetActive(false);
    }

    const engine::Prefab& prfb;
    std::vector<engine::Handle<T>> pool, releaseQueue;
};

}   // namespace VOSKFramework::Runhost
