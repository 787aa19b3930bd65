/*
 * Draws coloured rectangles and sprites, whole, partly filled or through a material. Draw settles
 * the rectangle, the faded colour and the visible share first, then picks one way of drawing: the
 * image's own material, a plain rectangle, a sliced sprite, a cut sprite or a whole one. The order
 * of these tests decides which settings count.
 */
#include "engine/ui/Image.h"

#include "engine/render/Painter.h"
#include "foundation/Fields.h"

#include <algorithm>

namespace engine {

using foundation::BaseFields;
using foundation::FieldTable;

FieldTable Graphic::Fields() {
    return foundation::TableOf<&Graphic::colour, foundation::BaseFields<Graphic, RectTransform>>();
}

FieldTable Image::Fields() {
    return foundation::TableOf<&Image::sprite, foundation::Renamed<&Image::fillAmount, "fill">,
                               foundation::Renamed<&Image::isRaycastTarget, "raycast">, &Image::material,
                               foundation::BaseFields<Image, Graphic>>();
}

void Image::SetSprite(Sprite* newSprite) {
    if (sprite.get() == newSprite) return;
    sprite = newSprite;
    SizeChanged();
}

// Later calls return the same copy, so changes made to it last. Its existence alone switches Draw
// to DrawMaterial.
MaterialCopy& Image::OwnMaterial() {
    if (!material) throw foundation::DataError("the image of \"" + Object().NameInLog() + "\" has no material");
    if (!ownMaterial) ownMaterial = std::make_unique<MaterialCopy>(*material);
    return *ownMaterial;
}

Bounds Image::Rect() const {
    if (!HasSizeOfSprite()) return Graphic::Rect();
    return {sprite->FrameMin(), sprite->FrameMin() + sprite->FrameSize()};
}

namespace {

// Draws only the lower left part of a sprite that is stretched to the rectangle.
void DrawPart(Painter& painter, const Sprite& sprite, const glm::mat4& placement, const Bounds& rect, glm::vec2 shares,
              const Colour& colour) {
    // A frame 100 wide in a rectangle 200 wide gives a stretch of 2. A drawing that begins 10 into
    // the frame and is 80 wide then starts at 20, and with a share of 0.5 ends at 100.
    const glm::vec2 stretch = rect.Size() / sprite.FrameSize();
    const glm::vec2 min = rect.min + (sprite.DrawingMin() - sprite.FrameMin()) * stretch;
    const glm::vec2 max = min + sprite.DrawingSize() * stretch * shares;
    const auto at = [&](float x, float y) { return glm::vec2(placement * glm::vec4(x, y, 0, 1)); };
    // Texture rows count from the top, so the lower quarter of a sprite spans 0.75 to 1.
    const float top = 1 - shares.y;
    painter.DrawQuad(sprite.GetTexture(), {at(min.x, min.y), at(max.x, min.y), at(max.x, max.y), at(min.x, max.y)},
                     {glm::vec2(0, 1), {shares.x, 1}, {shares.x, top}, {0, top}}, colour);
}

}   // namespace

void Image::Draw(Painter& painter, const glm::mat4& placement, float alpha) const {
    const Bounds rect = Rect();
    const glm::vec2 size = rect.Size();
    const Colour faded = colour.Faded(alpha);
    const float share = std::clamp(fillAmount, 0.0f, 1.0f);
    if (faded.a <= 0 || share <= 0) return;
    // Comes before the fill cases, so with an own material a fill above 0 no longer narrows the
    // image; the material's share governs instead.
    if (ownMaterial) return DrawMaterial(painter, placement, rect, faded);
    if (!sprite) return painter.DrawRectangle(placement, rect.min, {size.x * share, size.y}, faded);
    const glm::vec4 slices = sprite->Slices();
    // The width never falls below the two end slices: with ends of 20 each, a share of 0.1 of 200
    // gives 20, but 40 is drawn.
    if (slices != glm::vec4(0))
        painter.DrawSprite(*sprite, placement, rect.min, {std::max(size.x * share, slices.x + slices.z), size.y},
                           faded);
    else if (share < 1)
        DrawPart(painter, *sprite, placement, rect, {share, 1}, faded);
    else
        painter.DrawSprite(*sprite, placement, rect.min, size, faded);
}

void Image::DrawMaterial(Painter& painter, const glm::mat4& placement, const Bounds& rect, const Colour& faded) const {
    const float share = std::clamp(ownMaterial->share, 0.0f, 1.0f);
    // Without a sprite of its own for the upper layer, the material works on the image's sprite.
    const Sprite* above = ownMaterial->above ? ownMaterial->above : sprite.get();
    if (ownMaterial->below) painter.DrawSprite(*ownMaterial->below, placement, rect.min, rect.Size(), faded);
    if (!above || share <= 0) return;
    // Blend fades the upper sprite in over the lower one; otherwise it is uncovered from the
    // bottom upwards.
    if (ownMaterial->material.shows == Material::Way::Blend)
        painter.DrawSprite(*above, placement, rect.min, rect.Size(), faded.Faded(share));
    else
        DrawPart(painter, *above, placement, rect, {1, share}, faded);
}

}   // namespace engine
