/*
 * Rasterises an SVG at the screen's resolution on first use and picks a stored size by drawing
 * scale. Both accessors go through Prepare, which does its work only while there are no colour
 * regions. Prepare also saves how much light each pixel takes, from which White later builds its
 * copy without rasterising again.
 */
#include "engine/render/Texture.h"

#include "engine/render/Screen.h"
#include "engine/render/Svg.h"

#include <glm/common.hpp>

#include <algorithm>

namespace engine {

namespace {

// Backgrounds are never drawn small.
bool IsBackground(const Pixels& pixels) {
    return pixels.width > 1024 || pixels.height > 1024 || pixels.width * pixels.height > 300'000;
}

// Each step down doubles the scale: 0.25 becomes 0.5 and then 1, which is level 2. With a single
// level stored, the answer is that level at any scale.
const Region& LevelFor(const std::vector<Region>& levels, float scale) {
    std::size_t level = 0;
    for (; scale < 0.6f && level + 1 < levels.size(); scale *= 2) ++level;
    return levels[level];
}

// How much of a flash's light a premultiplied pixel takes. The darkest pixels stay dark: a figure whose
// outline fades looks transparent instead of struck.
std::uint8_t LightOf(std::uint32_t pixel) {
    constexpr float darkest = 0.26f, fullyLit = 0.5f;   // values of the brightest channel
    constexpr float outlineGrey = 0.15f;
    const float alpha = static_cast<float>(pixel >> 24);
    if (alpha == 0) return 0;
    // Dividing by alpha undoes the premultiplication, so a faint bright pixel still counts as
    // bright. Opaque black has value 0 and keeps 15% of its alpha: 255 gives 38.
    const float value = static_cast<float>(std::max({pixel & 0xFF, pixel >> 8 & 0xFF, pixel >> 16 & 0xFF})) / alpha;
    const float share = std::clamp((value - darkest) / (fullyLit - darkest), 0.0f, 1.0f);
    return static_cast<std::uint8_t>(alpha * glm::mix(outlineGrey, 1.0f, share));
}

}   // namespace

std::vector<Region> Texture::StoreWithMipLevels(Pixels level) const {
    Atlas& atlas = Screen::Current().GetAtlas();
    const auto store = [&] { return SharesPages() ? atlas.Add(level) : atlas.AddAlone(level, IsTile()); };
    std::vector<Region> levels{store()};
    while (!IsBackground(level) && levels.size() < 3) {
        level = level.Halved();
        levels.push_back(store());
    }
    return levels;
}

void Texture::Prepare() const {
    if (!colours.empty()) return;
    pixels = glm::max(glm::ivec2(glm::round(size * Screen::Current().PixelsPerUnit())), 1);
    Pixels drawn = Svg(file).Rasterise(pixels.x, pixels.y);
    shape.resize(drawn.data.size());
    // Must come before the pixels are moved away below.
    std::ranges::transform(drawn.data, shape.begin(), LightOf);
    colours = StoreWithMipLevels(std::move(drawn));
}

const Region& Texture::Colours(float scale) const {
    Prepare();
    return LevelFor(colours, scale);
}

const Region& Texture::White(float scale) const {
    Prepare();
    if (white.empty()) {
        Pixels filled(pixels.x, pixels.y);
        // Copies the light into all four bytes, which is premultiplied white: 0x80 becomes
        // 0x80808080.
        std::ranges::transform(shape, filled.data.begin(), [](std::uint8_t light) { return light * 0x0101'0101u; });
        white = StoreWithMipLevels(std::move(filled));
    }
    return LevelFor(white, scale);
}

}   // namespace engine
