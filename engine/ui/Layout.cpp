/*
 * Decides where a child's position counts from: along the layout's axis its slot follows the
 * active siblings before it, on the other axis its anchors decide. No slot is stored here; a query
 * walks the siblings again.
 */
#include "engine/ui/Layout.h"

#include "foundation/Fields.h"

template <> struct foundation::EnumNames<engine::Layout::Direction> {
    using enum engine::Layout::Direction;
    static constexpr std::pair<std::string_view, engine::Layout::Direction> names[] = {
        {"Right", Right}, {"Left", Left}, {"Up", Up}, {"Down", Down}};
};

namespace engine {

foundation::FieldTable Layout::Fields() {
    return foundation::TableOf<&Layout::direction, &Layout::spacing, foundation::BaseFields<Layout, RectTransform>>();
}

glm::vec2 Layout::OriginOf(const RectTransform& child) const {
    const bool isColumn = direction == Direction::Up || direction == Direction::Down;
    const bool isBackwards = direction == Direction::Left || direction == Direction::Down;
    const int axis = isColumn ? 1 : 0;
    float before = 0;
    for (const auto& sibling : Object().Children()) {
        if (sibling.get() == &child.Object()) break;
        const RectTransform* rect = Of(*sibling);
        // Inactive siblings and those without a rectangle take neither room nor spacing.
        if (rect && sibling->IsActiveItself()) before += rect->Rect().Size()[axis] + spacing;
    }
    glm::vec2 origin = RectTransform::OriginOf(child);
    const Bounds whole = Rect(), part = child.Rect();
    // The child's near edge, not its pivot, must meet the slot. Downwards, with a whole max of
    // 100, 30 before and a part max of 10, the origin is 60 and the child's top lies at 70.
    origin[axis] = isBackwards ? whole.max[axis] - before - part.max[axis] : whole.min[axis] + before - part.min[axis];
    return origin;
}

}   // namespace engine
