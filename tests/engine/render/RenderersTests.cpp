/*
 * Checks the components that draw a scene: which sprite ends up in front, how large it is, where
 * lines and particles go, and how the camera maps the world to the screen. Objects are created in
 * the fixture's scene, DrawWorld paints them, and Shows reads the result; bounds, particle counts
 * and conversions are asked for directly. The camera of the fixture looks at the world's origin,
 * which lies at pixel 100, 960, and 100 pixels make a world unit. Sorting layers and the clock are
 * reached through static calls, so they belong to no single scene.
 */
#include "tests/engine/render/PictureTest.h"

#include "engine/render/LineRenderer.h"
#include "engine/render/ParticleRenderer.h"
#include "engine/render/SortingLayers.h"
#include "engine/render/SpriteRenderer.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

using namespace engine;
using foundation::Clock;

namespace {

class RenderersTest : public PictureTest {
protected:
    // The base has already made the folder, so the layers can be written there. They must be
    // loaded before a test names one of them.
    RenderersTest() {
        std::ofstream(folder / "sorting-layers.json") << R"(["Ground", "Units"])";
        SortingLayers::Load(folder / "sorting-layers.json");
    }
    const Sprite& square = MakeSprite(R"(viewBox="0 0 40 40"><rect width="40" height="40" fill="#FFFFFF"/>)");
    // A new renderer stands at its parent's place, by default the origin, so these squares cover
    // each other unless they are moved.
    SpriteRenderer& Add(const Colour& colour, SceneObject* parent = nullptr) {
        auto& renderer = scene.Create("", parent).Add<SpriteRenderer>();
        renderer.SetSprite(&square);
        renderer.colour = colour;
        return renderer;
    }
    // What is in front in the middle of the picture.
    testing::AssertionResult IsInFront(const SpriteRenderer& renderer) {
        DrawWorld();
        return Shows(100, 960, renderer.colour.Text());
    }
};

TEST_F(RenderersTest, LayerThenOrderThenHierarchyDecideWhatIsInFront) {
    // Blue is a child of red and so comes right after it. Green, created as a root of its own,
    // comes last and is in front.
    auto &red = Add({1, 0, 0, 1}), &green = Add({0, 1, 0, 1}), &blue = Add({0, 0, 1, 1}, &red.Object());
    EXPECT_TRUE(IsInFront(green));
    // Now the order is green, red, blue, and a child lies over its parent.
    green.Object().SetSiblingIndex(0);
    EXPECT_TRUE(IsInFront(blue));
    red.SetSortingOrder(1);
    EXPECT_TRUE(IsInFront(red));
    // The layer outweighs the order: with -5 in Units, green still covers red with 1 in the layer
    // before it.
    green.SetSortingOrder(-5);
    green.SetSortingLayer("Units");
    EXPECT_TRUE(IsInFront(green));
    green.SetEnabled(false);
    EXPECT_TRUE(IsInFront(red));
    // Blue goes along with its parent and green is disabled, so nothing is left to draw.
    red.Object().Destroy();
    DrawWorld();
    EXPECT_TRUE(Shows(100, 960, "#000000"));
}

TEST_F(RenderersTest, BoundsFollowTheSpritesFrameAndTheCurrentTransform) {
    const Sprite& crate = MakeSprite(R"(viewBox="0 0 168 118"><!-- pivot 84 114 --><!-- frame 4 4 160 110 -->)");
    auto& renderer = Add({});
    const auto expect = [&](glm::vec2 min, glm::vec2 max) {
        const Bounds bounds = renderer.WorldBounds();
        EXPECT_NEAR(glm::distance(bounds.min, min) + glm::distance(bounds.max, max), 0, 1e-4)
            << bounds.min.x << " " << bounds.min.y << " " << bounds.max.x << " " << bounds.max.y;
    };
    renderer.SetSprite(&crate);
    // The frame runs from 4 to 164 across and from 4 to 114 down. Seen from the pivot at 84, 114
    // that is 80 to either side and 110 up, or 0.8 and 1.1 world units. The margin of 4 outside
    // the frame does not count.
    expect({-0.8f, 0}, {0.8f, 1.1f});
    renderer.GetTransform().SetPosition({5, 0, 0});
    renderer.GetTransform().SetEulerAngles({0, 0, 90});
    // A quarter turn sends up to the left: x goes from 5 - 1.1 to 5, and the width now lies along
    // y.
    expect({3.9f, -0.8f}, {5, 0.8f});
    // Without a sprite, the renderer keeps the size and pivot it had.
    renderer.SetSprite(nullptr);
    expect({3.9f, -0.8f}, {5, 0.8f});
    renderer.SetSize({4, 1.1f});
    // The new width of 4 spreads evenly about the pivot, which stays in the middle of the bottom
    // edge.
    expect({3.9f, -2}, {5, 2});
}

TEST_F(RenderersTest, ALineRunsFromPointToPoint) {
    auto& line = scene.Create("beam").Add<LineRenderer>();
    line.sprite = &square;
    line.width = 0.1f;
    line.from = {-0.5f, 0};
    line.to = {0.5f, 1};
    DrawWorld();
    // The line goes from pixel 50, 960 to 150, 860 and reaches 5 to either side. The fourth point
    // is 10 to the right of it, so about 7 away at a right angle. The last two lie about 7 beyond
    // its ends, which must not stick out.
    for (const auto& [x, y, colour] : {std::tuple(55, 955, "#FFFFFF"),
                                       {100, 910, "#FFFFFF"},
                                       {145, 865, "#FFFFFF"},
                                       {110, 910, "#000000"},
                                       {45, 965, "#000000"},
                                       {155, 855, "#000000"}})
        EXPECT_TRUE(Shows(x, y, colour));
}

TEST_F(RenderersTest, ParticlesEndAtTheirFloor) {
    auto& particles = scene.Create("rain").Add<ParticleRenderer>();
    particles.GetTransform().SetPosition({0, 3, 0});
    particles.burst = 1;
    particles.life = {9, 9};
    particles.speed = {10, 10};
    particles.direction = {270, 270};
    particles.floor = 1.5f;
    particles.Play();
    // Falling at 10 units a second, the particle goes from 3 to 2 in the first frame and to 1 in
    // the second, which is below the floor of 1.5. Its life of 9 seconds would have lasted much
    // longer.
    for (const std::size_t left : {1u, 0u}) {
        Clock::NextFrame(0.1f);
        scene.RunLateFrame();
        EXPECT_EQ(particles.Count(), left);
    }
}

TEST_F(RenderersTest, ParticlesFinishAfterTheStopAndOnlyInGameTime) {
    auto& particles = scene.Create("smoke").Add<ParticleRenderer>();
    particles.burst = 3;
    particles.rate = 10;
    particles.life = {0.5f, 0.5f};
    const auto pass = [&](int frames) {
        for (; frames > 0; --frames) {
            Clock::NextFrame(0.1f);
            scene.RunLateFrame();
        }
        return particles.Count();
    };
    EXPECT_EQ(pass(10), 0u);
    particles.Play();
    // The burst of 3, and one more in each of the three frames of 0.1 seconds.
    EXPECT_EQ(pass(3), 6u);
    // The burst is long over. At 10 a second and half a second of life, 5 are alive at a time.
    EXPECT_EQ(pass(10), 5u);
    Clock::SetScale(0);
    EXPECT_EQ(pass(10), 5u);
    Clock::SetScale(1);
    particles.Stop();
    // No new ones come, and the two oldest end in these two frames.
    EXPECT_EQ(pass(2), 3u);
    EXPECT_EQ(pass(5), 0u);
}

TEST_F(RenderersTest, TheCameraConvertsBetweenWorldAndScreen) {
    Camera& camera = *Camera::Main();
    camera.GetTransform().SetPosition({3, 1, -10});
    EXPECT_EQ(camera.ViewportToWorld({0.5f, 0.5f, 0}), glm::vec3(3, 1, -10));
    // The picture is 2 by 19.2 world units, so its top right corner is 1 and 9.6 away from the
    // camera at 3, 1. A depth of 10 leads from z -10 to 0.
    const glm::vec3 corner = camera.ScreenToWorld({200, 1920, 10});
    EXPECT_NEAR(glm::distance(corner, glm::vec3(4, 10.6f, 0)), 0, 1e-4);
    EXPECT_NEAR(glm::distance(camera.WorldToScreen(corner), glm::vec3(200, 1920, 10)), 0, 1e-2);

    Add({1, 0, 0, 1}).GetTransform().SetPosition({3.5f, 2, 0});
    DrawWorld();
    // The square stands 0.5 to the right of the camera and 1 above it, so its middle is at 100 +
    // 50 and 960 - 100. It begins at x 130.
    EXPECT_TRUE(Shows(150, 860, "#FF0000"));
    EXPECT_TRUE(Shows(125, 860, "#000000"));
}

TEST_F(RenderersTest, AMistakeInTheDataIsNamedWithItsPlace) {
    try {
        // There is a width but no viewBox, and the size is read from the viewBox alone.
        MakeSprite(R"(width="40">)");
        ADD_FAILURE();
    } catch (const foundation::DataError& error) {
        EXPECT_STREQ(error.what(), "sprite.svg needs a size: viewBox=\"0 0 WIDTH HEIGHT\"");
    }
    // This renderer belongs to no object; its fields can be read from data all the same.
    SpriteRenderer renderer;
    for (const auto& [fields, mistake] :
         {std::pair(R"({"sortingLayer": "Sky"})", "a: sortingLayer names \"Sky\", which is no sorting layer"),
          {R"({"colour": "red"})", "a: colour must be a colour such as \"#FFC83A\" or \"#FFC83A80\", not \"red\""}}) {
        try {
            foundation::ReadFields(foundation::Json::parse(fields), &renderer, SpriteRenderer::Fields(),
                                   foundation::Where("a"));
            ADD_FAILURE();
        } catch (const foundation::DataError& error) {
            EXPECT_STREQ(error.what(), mistake);
        }
    }
}

}   // namespace
