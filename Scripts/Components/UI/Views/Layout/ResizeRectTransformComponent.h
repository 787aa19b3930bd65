#pragma once

#include "engine/ui/RectTransform.h"
#include "framework/engine-binding/Names.h"

namespace Components {

// Switches the rectangle of its object between a small panel and nearly the whole screen.
class ResizeRectTransformComponent final : public BehaviourOf<ResizeRectTransformComponent> {
public:
    void ToFullScreen() { Resize({0.9f, 1}, {0, 0}); }
    void ToDefault() { Resize({0, 0}, {560, 545}); }

private:
    void Resize(glm::vec2 anchorMax, glm::vec2 sizeDelta);
};

}   // namespace Components
