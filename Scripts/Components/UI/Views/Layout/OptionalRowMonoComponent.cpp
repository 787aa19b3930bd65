/*
 * Adds a signed change to the parent's height, so that hiding the row takes back what showing it
 * added.
 */
#include "Scripts/Components/UI/Views/Layout/OptionalRowMonoComponent.h"

#include "engine/ui/RectTransform.h"
#include "foundation/Fields.h"

namespace Components {

FieldTable OptionalRowMonoComponent::Fields() { return foundation::TableOf<&OptionalRowMonoComponent::height>(); }

void OptionalRowMonoComponent::Raise(float change) const {
    SceneObject* const window = Object().Parent();
    // Without a parent, or a rectangle on it, nothing changes.
    if (RectTransform* const rect = window ? RectTransform::Of(*window) : nullptr)
        rect->SetSizeDelta(rect->SizeDelta() + glm::vec2(0, change));
}

}   // namespace Components
