// An SVG file as a picture: rasterised for the screen, and once more in half and quarter size for things drawn smaller.
// White copies, for figures that flash in one colour, are made when the first one is needed.
#pragma once

#include "engine/render/Atlas.h"

#include <filesystem>
#include <vector>

namespace engine {

class Texture {
public:
    // The size is in reference units.
    Texture(std::filesystem::path file, glm::vec2 size) : file(std::move(file)), size(size) {}

    void Prepare() const;   // rasterises now instead of at the first draw
    // The mip level that suits drawing at this scale.
    const Region& Colours(float scale) const;
    const Region& White(float scale) const;

private:
    bool IsTile() const { return size.x >= 1080; }   // scenery as wide as the picture, which repeats itself
    // Only small things come in crowds. The mip levels of scenery, fortresses and windows would clog the shared pages.
    bool SharesPages() const { return size.x <= 300 && size.y <= 300; }
    std::vector<Region> StoreWithMipLevels(Pixels level) const;

    std::filesystem::path file;
    glm::vec2 size;
    mutable glm::ivec2 pixels{0};
    mutable std::vector<std::uint8_t> shape;      // each pixel of the white copy; outlines stay dark
    mutable std::vector<Region> colours, white;   // each half the size of the one before
};

}   // namespace engine
