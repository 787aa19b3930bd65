// Draws into a PNG file and reads its pixels back. To keep the pictures, name a folder in the
// environment: KEEP_PICTURES=build build/debug/tests-engine-render
#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Painter.h"
#include "engine/render/Renderer.h"
#include "engine/render/Renderers.h"
#include "engine/render/Screen.h"
#include "engine/render/Sprite.h"
#include "engine/render/Texture.h"
#include "engine/scene/Scene.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <string>

// Derived tests fill the scene or call the painter, let Draw make the picture, and then read it
// with At or Shows, which need a picture that was loaded. Members go in reverse order of
// declaration: the sprites first, then the scene, the renderers and the screen, so these sprites
// do not outlive the screen.
class PictureTest : public testing::Test {
protected:
    explicit PictureTest(glm::ivec2 size = {200, 1920}) : screen({.size = size}) {   // a pixel is a reference unit
        std::filesystem::create_directories(folder);
        scene.Create("Camera").Add<engine::Camera>().GetTransform().SetLocalPosition({0, 0, -10});
    }
    ~PictureTest() override {
        SDL_FreeSurface(picture);
        std::filesystem::remove_all(folder);
    }

    // The text starts among the attributes of the svg tag and must close that tag itself, as in
    // viewBox="0 0 40 40"><rect/>. The stream is a temporary, so the file is complete before it is
    // read. Another call overwrites it.
    const engine::Sprite& MakeSprite(const std::string& inside) {
        std::ofstream(folder / "sprite.svg") << "<svg " << inside << "</svg>";
        // Each sprite has its own allocation, so references handed out earlier stay valid when the
        // vector grows.
        auto& sprite = *sprites.emplace_back(std::make_unique<engine::Sprite>());
        sprite.ReadFile(folder / "sprite.svg", foundation::Where("sprite.svg"));
        sprite.GetTexture().Prepare();
        return sprite;
    }

    void Draw(const engine::Screen::Draw& draw) {
        const char* kept = std::getenv("KEEP_PICTURES");
        const auto file = (kept ? kept : folder) / (folder.filename().string() + ".png");
        screen.Save(file, draw);
        SDL_FreeSurface(picture);
        picture = IMG_Load(file.c_str());
        ASSERT_TRUE(picture);
        // Tests name pixels by the units they drew at, which holds only if the picture has the
        // size of the screen.
        ASSERT_EQ(glm::ivec2(picture->w, picture->h), screen.Size());
    }
    void DrawWorld() {
        Draw([this](engine::Painter& painter) { renderers.Draw(painter); });
    }

    // Counted from the top left, as in an image editor.
    engine::Colour At(int x, int y) const {
        std::uint32_t pixel = 0;
        // Rows may be padded, so the step from one to the next is the pitch in bytes, not the
        // width.
        const auto* row = static_cast<const std::uint8_t*>(picture->pixels) + y * picture->pitch;
        // A pixel may take fewer than four bytes; the rest of the number keeps the zeros it began
        // with.
        std::memcpy(&pixel, row + x * picture->format->BytesPerPixel, picture->format->BytesPerPixel);
        std::uint8_t r = 0, g = 0, b = 0;
        SDL_GetRGB(pixel, picture->format, &r, &g, &b);
        return {static_cast<float>(r) / 255, static_cast<float>(g) / 255, static_cast<float>(b) / 255};
    }
    testing::AssertionResult Shows(int x, int y, std::string_view expected) const {
        const auto drawn = At(x, y), wanted = *engine::Colour::Parse(expected);
        // The channel that is furthest off decides. Of 255 steps, a difference of 7 passes and one
        // of 8 fails. Alpha plays no part.
        const float error =
            std::max({std::abs(drawn.r - wanted.r), std::abs(drawn.g - wanted.g), std::abs(drawn.b - wanted.b)});
        if (error < 0.03f) return testing::AssertionSuccess();   // no visible difference
        return testing::AssertionFailure() << drawn.Text() << " at " << x << ", " << y << " instead of " << expected;
    }

    // Named after the running test, so that differently named tests do not overwrite each other's
    // files. Its last part also names the PNG.
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() /
        (std::string("picture-test-") + testing::UnitTest::GetInstance()->current_test_info()->name());
    engine::Screen screen;
    engine::Renderers renderers;
    engine::Scene scene;

private:
    std::vector<std::unique_ptr<engine::Sprite>> sprites;
    SDL_Surface* picture = nullptr;
};
