/*
 * Enables a view's marked sprites when their provider is initialised, and passes a sorting order
 * on to a sprite renderer.
 */
#include "framework/engine-binding/components/Views/SpriteRendererComponents.h"

#include "foundation/Fields.h"

namespace Components {

void VisualSpriteRenderersComponent::InitAfterView() {
    BasePartsProviderComponent::InitAfterView();
    for (const auto& part : Get()) part->SetEnabled(true);
}

FieldTable SortingTagMonoComponent::Fields() { return foundation::TableOf<&SortingTagMonoComponent::spriteRenderer>(); }

void SortingTagMonoComponent::SetSortingOrder(int sortingOrder) {
    // A linked renderer wins over the one on the object; with neither, the call does nothing.
    auto* const renderer = spriteRenderer ? spriteRenderer.get() : Object().Get<SpriteRenderer>();
    if (renderer) renderer->SetSortingOrder(sortingOrder);
}

}   // namespace Components
