// A rectangle that arranges its active children in a row or a column, starting at its edge. On the other axis
// they keep their own anchors. A child's position is an offset from its slot.
#pragma once

#include "engine/ui/RectTransform.h"

namespace engine {

class Layout final : public BehaviourOf<Layout, RectTransform> {
public:
    enum class Direction { Right, Left, Up, Down };

    float Spacing() const { return spacing; }

    bool ArrangesChildren() const override { return true; }
    static foundation::FieldTable Fields();

private:
    glm::vec2 OriginOf(const RectTransform& child) const override;

    Direction direction = Direction::Down;
    float spacing = 0;
};

}   // namespace engine
