/*
 * Draws a sprite as a line by giving it a local space whose x axis runs from one point to the
 * other. Matrix places that space in the world, while Min and Size span the rectangle in it;
 * bounds and drawing share all three.
 */
#include "engine/render/LineRenderer.h"

#include "engine/render/Painter.h"
#include "foundation/Fields.h"

#include <glm/geometric.hpp>
#include <glm/gtc/matrix_transform.hpp>

namespace engine {

foundation::FieldTable LineRenderer::Fields() {
    return foundation::TableOf<&LineRenderer::sprite, &LineRenderer::colour,
                               foundation::AtLeast<&LineRenderer::width, 0>,
                               foundation::BaseFields<LineRenderer, Renderer>>();
}

glm::vec2 LineRenderer::Size() const { return {glm::distance(from, to), width}; }

glm::mat4 LineRenderer::Matrix() const {
    // Normalising a line without length would divide by zero, so it points to the right instead.
    const glm::vec2 along = from == to ? glm::vec2(1, 0) : glm::normalize(to - from);
    return {{along, 0, 0}, {-along.y, along.x, 0, 0}, {0, 0, 1, 0}, {from, 0, 1}};
}

Bounds LineRenderer::WorldBounds() const { return BoundsOf(Matrix(), Min(), Size()); }

void LineRenderer::Draw(Painter& painter, const glm::mat4& toPicture) {
    if (!sprite) return;
    // The painter is given reference units. Enlarging the matrix by the unit and dividing the
    // rectangle by it cancel out, so the line keeps its world size.
    const glm::mat4 placement = glm::scale(toPicture * Matrix(), glm::vec3(referenceUnit));
    painter.DrawSprite(*sprite, placement, Min() / referenceUnit, Size() / referenceUnit, colour);
}

}   // namespace engine
