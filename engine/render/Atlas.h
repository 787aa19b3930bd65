// Pictures on the graphics card. Small ones share a few large textures, so that hundreds of them are drawn in one
// batch.
#pragma once

#include <glm/vec2.hpp>

#include <cstdint>
#include <memory>
#include <vector>

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

// Red, green, blue, alpha by bytes; colours multiplied by their alpha, so that edges stay clean when they are scaled.
struct Pixels {
    int width = 0, height = 0;
    std::vector<std::uint32_t> data;

    Pixels() = default;
    Pixels(int width, int height)
        : width(width), height(height), data(static_cast<std::size_t>(width) * static_cast<std::size_t>(height)) {}
    std::uint32_t& At(int x, int y) { return data[static_cast<std::size_t>(y * width + x)]; }
    std::uint32_t At(int x, int y) const { return data[static_cast<std::size_t>(y * width + x)]; }
    Pixels Halved() const;
};

// A picture's texture coordinates, from 0 to 1, y down.
struct Region {
    SDL_Texture* texture = nullptr;
    glm::vec2 min{0}, max{0};
    glm::vec2 edge{0};   // a transparent margin of half a pixel, which smooths a rotated picture's edge
};

class Atlas {
public:
    explicit Atlas(SDL_Renderer& renderer) : renderer(renderer) {}
    Atlas(const Atlas&) = delete;

    Region Add(const Pixels& pixels);   // on a shared page, unless it is too large
    // On a texture of its own, which takes no more memory than the picture. Tiles have no soft edge: where two of them
    // meet nothing may show through.
    Region AddAlone(const Pixels& pixels, bool isTile = false);
    // A white spot, on the given texture if it has one.
    Region White(SDL_Texture* preferred);

private:
    struct Shelf {
        int top = 0, height = 0, used = 0;
    };
    struct Page {
        SDL_Texture* texture = nullptr;
        std::vector<Shelf> shelves;
        int bottom = 0;
    };

    SDL_Texture* CreateTexture(int width, int height);
    void AddPage();
    Region Write(SDL_Texture* texture, glm::ivec2 textureSize, glm::ivec2 place, const Pixels& pixels, bool isTile);

    SDL_Renderer& renderer;   // destroys the textures with itself
    std::vector<Page> pages;
};

}   // namespace engine
