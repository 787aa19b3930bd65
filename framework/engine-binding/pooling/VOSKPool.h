// The views of one prefab: the idle ones wait here, inactive, for their next use, the longest idle first.
#pragma once

#include "framework/engine-binding/assets/AssetContainer.h"

#include <cstddef>
#include <vector>

namespace VOSKFramework::Runhost {

class VOSKPool final : public foundation::Counted {
public:
    VOSKPool(foundation::Ref<AssetContainer> container, int maxCount);

    AssetInstance& Get(const glm::vec3& position, const glm::quat& rotation, engine::SceneObject* parent);
    void Release(AssetInstance& view);   // does nothing if the view is already idle
    AssetInstance& Adopt(engine::SceneObject& object);

    void SetMaxCount(int count) { maxCount = count; }
    int IdleCount();   // without those that the scene has destroyed
    void Dispose();    // destroys the idle views, and each one on loan when it comes back

private:
    AssetInstance* TakeIdle();

    const foundation::Ref<AssetContainer> container;
    int maxCount;
    std::vector<engine::Handle<AssetInstance>> idle;   // instances before `first` have been taken
    std::size_t first = 0;
};

}   // namespace VOSKFramework::Runhost
