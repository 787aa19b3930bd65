// An SVG file as text: what its comments say, and its pixels in any size.
#pragma once

#include "engine/render/Atlas.h"

#include <filesystem>
#include <span>
#include <string>

namespace engine {

class Svg {
public:
    explicit Svg(const std::filesystem::path& file);

    glm::vec2 Size() const { return size; }
    // Reads `<!-- NAME 1 2.5 3 -->`, with as many numbers as there is room for; false when no comment is like that.
    bool FindComment(std::string_view name, std::span<float> numbers) const;
    Pixels Rasterise(int width, int height) const;

private:
    std::string text;
    std::size_t headBegin = 0, headEnd = 0;   // of the attributes of the outermost element
    glm::vec2 size{0};
};

}   // namespace engine
