/*
 * Follows up to ten pointers and turns their moves into events. A pointer gets a slot in touches
 * when it lands, keeps its position there while it drags, and loses the slot when it lifts, which
 * ends in either a click or a sweep. Moves and releases of a pointer without a slot are ignored.
 * One finger down reports Drag, two report Zoom, and the rotation events fire for any number.
 */
#include "Scripts/Components/Input/Views/TouchScreen.h"

#include "foundation/Clock.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <span>
#include <utility>

namespace Components {

using foundation::Clock;

TouchScreen::TouchData* TouchScreen::Find(int pointerId) {
    // Slots past touchCount may still hold old ids, so they must stay out of the search.
    const auto down = std::span(touches).first(touchCount);
    const auto found = std::ranges::find(down, pointerId, &TouchData::PointerId);
    return found == down.end() ? nullptr : &*found;
}

void TouchScreen::OnPointerDown(const PointerEvent& event) {
    if (touchCount == touches.size()) return;
    touches[touchCount++] = {event.id, event.position, event.position};
    beginDragTime = Clock::UnscaledTime();
    PointerDown.Invoke(event.position);
}

void TouchScreen::OnPointerUp(const PointerEvent& event) {
    constexpr float longestClick = 0.05f;
    TouchData* const touch = Find(event.id);
    if (!touch) return;
    // Copied before the shift, which overwrites this slot with the next touch.
    const glm::vec2 begin = touch->BeginTouchPos;
    std::shift_left(touch, touches.data() + touchCount--, 1);
    // The remaining fingers may form a new pair, whose distance must not be compared with the old
    // pair's.
    lastZoomDistance = 0;

    PointerUp.Invoke(event.position);
    const glm::vec2 travel = (event.position - begin) / Canvases::Current().PictureSize();
    // The travel is a share of the picture: on one 1000 pixels wide, 40 pixels sideways give 0.04,
    // a click, and 60 give 0.06, a sweep.
    if (glm::length(travel) > longestClick)
        Sweep.Invoke(begin, travel, static_cast<float>(Clock::UnscaledTime() - beginDragTime));
    else
        PointerClick.Invoke(begin);
}

void TouchScreen::OnDrag(const PointerEvent& event) {
    TouchData* const touch = Find(event.id);
    if (!touch) return;
    const float width = Canvases::Current().PictureSize().x;
    // Both axes are divided by the width, so equal moves in pixels turn equally far.
    RotateVertical.Invoke(event.delta.y / width);
    RotateHorizontal.Invoke(event.delta.x / width);

    touch->TouchPos = event.position;
    if (touchCount == 1) {
        Drag.Invoke(touch->BeginTouchPos, event.delta);
    } else if (touchCount == 2) {
        const float distance = glm::distance(touches[0].TouchPos, touches[1].TouchPos);
        // The first move of a pair only stores its distance. If that was 300 and the next is 340,
        // Zoom gets 40.
        if (const float last = std::exchange(lastZoomDistance, distance); last != 0) Zoom.Invoke(distance - last);
    }
}

// A disabled handler is not told of releases, so its touches would stay down for ever.
void TouchScreen::OnDisabled() {
    touchCount = 0;
    lastZoomDistance = 0;
}

}   // namespace Components
