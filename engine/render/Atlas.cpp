/*
 * Packs pictures into textures and hands back the coordinates to draw them with. Small ones go
 * side by side on shelves of the newest shared page, and a new page is begun when neither a shelf
 * nor the space below has room; large ones get a texture of their own. Both ways end in Write,
 * which adds the border and uploads. Each page starts with a white square, so that plain areas can
 * be drawn from the same texture as pictures.
 */
#include "engine/render/Atlas.h"

#include "engine/render/CheckSdl.h"

#include <glm/common.hpp>

#include <algorithm>

namespace engine {

namespace {

constexpr int pageSize = 2048;
constexpr int border = 1;   // transparent or repeated edge pixels, so that neighbours never bleed in
constexpr int whiteSize = 4;

// Larger pictures are few in a frame, and their tall shelves would leave half of a page empty.
bool FitsSharedPage(const Pixels& pixels) { return pixels.width <= 1024 && pixels.height <= 200; }

// Shelves come in a few heights, each a quarter above the last, so that pictures of similar height fill the same one.
int ShelfHeightFor(int height) {
    // The heights run 8, 10, 12, 15, 18, 22, 27, 33, 41 and so on: a picture 32 pixels high needs
    // 34 with its border and lands on a shelf of 41. A start below 4 would never grow, as a
    // quarter of it is 0 in whole numbers.
    int shelf = 8;
    while (shelf < height) shelf += shelf / 4;
    return shelf;
}

}   // namespace

Pixels Pixels::Halved() const {
    Pixels half(std::max(1, width / 2), std::max(1, height / 2));
    for (int y = 0; y < half.height; ++y) {
        for (int x = 0; x < half.width; ++x) {
            // Clamped for a side of one pixel, which can't shrink further and is averaged with
            // itself. With any other odd side the last row or column is left out.
            const int right = std::min(2 * x + 1, width - 1), below = std::min(2 * y + 1, height - 1);
            const std::uint32_t four[] = {At(2 * x, 2 * y), At(right, 2 * y), At(2 * x, below), At(right, below)};
            // Two bytes at a time, with room above each for the sum.
            std::uint32_t even = 0x0002'0002, odd = 0x0002'0002;
            for (const std::uint32_t pixel : four) {
                even += pixel & 0x00FF'00FF;
                odd += pixel >> 8 & 0x00FF'00FF;
            }
            // The 2 that each sum began with rounds to the nearest: 255, 255, 0 and 0 add up to
            // 512, which gives 128. The masks remove the low bits that the upper sum shifts into
            // the lower one's place.
            half.At(x, y) = (even >> 2 & 0x00FF'00FF) | (odd >> 2 & 0x00FF'00FF) << 8;
        }
    }
    return half;
}

SDL_Texture* Atlas::CreateTexture(int width, int height) {
    auto* texture =
        CheckSdl(SDL_CreateTexture(&renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height));
    // The colours are already multiplied by their alpha, so the source counts in full; SDL's usual
    // blend mode would multiply a second time and darken soft edges.
    const auto mode =
        SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                                   SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
    CheckSdl(SDL_SetTextureBlendMode(texture, mode));
    CheckSdl(SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear));
    return texture;
}

void Atlas::AddPage() {
    // The page has to be in the list before Add is called, or Add would find no page and call back
    // here without end.
    pages.push_back({.texture = CreateTexture(pageSize, pageSize)});
    Pixels white(whiteSize, whiteSize);
    std::ranges::fill(white.data, 0xFFFF'FFFF);
    Add(white);
}

Region Atlas::Write(SDL_Texture* texture, glm::ivec2 textureSize, glm::ivec2 place, const Pixels& pixels, bool isTile) {
    Pixels framed(pixels.width + 2 * border, pixels.height + 2 * border);
    for (int y = 0; y < framed.height; ++y) {
        for (int x = 0; x < framed.width; ++x) {
            const glm::ivec2 at(x - border, y - border);
            // Inside the picture this changes nothing; on the border it finds the closest edge
            // pixel. Tiles repeat that pixel, while for others the border stays at 0, which is
            // transparent.
            const glm::ivec2 nearest = glm::clamp(at, glm::ivec2(0), glm::ivec2(pixels.width, pixels.height) - 1);
            if (isTile || at == nearest) framed.At(x, y) = pixels.At(nearest.x, nearest.y);
        }
    }
    const SDL_Rect area{place.x, place.y, framed.width, framed.height};
    CheckSdl(SDL_UpdateTexture(texture, &area, framed.data.data(), framed.width * 4));
    const glm::vec2 min = glm::vec2(place + border), size(textureSize);
    // The coordinates leave out the border. Only pictures that aren't tiles get an edge, half a
    // pixel wide and so well within their transparent border.
    return {texture, min / size, (min + glm::vec2(pixels.width, pixels.height)) / size,
            isTile ? glm::vec2(0) : 0.5f / size};
}

Region Atlas::AddAlone(const Pixels& pixels, bool isTile) {
    const glm::ivec2 size(pixels.width + 2 * border, pixels.height + 2 * border);
    return Write(CreateTexture(size.x, size.y), size, {0, 0}, pixels, isTile);
}

Region Atlas::Add(const Pixels& pixels) {
    if (!FitsSharedPage(pixels)) return AddAlone(pixels);
    const glm::ivec2 size(pixels.width + 2 * border, ShelfHeightFor(pixels.height + 2 * border));
    if (pages.empty()) AddPage();
    for (;;) {
        Page& page = pages.back();
        for (Shelf& shelf : page.shelves) {
            // Only shelves of exactly the right height are used, so a low picture never takes up a
            // tall shelf.
            if (shelf.height != size.y || pageSize - shelf.used < size.x) continue;
            const glm::ivec2 place(shelf.used, shelf.top);
            shelf.used += size.x;
            return Write(page.texture, {pageSize, pageSize}, place, pixels, false);
        }
        if (pageSize - page.bottom < size.y) {
            AddPage();
            // AddPage may move the pages in memory, so the loop starts again and fetches the last
            // one anew. An empty page has room for whatever FitsSharedPage lets through, at most
            // 1026 by 235 with border and shelf, so the search ends.
            continue;
        }
        page.shelves.push_back({.top = page.bottom, .height = size.y});
        page.bottom += size.y;
    }
}

Region Atlas::White(SDL_Texture* preferred) {
    if (pages.empty()) AddPage();
    // Textures made by AddAlone aren't pages and have no white square; for them, and for null, the
    // newest page serves.
    const auto own = std::ranges::find(pages, preferred, &Page::texture);
    // The white square comes first on each page. Sample its centre, away from its neighbours.
    const glm::vec2 spot(static_cast<float>(border + whiteSize / 2) / pageSize);
    return {own == pages.end() ? pages.back().texture : preferred, spot, spot};
}

}   // namespace engine
