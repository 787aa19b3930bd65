#include "engine/ui/Canvas.h"

#include "engine/ui/Canvases.h"

namespace engine {

using foundation::Field;

foundation::FieldTable Canvas::Fields() {
    static constexpr foundation::FieldRow rows[] = {Field<&Canvas::order>("order"),
                                                    foundation::BaseFields<Canvas, RectTransform>()};
    return rows;
}

foundation::FieldTable CanvasGroup::Fields() {
    static constexpr foundation::FieldRow rows[] = {Field<&CanvasGroup::alpha>("alpha"),
                                                    Field<&CanvasGroup::isInteractable>("interactable"),
                                                    Field<&CanvasGroup::blocksRaycasts>("blocksRaycasts")};
    return rows;
}

void Canvas::OnCreated() {
    if (IsOutermost()) GetTransform().SetLocalScale(glm::vec3(Canvases::Current().PixelsPerUnit()));
}

void Canvas::OnEnabled() { Canvases::Current().Add(*this); }
void Canvas::OnDisabled() { Canvases::Current().Remove(*this); }

Bounds Canvas::Rect() const {
    if (!IsOutermost()) return RectTransform::Rect();
    const Canvases& canvases = Canvases::Current();
    const glm::vec2 half = canvases.PictureSize() / canvases.PixelsPerUnit() / 2.0f;
    return {-half, half};
}

glm::vec3 Canvas::Origin() const {
    return IsOutermost() ? glm::vec3(Canvases::Current().PictureSize() / 2.0f, 0) : RectTransform::Origin();
}

}   // namespace engine
