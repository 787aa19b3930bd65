// A rectangle of the UI. It is placed relative to its parent rectangle, in reference units:
//
//     {"position": [0, -60, 0], "behaviours": [{"type": "Image", "values": {
//         "sprite": "ui-title", "anchors": [0.5, 1], "size": [460, 124]}}]}
//
// Anchors are places in the parent rectangle, from 0 to 1, from its bottom left: one point, or the two corners of a
// part of it. The size is added to that part's. The object's position leads from the anchor to the pivot.
//
// Every visible UI behaviour derives from it. On a canvas world positions are pixels of the picture, as the
// pointer's are, so a transform's ToLocal() takes a touch to a place in the rectangle.
#pragma once

#include "engine/scene/Bounds.h"
#include "engine/scene/SceneObject.h"

#include <array>

#include <glm/vec2.hpp>

namespace engine {

class Painter;

class RectTransform : public BehaviourOf<RectTransform>, public Placement {
public:
    struct Anchors {
        glm::vec2 min{0.5f}, max{0.5f};
    };

    // Setting one of these leaves the others unchanged.
    glm::vec2 AnchorMin() const { return anchors.min; }
    glm::vec2 AnchorMax() const { return anchors.max; }
    glm::vec2 Pivot() const { return pivot; }
    glm::vec2 AnchoredPosition() const { return glm::vec2(GetTransform().AnchoredPosition()); }
    glm::vec2 SizeDelta() const { return sizeDelta; }
    void SetAnchors(glm::vec2 min, glm::vec2 max);
    void SetPivot(glm::vec2 newPivot);
    void SetAnchoredPosition(glm::vec2 position) { GetTransform().SetAnchoredPosition({position, 0}); }
    void SetSizeDelta(glm::vec2 size);

    virtual Bounds Rect() const;                     // in local units, relative to the pivot
    std::array<glm::vec3, 4> WorldCorners() const;   // bottom left, top left, top right, bottom right
    bool Contains(glm::vec2 point) const;            // a pixel of the picture

    // The object's rectangle, or null.
    static const RectTransform* Of(const SceneObject& object);
    static RectTransform* Of(SceneObject& object) { return const_cast<RectTransform*>(Of(std::as_const(object))); }

    virtual void Draw(Painter&, const glm::mat4& /*placement*/, float /*alpha*/) const {}
    virtual bool TakesTouches() const { return false; }

    const Placement* GetPlacement() const final { return this; }
    glm::vec3 Origin() const override;

    static foundation::FieldTable Fields();

protected:
    const RectTransform* Around() const;
    virtual glm::vec2 OriginOf(const RectTransform& child) const;
    void SizeChanged();

    Anchors anchors;

private:
    glm::vec2 pivot{0.5f}, sizeDelta{0};
};

}   // namespace engine
