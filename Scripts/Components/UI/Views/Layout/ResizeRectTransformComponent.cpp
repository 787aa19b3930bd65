/*
 * Applies anchors and size to the object's own rectangle, with the lower left anchor fixed at the
 * origin.
 */
#include "Scripts/Components/UI/Views/Layout/ResizeRectTransformComponent.h"

namespace Components {

void ResizeRectTransformComponent::Resize(glm::vec2 anchorMax, glm::vec2 sizeDelta) {
    RectTransform* const rect = RectTransform::Of(Object());
    if (!rect) return;
    rect->SetAnchors({0, 0}, anchorMax);
    rect->SetSizeDelta(sizeDelta);
}

}   // namespace Components
