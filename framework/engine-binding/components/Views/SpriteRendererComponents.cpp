#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

namespace Components {

void VisualSpriteRenderersComponent::InitAfterView() {
    BasePartsProviderComponent::InitAfterView();
    for (const auto& part : Get()) part->SetEnabled(true);
}

void SortingTagMonoComponent::SetSortingOrder(int sortingOrder) {
    if (auto* const renderer = Object().Get<SpriteRenderer>()) renderer->SetSortingOrder(sortingOrder);
}

}   // namespace Components
