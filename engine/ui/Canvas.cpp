/*
 * Gives the outermost canvas its size, scale and origin from the picture, while a nested one
 * behaves as an ordinary rectangle. Enabled canvases are listed with Canvases, which must
 * therefore exist first.
 */
#include "engine/ui/Canvas.h"

#include "engine/ui/Canvases.h"
#include "foundation/Fields.h"

namespace engine {

foundation::FieldTable Canvas::Fields() {
    return foundation::TableOf<&Canvas::order, foundation::BaseFields<Canvas, RectTransform>>();
}

foundation::FieldTable CanvasGroup::Fields() {
    return foundation::TableOf<foundation::Within<&CanvasGroup::alpha, 0, 1>,
                               foundation::Renamed<&CanvasGroup::isInteractable, "interactable">,
                               &CanvasGroup::blocksRaycasts>();
}

void Canvas::OnCreated() {
    if (IsOutermost()) GetTransform().SetLocalScale(glm::vec3(Canvases::Current().PixelsPerUnit()));
}

void Canvas::OnEnabled() { Canvases::Current().Add(*this); }
void Canvas::OnDisabled() { Canvases::Current().Remove(*this); }

Bounds Canvas::Rect() const {
    if (!IsOutermost()) return RectTransform::Rect();
    const Canvases& canvases = Canvases::Current();
    // Half the picture in reference units, as the rectangle is centred on zero: 1440 by 3840
    // pixels at 2 pixels per unit give 720 by 1920 units, so half is 360 by 960.
    const glm::vec2 half = canvases.PictureSize() / canvases.PixelsPerUnit() / 2.0f;
    return {-half, half};
}

glm::vec3 Canvas::Origin() const {
    return IsOutermost() ? glm::vec3(Canvases::Current().PictureSize() / 2.0f, 0) : RectTransform::Origin();
}

}   // namespace engine
