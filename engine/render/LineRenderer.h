// A sprite stretched along a line between two points of the world: its left end on the first, its width the line's.
#pragma once

#include "engine/render/Colour.h"
#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"

namespace engine {

class LineRenderer final : public BehaviourOf<LineRenderer, Renderer> {
public:
    Bounds WorldBounds() const override;
    void Draw(Painter& painter, const glm::mat4& toPicture) override;
    static foundation::FieldTable Fields();

    glm::vec2 from{0}, to{0};
    float width = 0.1f;
    AssetRef<const Sprite> sprite;
    Colour colour;

private:
    glm::mat4 Matrix() const;   // local to world; locally the line runs along x
    glm::vec2 Size() const;
    glm::vec2 Min() const { return {0, width * -0.5f}; }
};

}   // namespace engine
