/*
 * Works out rectangles on demand from anchors, pivot and size, asking up through the parent
 * rectangles. Rect() gives the extent about the rectangle's own pivot, while Origin() asks the
 * parent's OriginOf() where the position counts from, so a subclass can arrange its children by
 * overriding that. The setters end in SizeChanged(), which notifies the transforms concerned.
 */
#include "engine/ui/RectTransform.h"

#include "foundation/Fields.h"

#include <glm/common.hpp>

#include <utility>

using engine::RectTransform;

template <> struct foundation::ValueCodec<RectTransform::Anchors> {
    static void Read(const Json& json, RectTransform::Anchors& value, const Where& where) {
        const bool isPoint = json.is_array() && json.size() == 2;
        std::array<float, 4> numbers;
        // Two numbers are one point that serves as both corners; otherwise four are read, the
        // lower corner first.
        detail::ReadNumbers(json, numbers.data(), isPoint ? 2 : 4, where);
        value.min = {numbers[0], numbers[1]};
        value.max = isPoint ? value.min : glm::vec2(numbers[2], numbers[3]);
    }
    static Json Write(const RectTransform::Anchors& value) {
        // Reads on from min into max, so the two must stay neighbours in Anchors, in this order.
        return detail::WriteNumbers(&value.min.x, value.min == value.max ? 2 : 4);
    }
};

namespace engine {

foundation::FieldTable RectTransform::Fields() {
    return foundation::TableOf<&RectTransform::anchors, &RectTransform::pivot,
                               foundation::Renamed<&RectTransform::sizeDelta, "size">>();
}

void RectTransform::SetAnchors(glm::vec2 min, glm::vec2 max) {
    anchors = {min, max};
    SizeChanged();
}

void RectTransform::SetPivot(glm::vec2 newPivot) {
    pivot = newPivot;
    SizeChanged();
}

void RectTransform::SetSizeDelta(glm::vec2 size) {
    sizeDelta = size;
    SizeChanged();
}

void RectTransform::SizeChanged() {
    GetTransform().Changed();
    // The parent hears of it too, because a Layout there places the siblings by this rectangle's
    // size.
    if (Transform* parent = GetTransform().Parent()) parent->ChildrenChanged();
}

// The cast is safe: RectTransform is the only kind of Placement.
const RectTransform* RectTransform::Of(const SceneObject& object) {
    return static_cast<const RectTransform*>(object.GetTransform().GetPlacement());
}

const RectTransform* RectTransform::Around() const {
    const SceneObject* parent = Object().Parent();
    return parent ? Of(*parent) : nullptr;
}

Bounds RectTransform::Rect() const {
    glm::vec2 size = sizeDelta;
    // Stretched between two anchors, 0 and 1 in a parent 400 wide, a size of -20 gives 380. With
    // point anchors the parent does not matter and is not asked.
    if (anchors.min != anchors.max)
        if (const RectTransform* around = Around()) size += (anchors.max - anchors.min) * around->Rect().Size();
    // The pivot lies at zero: a size of 100 with a pivot of 0.25 runs from -25 to 75.
    return {-pivot * size, (1.0f - pivot) * size};
}

glm::vec3 RectTransform::Origin() const {
    const RectTransform* around = Around();
    return around ? glm::vec3(around->OriginOf(*this), 0) : glm::vec3(0);
}

glm::vec2 RectTransform::OriginOf(const RectTransform& child) const {
    const Bounds rect = Rect();
    // The child's pivot picks the place between its anchors. In a parent from -200 to 200, anchors
    // 0 and 1 with a pivot of 0.25 give -100; with no added size the child then covers the parent
    // exactly.
    return rect.min + glm::mix(child.anchors.min, child.anchors.max, child.pivot) * rect.Size();
}

std::array<glm::vec3, 4> RectTransform::WorldCorners() const {
    const Bounds rect = Rect();
    const Transform& transform = GetTransform();
    return {transform.ToWorld({rect.min, 0}), transform.ToWorld({rect.min.x, rect.max.y, 0}),
            transform.ToWorld({rect.max, 0}), transform.ToWorld({rect.max.x, rect.min.y, 0})};
}

bool RectTransform::Contains(glm::vec2 point) const {
    const Bounds rect = Rect();
    // Testing in local space keeps the answer right for a turned or scaled rectangle. The edges
    // count as inside.
    const glm::vec3 local = GetTransform().ToLocal({point, 0});
    return local.x >= rect.min.x && local.x <= rect.max.x && local.y >= rect.min.y && local.y <= rect.max.y;
}

}   // namespace engine
