// The parts of an on-screen stick: a knob inside a base inside a control area, and a panel that takes the touches.
#pragma once

#include "engine/ui/Canvases.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Passes on the position of every pointer event on its rectangle.
class StickPanelWidget final : public BehaviourOf<StickPanelWidget>, public PointerHandler {
public:
    void OnPointerDown(const PointerEvent& event) override { PointerDown.Invoke(event.position); }
    void OnPointerUp(const PointerEvent& event) override { PointerUp.Invoke(event.position); }
    void OnDrag(const PointerEvent& event) override { Dragged.Invoke(event.position); }

    foundation::Event<glm::vec2> PointerDown, PointerUp, Dragged;
};

// Stands on the knob, and moves the knob and its base.
class StickWidget final : public BehaviourOf<StickWidget> {
public:
    static FieldTable Fields();
    void OnCreated() override;

    glm::vec2 Center() const;   // the base's middle in pixels, given a pivot at its bottom left
    void SetPosition(glm::vec2 screenPosition);
    void UpdatePosition(glm::vec2 delta);   // moves the base within the control area
    void RestorePosition();
    glm::vec2 CalculateAnchoredPosition(glm::vec2 screenPosition) const;

    Handle<RectTransform> Rect;   // the knob; null if the three rectangles are not in place
    glm::vec2 Delta{0};           // the stick's output, at most 1 long; it keeps its last value on release

private:
    bool fixedPosition = false;
    Handle<RectTransform> parent, controlArea;
    glm::vec2 startPos{0};
};

}   // namespace Components
