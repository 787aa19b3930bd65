/*
 * Places the knob and the base of an on-screen stick. OnCreated climbs from the knob to the base
 * and on to the control area, and remembers where the base stood. SetPosition brings the base to a
 * touch, UpdatePosition shifts it and RestorePosition puts it back. With fixedPosition the base
 * stays where it is and only the knob is centred again.
 */
#include "Scripts/Components/Input/Views/StickWidget.h"

#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "framework/core/helpers/MathHelpers.h"

namespace Components {

namespace {

RectTransform* RectAround(const RectTransform* rect) {
    SceneObject* const above = rect ? rect->Object().Parent() : nullptr;
    return above ? RectTransform::Of(*above) : nullptr;
}

}   // namespace

FieldTable StickWidget::Fields() { return foundation::TableOf<&StickWidget::fixedPosition>(); }

void StickWidget::OnCreated() {
    RectTransform* const knob = RectTransform::Of(Object());
    parent = RectAround(knob);
    controlArea = RectAround(parent.get());
    if (!controlArea) return foundation::Log::Error("a stick needs a base and a control area", Object().NameInLog());
    // Rect is set only after both parents are found, so callers can test it before they use the
    // methods that dereference parent unchecked.
    Rect = knob;
    startPos = parent->AnchoredPosition();
}

glm::vec2 StickWidget::Center() const {
    const Transform& base = parent->GetTransform();
    return glm::vec2(base.Position()) + parent->Rect().Size() / 2.f * Extensions::Avg(base.Scale());
}

void StickWidget::SetPosition(glm::vec2 screenPosition) {
    Rect->SetAnchoredPosition({0, 0});
    if (!fixedPosition) parent->SetAnchoredPosition(CalculateAnchoredPosition(screenPosition));
}

void StickWidget::UpdatePosition(glm::vec2 delta) {
    if (fixedPosition) return;
    const glm::vec2 area = controlArea->Rect().Size();
    parent->SetAnchoredPosition(glm::clamp(parent->AnchoredPosition() + delta, -area * parent->AnchorMax(), area));
}

void StickWidget::RestorePosition() {
    Rect->SetAnchoredPosition({0, 0});
    if (!fixedPosition) parent->SetAnchoredPosition(startPos);
}

glm::vec2 StickWidget::CalculateAnchoredPosition(glm::vec2 screenPosition) const {
    const Bounds area = controlArea->Rect();
    const glm::vec2 local(controlArea->GetTransform().ToLocal({screenPosition, 0}));
    // Taking off area.min measures from the area's lower left corner, half the base's size centres
    // the base on the touch, and the last term moves the origin to the anchor. With an area of
    // 1000 wide from -500, a base 200 wide and an anchor of 0.5, a touch at local x 0 gives 0 +
    // 500 - 100 - 500 = -100.
    return local - area.min - parent->Rect().Size() / 2.f - area.Size() * parent->AnchorMax();
}

}   // namespace Components
