// An SVG file: reads its metadata comments, and rasterises it in any size.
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
    // Reads `<!-- NAME 1 2.5 3 -->`, into `numbers`. False without such a comment; throws if it is malformed.
    bool FindComment(std::string_view name, std::span<float> numbers) const;
    Pixels Rasterise(int width, int height) const;

private:
    std::string text;
    std::size_t headBegin = 0, headEnd = 0;   // the range of the outermost element's attributes
    glm::vec2 size{0};
};

}   // namespace engine
