#pragma once

#include "engine/ui/Canvases.h"
#include "framework/engine-binding/Names.h"

#include <array>
#include <cstddef>

namespace Components {

// Turns the touches on its rectangle into gestures. Positions and distances are pixels, unless noted.
class TouchScreen final : public BehaviourOf<TouchScreen>, public PointerHandler {
public:
    void OnPointerDown(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDisabled() override;

    foundation::Event<glm::vec2> PointerDown, PointerUp;
    foundation::Event<glm::vec2> PointerClick;              // where the touch began
    foundation::Event<glm::vec2, glm::vec2, float> Sweep;   // its beginning, travel in shares of the screen, seconds
    foundation::Event<glm::vec2, glm::vec2> Drag;           // with one finger: its beginning and its last move
    foundation::Event<float> Zoom;                          // with two fingers: the change of their distance
    foundation::Event<float> RotateVertical, RotateHorizontal;   // a move, in shares of the screen's width

private:
    struct TouchData {
        int PointerId = 0;
        glm::vec2 BeginTouchPos{0}, TouchPos{0};
    };
    TouchData* Find(int pointerId);

    std::array<TouchData, 10> touches;   // the first touchCount are down, in the order in which they landed
    std::size_t touchCount = 0;
    double beginDragTime = 0;     // when the latest pointer went down, in unscaled time
    float lastZoomDistance = 0;   // 0 until two fingers have moved
};

}   // namespace Components
