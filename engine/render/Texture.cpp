#include "engine/render/Texture.h"

#include "engine/render/Screen.h"
#include "engine/render/Svg.h"

#include <algorithm>
#include <cmath>

namespace engine {

namespace {

std::vector<Region> Store(Pixels pixels) {
    Atlas& atlas = Screen::Current().GetAtlas();
    std::vector<Region> levels{atlas.Add(pixels)};
    // Large backgrounds are never drawn small.
    while (Atlas::Shares(pixels.width, pixels.height) && levels.size() < 3) {
        pixels = pixels.Halved();
        levels.push_back(atlas.Add(pixels));
    }
    return levels;
}

const Region& Fitting(const std::vector<Region>& levels, float scale) {
    std::size_t level = 0;
    for (; scale < 0.6f && level + 1 < levels.size(); scale *= 2) ++level;
    return levels[level];
}

}   // namespace

Pixels Texture::Rasterise() const {
    const auto inPixels = [scale = Screen::Current().PixelsPerUnit()](float length) {
        return std::max(1, static_cast<int>(std::lround(length * scale)));
    };
    return Svg(file).Rasterise(inPixels(size.x), inPixels(size.y));
}

void Texture::Prepare() const {
    if (colours.empty()) colours = Store(Rasterise());
}

const Region& Texture::Colours(float scale) const {
    Prepare();
    return Fitting(colours, scale);
}

const Region& Texture::White(float scale) const {
    if (white.empty()) {
        Pixels pixels = Rasterise();
        for (std::uint32_t& pixel : pixels.data) pixel = (pixel >> 24) * 0x0101'0101;
        white = Store(std::move(pixels));
    }
    return Fitting(white, scale);
}

}   // namespace engine
