// Draws into the finished picture, in the order of the calls.
//
// All placements lead to picture coordinates: pixels, origin bottom left, y up, like the pointer's. World renderers get
// theirs from the camera (`ToPicture`), canvases from their own scale.
#pragma once

#include "engine/render/Colour.h"

#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>

#include <array>
#include <string_view>

namespace engine {

class Font;
class Sprite;
class Texture;

struct TextStyle {
    const Font* font = nullptr;   // null for the default font
    float size = 36;              // in local units of the placement
    Colour colour;
    Colour outline{0.165f, 0.102f, 0.243f, 1};   // fades with the colour
    float outlineWidth = 0;                      // the outline is drawn a second time, lower, as a drop shadow
};

class Painter {
public:
    virtual ~Painter() = default;

    struct Fill {   // tints the sprite towards one colour, by a share from 0 to 1
        Colour colour;
        float share;
    };

    // Draws the sprite at its own size in reference units, with its pivot on the placement's origin.
    virtual void DrawSprite(const Sprite& sprite, const glm::mat4& placement, const Colour& colour,
                            const Fill& fill = {}) = 0;
    // Draws the sprite stretched to a rectangle, nine-sliced if it has slices.
    virtual void DrawSprite(const Sprite& sprite, const glm::mat4& placement, glm::vec2 min, glm::vec2 size,
                            const Colour& colour) = 0;
    // Any four corners, counter-clockwise from bottom left, and what part of the texture they show (0 to 1, y down).
    virtual void DrawQuad(const Texture& texture, const std::array<glm::vec2, 4>& corners,
                          const std::array<glm::vec2, 4>& parts, const Colour& colour) = 0;
    virtual void DrawRectangle(const glm::mat4& placement, glm::vec2 min, glm::vec2 size, const Colour& colour) = 0;

    // One line of plain text, starting at the placement's origin, standing on the base line.
    virtual void DrawText(std::string_view text, const TextStyle& style, const glm::mat4& placement) = 0;
    // Width and height of the line; may be asked at any time.
    virtual glm::vec2 MeasureText(std::string_view text, const TextStyle& style) const = 0;

    // Only what lies inside is drawn until the clip is popped; clips nest.
    virtual void PushClip(glm::vec2 min, glm::vec2 size) = 0;
    virtual void PopClip() = 0;
};

}   // namespace engine
