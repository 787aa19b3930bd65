#pragma once

#include "engine/render/Renderer.h"
#include "engine/scene/Prefab.h"
#include "framework/engine-binding/Names.h"

#include <string_view>
#include <vector>

namespace Components {

// Lifts a weapon's renderers to the sorting layer of its dragged block, and puts them back.
class TowerWeaponViewMonoComponent final : public BehaviourOf<TowerWeaponViewMonoComponent> {
public:
    struct RendererAndOffset {
        static FieldTable Fields();
        foundation::Needed<Link<engine::Renderer>> Renderer;
        int SortingOrderOffset = 0;
    };

    static FieldTable Fields();
    void OnCreated() override;
    void SetSortingLayer(std::string_view layer, int order);
    void ResetToDefault();

private:
    struct SortingSettings {
        int SortingLayer, SortingOrder;
    };

    std::vector<RendererAndOffset> renderers;
    std::vector<SortingSettings> defaults;   // each renderer's sorting at creation
};

}   // namespace Components
