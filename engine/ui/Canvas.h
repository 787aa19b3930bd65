// What the UI stands on. The outermost canvas fills the picture, in reference units; one inside it is a rectangle that
// fills the one around, unless its data says otherwise.
//
// The order of a canvas counts from that of the canvas around it. A higher one is drawn above, and touched first; where
// orders are equal the hierarchy decides.
#pragma once

#include "engine/ui/RectTransform.h"

#include <limits>

namespace engine {

class Canvas final : public BehaviourOf<Canvas, RectTransform> {
public:
    Canvas() { anchors = {{0, 0}, {1, 1}}; }

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    int ExecutionOrder() const override { return std::numeric_limits<int>::min(); }   // others ask where things are

    Bounds Rect() const override;
    glm::vec3 Origin() const override;
    bool IsOutermost() const { return !Around(); }

    int order = 0;

    static foundation::FieldTable Fields();
};

// Fades and locks all that stands on its object or below.
class CanvasGroup final : public BehaviourOf<CanvasGroup> {
public:
    float alpha = 1;
    bool isInteractable = true;
    bool blocksRaycasts = true;   // without it touches go through

    static foundation::FieldTable Fields();
};

}   // namespace engine
