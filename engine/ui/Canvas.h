// The root of UI objects. The outermost canvas fills the picture, in reference units; a nested canvas
// fills its parent rectangle by default.
//
// A canvas's order is added to its parent canvas's. A higher one is drawn above, and touched first; where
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
    int ExecutionOrder() const override {
        return std::numeric_limits<int>::min();
    }   // first: other hooks read positions

    Bounds Rect() const override;
    glm::vec3 Origin() const override;
    bool IsOutermost() const { return !Around(); }

    int order = 0;

    static foundation::FieldTable Fields();
};

// Fades and locks the UI of its object and all descendants.
class CanvasGroup final : public BehaviourOf<CanvasGroup> {
public:
    float alpha = 1;
    bool isInteractable = true;
    bool blocksRaycasts = true;   // if false, touches pass through

    static foundation::FieldTable Fields();
};

}   // namespace engine
