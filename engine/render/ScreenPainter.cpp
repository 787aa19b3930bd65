/*
 * Turns sprites, quads, rectangles and text into textured quads and hands them to SDL in batches.
 * All drawing goes through AddQuad, which appends four vertices and closes the batch when the
 * texture changes; pushing or popping a clip closes it as well. Begin empties the picture, drawing
 * fills it, and Submit sends it without clearing, so the same picture can be sent again.
 * Placements lead to pixels with y up, which AddQuad flips for SDL.
 */
#include "engine/render/ScreenPainter.h"

#include "engine/render/CheckSdl.h"
#include "engine/render/Screen.h"
#include "engine/render/Sprite.h"
#include "engine/render/Texture.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

glm::vec2 At(const glm::mat4& placement, glm::vec2 point) {
    return glm::vec2(placement[0]) * point.x + glm::vec2(placement[1]) * point.y + glm::vec2(placement[3]);
}

// The corners run lower left, lower right, upper right, upper left. AddRegion lists its texture
// corners in the same order and Submit builds its triangles on it, so the three must change
// together.
std::array<glm::vec2, 4> Rectangle(const glm::mat4& placement, glm::vec2 min, glm::vec2 size) {
    const glm::vec2 max = min + size;
    return {At(placement, min), At(placement, {max.x, min.y}), At(placement, max), At(placement, {min.x, max.y})};
}

// How many pixels a unit of the placement is long.
float ScaleOf(const glm::mat4& placement) {
    return std::max(glm::length(glm::vec2(placement[0])), glm::length(glm::vec2(placement[1])));
}

// Textures hold colours multiplied by their alpha, so this does too. Where `opacity` is less than the alpha, what is
// behind shines through that much more: 0 adds light.
SDL_Color Multiplied(const Colour& colour, float share = 1, float opacity = 1) {
    const auto byte = [](float part) {
        return static_cast<std::uint8_t>(std::lround(std::clamp(part, 0.0f, 1.0f) * 255));
    };
    const float alpha = std::clamp(colour.a, 0.0f, 1.0f);
    return {byte(colour.r * alpha * share), byte(colour.g * alpha * share), byte(colour.b * alpha * share),
            byte(alpha * opacity)};
}

}   // namespace

void ScreenPainter::DrawSprite(const Sprite& sprite, const glm::mat4& placement, const Colour& colour,
                               const Fill& fill) {
    // Pixels per unit of the placement over pixels per reference unit: 1 at natural size, 2 when
    // the sprite appears twice as large.
    const float scale = ScaleOf(placement) / screen.PixelsPerUnit();
    const float share = std::clamp(fill.share, 0.0f, 1.0f);
    const auto add = [&](const Region& region, SDL_Color by) {
        AddRegion(region, placement, sprite.DrawingMin(), sprite.DrawingSize(), by);
    };
    // The two passes add up to a mix: with share 0.25 the first gives three quarters of the
    // sprite's colour, the second a quarter of the fill. Only the first carries alpha, so the
    // background is covered just once.
    add(sprite.GetTexture().Colours(scale), Multiplied(colour, 1 - share));
    // Second pass: add the fill colour through the sprite's silhouette.
    if (share > 0) add(sprite.GetTexture().White(scale), Multiplied(fill.colour.Faded(colour.a), share, 0));
}

