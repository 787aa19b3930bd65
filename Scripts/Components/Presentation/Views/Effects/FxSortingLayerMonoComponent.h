#pragma once

#include "engine/render/ParticleRenderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

#include <vector>

namespace Components {

// Sorts the particles on and below its object with their unit. The order that each has in the prefab is its offset.
class FxSortingLayerMonoComponent final : public BehaviourOf<FxSortingLayerMonoComponent>, public IHaveRendererSorting {
public:
    void OnCreated() override;
    void SetSortingOrder(int sortingOrder) override;

private:
    struct ParticleSystemContainer {
        Handle<ParticleRenderer> ParticleSystemRenderer;
        int SortingOrderOffset = 0;
    };

    std::vector<ParticleSystemContainer> particleSystemContainers;
};

}   // namespace Components
