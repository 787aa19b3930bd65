/*
 * Loads a sprite from an SVG file: the drawing's size, the optional metadata and the texture.
 * Values without a comment keep their defaults, and a standard exception on the way is reported
 * through where.
 */
#include "engine/render/Sprite.h"

#include "engine/render/Screen.h"
#include "engine/render/Svg.h"
#include "engine/render/Texture.h"

#include <glm/vector_relational.hpp>

namespace engine {

Sprite::Sprite() = default;
Sprite::~Sprite() = default;

void Sprite::ReadFile(const std::filesystem::path& file, const foundation::Where& where) try {
    const Svg svg(file);
    drawingSize = svg.Size();
    glm::vec2 pivot = drawingSize * 0.5f;
    svg.FindComment("pivot", {&pivot.x, 2});
    svg.FindComment("slices", {&slices.x, 4});
    glm::vec4 frame(0, 0, drawingSize);
    svg.FindComment("frame", {&frame.x, 4});
    if (frame.z <= 0 || frame.w <= 0) throw std::runtime_error("needs a frame with a width and a height above 0");
    if (glm::any(glm::lessThan(slices, glm::vec4(0)))) throw std::runtime_error("has a negative slice");

    // Flips the file's y, which runs down from the top: with pivot 84 114 and frame 4 4 160 110,
    // frameMin is (-80, 0).
    drawingMin = {-pivot.x, pivot.y - drawingSize.y};
    frameMin = {frame.x - pivot.x, pivot.y - frame.y - frame.w};
    frameSize = {frame.z, frame.w};
    texture = std::make_unique<Texture>(file, drawingSize);
    if (Screen::IsOpen()) texture->Prepare();
} catch (const std::exception& error) {
    where.Fail(error.what());
}

}   // namespace engine