void ScreenPainter::DrawSprite(const Sprite& sprite, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                               const Colour& colour) {
    const glm::vec2 before = sprite.FrameMin() - sprite.DrawingMin();
    const glm::vec2 behind = sprite.DrawingSize() - sprite.FrameSize() - before;
    const glm::vec4 slices = sprite.Slices();
    const SDL_Color by = Multiplied(colour);
    const float scale = ScaleOf(placement) / screen.PixelsPerUnit();
    if (slices == glm::vec4(0)) {
        // Without slices the whole drawing stretches until its frame fills the asked size, and
        // what lies beyond the frame stretches along. The larger factor picks the raster, so that
        // neither direction lacks pixels.
        const glm::vec2 stretch = size / sprite.FrameSize();
        const Region& region = sprite.GetTexture().Colours(scale * std::max(stretch.x, stretch.y));
        return AddRegion(region, placement, min - before * stretch, sprite.DrawingSize() * stretch, by);
    }

    // With slices, what lies beyond the frame keeps its size and is added around the target.
    min -= before;
    size += before + behind;
    const Region& region = sprite.GetTexture().Colours(scale);
    // Edges of the slices from the left and from below, in units and in parts of the texture. When there is no room
    // for both margins they share what there is.
    const auto cut = [](float from, float length, float first, float last, float drawn) {
        // Margins of 36 and 44 in a length of 40 give a fit of 0.5, so they shrink to 18 and 22
        // and the middle vanishes. The tiny minimum avoids a division by zero when both margins
        // are 0.
        const float fit = std::min(1.0f, length / std::max(first + last, 1e-6f));
        return std::array{glm::vec2(from, 0), glm::vec2(from + first * fit, first / drawn),
                          glm::vec2(from + length - last * fit, 1 - last / drawn), glm::vec2(from + length, 1)};
    };
    const auto columns = cut(min.x, size.x, slices.x, slices.z, sprite.DrawingSize().x);
    const auto rows = cut(min.y, size.y, slices.w, slices.y, sprite.DrawingSize().y);
    const glm::vec2 extent = region.max - region.min;
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            const glm::vec2 from(columns[column].x, rows[row].x), to(columns[column + 1].x, rows[row + 1].x);
            if (from.x >= to.x || from.y >= to.y) continue;
            // Rows count from below but the texture's y runs down, hence the subtraction from 1
            // and the swapped rows.
            const glm::vec2 part(columns[column].y, 1 - rows[row + 1].y), end(columns[column + 1].y, 1 - rows[row].y);
            AddRegion({region.texture, region.min + part * extent, region.min + end * extent}, placement, from,
                      to - from, by);
        }
    }
}

void ScreenPainter::DrawQuad(const Texture& image, const Corners& corners, const Corners& parts, const Colour& colour) {
    const Region& region = image.Colours(1);
    Corners within;
    for (std::size_t i = 0; i < 4; ++i) within[i] = region.min + parts[i] * (region.max - region.min);
    AddQuad(region.texture, corners, within, Multiplied(colour));
}

void ScreenPainter::DrawRectangle(const glm::mat4& placement, glm::vec2 min, glm::vec2 size, const Colour& colour) {
    AddRegion(screen.GetAtlas().White(texture), placement, min, size, Multiplied(colour));
}

glm::vec2 ScreenPainter::MeasureText(std::string_view text, const TextStyle& style) const {
    const Font& font = style.font ? *style.font : gameFont;
    return glm::vec2(font.Width(text), font.LineHeight()) * style.size;
}

void ScreenPainter::DrawText(std::string_view text, const TextStyle& style, const glm::mat4& placement) {
    const Colour outline = style.outline.Faded(style.colour.a);
    if (style.outlineWidth > 0) {
        const SDL_Color by = Multiplied(outline);
        // The order matters, as later letters cover earlier ones: first an outline shifted down,
        // which makes the rim heavier below, then one in place, then the letters themselves.
        AddLetters(text, style, placement, {0, -0.6f * style.outlineWidth}, style.outlineWidth, by);
        AddLetters(text, style, placement, {0, 0}, style.outlineWidth, by);
    }
    AddLetters(text, style, placement, {0, 0}, 0, Multiplied(style.colour));
}

void ScreenPainter::AddLetters(std::string_view text, const TextStyle& style, const glm::mat4& placement,
                               glm::vec2 shift, float outline, SDL_Color colour) {
    const Font& font = style.font ? *style.font : gameFont;
    // Scaled text is rasterised in a few sizes only, to bound the glyph cache. Unscaled text gets its exact size.
    const float atRest = style.size * screen.PixelsPerUnit(), wanted = style.size * ScaleOf(placement);
    if (atRest <= 0 || wanted <= 0) return;
    // Sizes step by a factor of the square root of 2. With 40 pixels at rest and 60 wanted, twice
    // the binary logarithm of 1.5 is 1.17, which rounds to 1, so glyphs are rasterised at 57 and
    // stretched slightly.
    const float rounded = atRest * std::exp2(std::round(2 * std::log2(wanted / atRest)) / 2);
    const int size = std::clamp(static_cast<int>(std::lround(rounded)), 1, 500);
    const float unitsPerPixel = style.size / static_cast<float>(size);
    // In quarters of a raster pixel: an outline of 3 units at 0.5 units per pixel is 6 pixels, so
    // 24.
    const int quarters = static_cast<int>(std::lround(outline / unitsPerPixel * 4));

    // Upright, unscaled text snaps to whole pixels.
    const bool isSharp = placement[0].x > 0 && placement[0].y == 0 && std::abs(wanted - size) < 0.5f;

    glm::vec2 pen = shift;
    ForEachLetter(text, [&](char32_t letter, char32_t next) {
        const Font::Picture& picture = font.Get(letter, size, quarters);
        if (picture.region.texture && isSharp)
            AddRegion(picture.region, glm::mat4(1), glm::round(At(placement, pen)) + picture.min, picture.size, colour);
        else if (picture.region.texture)
            AddRegion(picture.region, placement, pen + picture.min * unitsPerPixel, picture.size * unitsPerPixel,
                      colour);
        // The pen moves by the exact size, not the rasterised one, so the spacing agrees with
        // MeasureText's scale and does not jump with the raster steps. Letters without a picture
        // advance it too.
        pen.x += font.Advance(letter, next) * style.size;
    });
}

