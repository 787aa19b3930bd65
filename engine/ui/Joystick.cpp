/*
 * Maps a touch into the rectangle's local space and scales it by half the size: 50 right of the
 * centre in a width of 200 gives 0.5.
 */
#include "engine/ui/Joystick.h"

namespace engine {

void Joystick::OnDrag(const PointerEvent& event) {
    const RectTransform* const rect = RectTransform::Of(Object());
    const Bounds area = rect ? rect->Rect() : Bounds{};
    // Without an area the division below has no meaning, so the axes keep their last value.
    if (area.Size().x <= 0 || area.Size().y <= 0) return;
    const glm::vec2 local(GetTransform().ToLocal({event.position, 0}));
    axes = glm::clamp((local - area.Centre()) * 2.f / area.Size(), -1.f, 1.f);
}

}   // namespace engine
