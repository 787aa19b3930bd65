// The window and the picture in it.
//
// The picture's size in pixels is settled when the screen is made: 1920 reference units high, and everything drawn is
// rasterised for it. A window of another size shows the same picture scaled, with bars beside it.
//
// A screen for tests opens no window. It creates its renderer when the first picture is needed.
#pragma once

#include "engine/render/Atlas.h"
#include "engine/render/Painter.h"
#include "foundation/Reachable.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

struct SDL_Window;

namespace engine {

class Screen : public foundation::Reachable<Screen> {
public:
    struct Settings {
        std::string title;
        std::filesystem::path icon;   // a picture file, or none
        glm::ivec2 size{0};           // zeros: as large as the display allows
        bool isVisible = false;
        std::filesystem::path font = "/usr/share/fonts/truetype/woowa-bm/BMJUA_ttf.ttf";
    };
    explicit Screen(Settings settings);
    ~Screen();
    static bool IsOpen() { return current && current->renderer; }

    glm::ivec2 Size() const { return size; }
    float PixelsPerUnit() const { return static_cast<float>(size.y) / 1920; }
    Painter& GetPainter();
    Atlas& GetAtlas();

    using Draw = std::function<void(Painter&)>;   // an empty one repeats the last picture
    void Show(const Draw& draw);
    // Draws into a PNG file instead of the window.
    void Save(const std::filesystem::path& file, const Draw& draw);

private:
    void Open();
    void Paint(const Draw& draw);

    Settings settings;
    glm::ivec2 size;
    SDL_Window* window = nullptr;
    bool isRevealed = false;
    SDL_Renderer* renderer = nullptr;
    std::unique_ptr<Atlas> atlas;
    std::unique_ptr<class ScreenPainter> painter;
};

}   // namespace engine
