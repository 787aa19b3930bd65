/*
 * Draws one sprite at its own size or at one set explicitly, and reports the bounds of that
 * rectangle. Measuring falls back to the last sprite when there is none, so the bounds survive
 * clearing it.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/render/Painter.h"
#include "engine/scene/Transform.h"
#include "foundation/Fields.h"

#include <glm/gtc/matrix_transform.hpp>

#include <utility>

namespace engine {

foundation::FieldTable SpriteRenderer::Fields() {
    return foundation::TableOf<&SpriteRenderer::sprite, &SpriteRenderer::colour, &SpriteRenderer::size,
                               foundation::BaseFields<SpriteRenderer, Renderer>>();
}

void SpriteRenderer::SetSprite(const Sprite* newSprite) {
    if (sprite) last = sprite;
    sprite = newSprite;
}

glm::vec2 SpriteRenderer::Size() const {
    if (size) return *size;
    const Sprite* measured = sprite ? sprite.get() : last.get();
    return measured ? measured->FrameSize() * referenceUnit : glm::vec2(0);
}

glm::vec2 SpriteRenderer::Min() const {
    const Sprite* measured = sprite ? sprite.get() : last.get();
    // The frame's corner as a share of its size: -80 of 160 is -0.5, which puts the corner at -2
    // for a Size of 4.
    return measured ? measured->FrameMin() / measured->FrameSize() * Size() : Size() * -0.5f;
}

Bounds SpriteRenderer::WorldBounds() const { return BoundsOf(GetTransform().Matrix(), Min(), Size()); }

void SpriteRenderer::Draw(Painter& painter, const glm::mat4& toPicture) {
    if (!sprite) return;
    // The painter is given reference units, so the matrix shrinks by 0.01 and explicit sizes are
    // divided by it: 2 world units become 200.
    const glm::mat4 placement = glm::scale(toPicture * GetTransform().Matrix(), glm::vec3(referenceUnit));
    if (size)
        painter.DrawSprite(*sprite, placement, Min() / referenceUnit, *size / referenceUnit, colour);
    else
        painter.DrawSprite(*sprite, placement, colour);
}

}   // namespace engine
