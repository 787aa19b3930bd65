// Reports where its rectangle is held: each axis runs from -1 to 1 between the edges, and is 0 when released.
#pragma once

#include "engine/ui/Canvases.h"

namespace engine {

class Joystick final : public BehaviourOf<Joystick>, public PointerHandler {
public:
    glm::vec2 Axes() const { return axes; }

    void OnPointerDown(const PointerEvent& event) override { OnDrag(event); }
    void OnDrag(const PointerEvent& event) override;
    void OnPointerUp(const PointerEvent&) override { axes = {0, 0}; }
    void OnDisabled() override { axes = {0, 0}; }

private:
    glm::vec2 axes{0};
};

}   // namespace engine
