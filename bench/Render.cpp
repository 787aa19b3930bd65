// A battle's worth of turning sprites, up to the last finished pixel: through the world's renderers, and by SDL's own
// call for each. Mesa draws on all cores, so what the machine does besides counts too.
#include "engine/render/Camera.h"
#include "engine/render/Renderers.h"
#include "engine/render/Screen.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Scene.h"

#include <SDL.h>
#include <SDL_image.h>
#include <benchmark/benchmark.h>

using namespace engine;

namespace {

constexpr int count = 300;
constexpr glm::ivec2 size(540, 960);
const char* const names[] = {"satyr-head", "satyr-arm", "satyr-leg", "satyr-torso", "satyr-head-2"};
// Wraps around after five names, so index 7 gives "satyr-leg".
const char* NameOf(int index) { return names[static_cast<std::size_t>(index) % std::size(names)]; }
// Fifteen columns of 36 pixels and rows of 48, divided as integers: index 17 gives (72, 48). The
// last sprite, 299, starts at (504, 912), still inside the picture.
glm::vec2 PlaceOf(int index) { return {index % 15 * 36, index / 15 * 48}; }

// Reading a pixel back makes SDL send its queued commands and wait for the result. Without it the
// loop would time little more than the queueing.
void Finish(SDL_Renderer* renderer) {
    std::uint32_t pixel = 0;
    const SDL_Rect first{0, 0, 1, 1};
    SDL_RenderReadPixels(renderer, &first, SDL_PIXELFORMAT_RGBA32, &pixel, 4);
}

void DrawSprites(benchmark::State& state) {
    Assets assets(SOURCE_FOLDER "/assets");
    Screen screen({.size = size});
    Renderers renderers;
    Scene scene;
    scene.Create("camera").Add<Camera>();
    std::vector<Transform*> sprites;
    for (int i = 0; i < count; ++i) {
        SceneObject& object = scene.Create("sprite");
        object.Add<SpriteRenderer>().SetSprite(&assets.Load<Sprite>(NameOf(i)));
        // Turns pixels into world units, 0.02 to a pixel, with the picture's middle at the origin:
        // 540 pixels are 10.8 units, half of which is 5.4. Index 0 lands at (-5.4, -9.6).
        object.GetTransform().SetPosition({PlaceOf(i) * 0.02f - glm::vec2(5.4f, 9.6f), 0});
        sprites.push_back(&object.GetTransform());
    }
    const auto draw = [&](Painter& painter) { renderers.Draw(painter); };
    // The first picture is drawn before the timing starts, so the work of first use stays out of
    // it.
    screen.Show(draw);
    SDL_Renderer* renderer = SDL_GetRenderer(SDL_GetWindowFromID(1));
    for (auto _ : state) {
        for (Transform* sprite : sprites) sprite->Turn(1);
        screen.Show(draw);
        Finish(renderer);
    }
}
// Real time, as the processor time of this thread would leave out the drawing done on others.
BENCHMARK(DrawSprites)->Unit(benchmark::kMillisecond)->UseRealTime();

void CopyTextures(benchmark::State& state) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    SDL_Window* window = SDL_CreateWindow("", 0, 0, size.x, size.y, 0);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, SDL_RENDERER_ACCELERATED);
    std::vector<std::pair<SDL_Texture*, SDL_FRect>> sprites;
    for (int i = 0; i < count; ++i) {
        SDL_Texture* texture =
            IMG_LoadTexture(renderer, (std::string(SOURCE_FOLDER "/assets/art/enemies/") + NameOf(i) + ".svg").c_str());
        int width = 0, height = 0;
        SDL_QueryTexture(texture, nullptr, nullptr, &width, &height);
        // Half the texture's size in each direction is drawn.
        sprites.push_back(
            {texture, {PlaceOf(i).x, PlaceOf(i).y, static_cast<float>(width) / 2, static_cast<float>(height) / 2}});
    }
    double degrees = 0;
    for (auto _ : state) {
        ++degrees;
        SDL_RenderClear(renderer);
        for (const auto& [texture, place] : sprites)
            SDL_RenderCopyExF(renderer, texture, nullptr, &place, degrees, nullptr, SDL_FLIP_NONE);
        SDL_RenderPresent(renderer);
        Finish(renderer);
    }
    // Also frees the textures, which belong to the renderer.
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
}
BENCHMARK(CopyTextures)->Unit(benchmark::kMillisecond)->UseRealTime();

}   // namespace
