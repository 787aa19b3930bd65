/*
 * Moves all renderers of a weapon to another sorting layer together and later restores each one's
 * own sorting. OnCreated must run before ResetToDefault, which relies on the values recorded
 * there.
 */
#include "Scripts/Components/Tower/Views/TowerWeaponViewMonoComponent.h"

#include "foundation/Fields.h"

namespace Components {

FieldTable TowerWeaponViewMonoComponent::RendererAndOffset::Fields() {
    return foundation::TableOf<&RendererAndOffset::Renderer, &RendererAndOffset::SortingOrderOffset>();
}

FieldTable TowerWeaponViewMonoComponent::Fields() {
    return foundation::TableOf<&TowerWeaponViewMonoComponent::renderers>();
}

void TowerWeaponViewMonoComponent::OnCreated() {
    // One entry per renderer, in the same order: ResetToDefault pairs the two lists by index, so
    // renderers must not change afterwards.
    for (const auto& [renderer, offset] : renderers)
        defaults.push_back({renderer->SortingLayer(), renderer->SortingOrder()});
}

void TowerWeaponViewMonoComponent::SetSortingLayer(std::string_view layer, int order) {
    for (const auto& [renderer, offset] : renderers) {
        renderer->SetSortingLayer(layer);
        // The offsets keep the parts ordered among themselves: at order 10, offsets 0 and 2 give
        // 10 and 12.
        renderer->SetSortingOrder(order + offset);
    }
}

void TowerWeaponViewMonoComponent::ResetToDefault() {
    for (std::size_t i = 0; i < renderers.size(); ++i) {
        renderers[i].Renderer->SetSortingLayer(defaults[i].SortingLayer);
        renderers[i].Renderer->SetSortingOrder(defaults[i].SortingOrder);
    }
}

}   // namespace Components