void ScreenPainter::AddRegion(const Region& region, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                              SDL_Color colour) {
    const glm::vec2 from = region.min - region.edge, to = region.max + region.edge;
    if (region.edge != glm::vec2(0)) {
        // The quad grows in the same proportion as the texture part, so the picture itself stays
        // in place: a region 10 wide with an edge of 1 turns a size of 100 into 120 and moves min
        // by -10.
        const glm::vec2 wider = size * (to - from) / (region.max - region.min);
        min -= (wider - size) * 0.5f;
        size = wider;
    }
    AddQuad(region.texture, Rectangle(placement, min, size), {glm::vec2(from.x, to.y), to, {to.x, from.y}, from},
            colour);
}

void ScreenPainter::AddQuad(SDL_Texture* from, const Corners& corners, const Corners& parts, SDL_Color colour) {
    // EndBatch records the old texture, so it must run before the new one is set.
    if (from != texture) {
        EndBatch();
        texture = from;
    }
    const auto height = static_cast<float>(screen.Size().y);
    for (std::size_t i = 0; i < 4; ++i)
        vertices.push_back({{corners[i].x, height - corners[i].y}, colour, {parts[i].x, parts[i].y}});
}

void ScreenPainter::EndBatch() {
    // Without new vertices there is nothing to close, so no empty batch arises.
    if (vertices.size() == (batches.empty() ? 0 : batches.back().end)) return;
    batches.push_back({texture, clips.empty() ? std::nullopt : std::optional(clips.back()), vertices.size()});
}

void ScreenPainter::Begin() {
    texture = nullptr;
    vertices.clear();
    batches.clear();
    clips.clear();
}

void ScreenPainter::Submit(SDL_Renderer& target) {
    EndBatch();
    for (std::size_t begin = 0; const Batch& batch : batches) {
        const auto vertexCount = static_cast<int>(batch.end - begin), indexCount = vertexCount / 4 * 6;
        // Continues the pattern where it stopped: 12 indices cover two quads, so first starts at
        // vertex 8. Indices count from the batch's own first vertex, which lets all batches share
        // them.
        for (int first = static_cast<int>(indices.size()) / 6 * 4; first < vertexCount; first += 4)
            for (const int corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
        CheckSdl(SDL_RenderSetClipRect(&target, batch.clip ? &*batch.clip : nullptr));
        CheckSdl(SDL_RenderGeometry(&target, batch.texture, &vertices[begin], vertexCount, indices.data(), indexCount));
        begin = batch.end;
    }
    CheckSdl(SDL_RenderSetClipRect(&target, nullptr));
}

void ScreenPainter::PushClip(glm::vec2 min, glm::vec2 size) {
    const auto height = static_cast<float>(screen.Size().y);
    // Rounds both edges rather than the size, so that clips sharing an edge meet without a gap or
    // an overlap.
    const glm::ivec2 from(std::lround(min.x), std::lround(height - min.y - size.y));
    const glm::ivec2 to(std::lround(min.x + size.x), std::lround(height - min.y));
    SDL_Rect clip{from.x, from.y, to.x - from.x, to.y - from.y};
    // A nested clip can only narrow the one around it; without an overlap it becomes empty.
    if (!clips.empty() && !SDL_IntersectRect(&clips.back(), &clip, &clip)) clip = {0, 0, 0, 0};
    EndBatch();
    clips.push_back(clip);
}

void ScreenPainter::PopClip() {
    // Quads drawn so far belong to the clip still on the stack, so the batch closes before the
    // clip goes. Each call needs an earlier PushClip, as the stack must not be empty.
    EndBatch();
    clips.pop_back();
}

}   // namespace engine
