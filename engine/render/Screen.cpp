#include "engine/render/Screen.h"

#include "engine/render/CheckSdl.h"
#include "engine/render/ScreenPainter.h"
#include "foundation/Log.h"

#include <SDL_image.h>

#include <algorithm>
#include <utility>

namespace engine {

namespace {

constexpr glm::ivec2 reference(1080, 1920);

// The largest size with the reference's aspect ratio that fits, its width rounded down. Such a size fits into itself,
// or the picture would be a pixel narrower than the window that was made for it.
glm::ivec2 Fitted(int width, int height) {
    if (height * reference.x / reference.y > width) height = ((width + 1) * reference.y - 1) / reference.x;
    return {height * reference.x / reference.y, height};
}

void SetIcon(SDL_Window& window, const std::filesystem::path& file) {
    foundation::Log::Guard(file.string(), [&] {   // the game runs without its icon, too
        const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> icon(CheckSdl(IMG_Load(file.c_str())),
                                                                            &SDL_FreeSurface);
        SDL_SetWindowIcon(&window, icon.get());
    });
}

}   // namespace

Screen::Screen(Settings given) : settings(std::move(given)), size(settings.size) {
    if (size == glm::ivec2(0)) size = reference;
    painter = std::make_unique<ScreenPainter>(*this, settings.font);
    if (settings.isVisible) Open();
}

Screen::~Screen() {
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
}

void Screen::Open() {
    if (renderer) return;
    if (!settings.isVisible) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    CheckSdl(SDL_InitSubSystem(SDL_INIT_VIDEO));
    SDL_GL_LoadLibrary(nullptr);   // never unloaded: drivers load slowly, and some leak on unloading
    const bool isFree = settings.isVisible && settings.size == glm::ivec2(0);
    if (isFree) {
        SDL_Rect room{};
        CheckSdl(SDL_GetDisplayUsableBounds(0, &room));
        size = Fitted(room.w, room.h - 40);   // less a title bar
    }
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    // Hidden until there is a picture to show, so that the player never sees it black.
    window = CheckSdl(SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x,
                                       size.y, SDL_WINDOW_HIDDEN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
    if (settings.isVisible && !settings.icon.empty()) SetIcon(*window, settings.icon);
    renderer = CheckSdl(SDL_CreateRenderer(
        window, -1,
        SDL_RENDERER_ACCELERATED | SDL_RENDERER_TARGETTEXTURE | (settings.isVisible ? SDL_RENDERER_PRESENTVSYNC : 0)));
    if (isFree) {   // a dense display has more pixels than the window's size says
        CheckSdl(SDL_GetRendererOutputSize(renderer, &size.x, &size.y));
        size = Fitted(size.x, size.y);
    }
    CheckSdl(SDL_RenderSetLogicalSize(renderer, size.x, size.y));
    atlas = std::make_unique<Atlas>(*renderer);
}

Painter& Screen::GetPainter() { return *painter; }

Atlas& Screen::GetAtlas() {
    Open();
    return *atlas;
}

void Screen::Show(const Draw& draw) {
    Open();
    Paint(draw);
    if (!std::exchange(isRevealed, true)) SDL_ShowWindow(window);
    SDL_RenderPresent(renderer);
}

void Screen::Paint(const Draw& draw) {
    CheckSdl(SDL_SetRenderDrawColor(renderer, 0, 0, 0, 255));
    CheckSdl(SDL_RenderClear(renderer));
    if (draw) {
        painter->Begin();
        draw(*painter);
    }
    painter->Submit(*renderer);
}

void Screen::Save(const std::filesystem::path& file, const Draw& draw) {
    Open();
    const std::unique_ptr<SDL_Texture, decltype(&SDL_DestroyTexture)> picture(
        CheckSdl(SDL_CreateTexture(renderer, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_TARGET, size.x, size.y)),
        &SDL_DestroyTexture);
    CheckSdl(SDL_SetRenderTarget(renderer, picture.get()));
    Paint(draw);
    const std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> pixels(
        CheckSdl(SDL_CreateRGBSurfaceWithFormat(0, size.x, size.y, 24, SDL_PIXELFORMAT_RGB24)), &SDL_FreeSurface);
    CheckSdl(SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGB24, pixels->pixels, pixels->pitch));
    CheckSdl(SDL_SetRenderTarget(renderer, nullptr));
    CheckSdl(IMG_SavePNG(pixels.get(), file.c_str()));
}

}   // namespace engine
