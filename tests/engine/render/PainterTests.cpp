/*
 * Draws sprites, rectangles and text with a Painter into a picture of 200 by 1920 units and checks
 * single pixels of it. A drawing test makes its sprites from short SVG texts, hands Draw a
 * function that calls the painter, and then asks Shows about spots in the picture that the latest
 * Draw left. The painter counts y upwards from the bottom, while Shows counts it downwards from
 * the top. Place turns one into the other for sprites and text; rectangles and clips are given in
 * the painter's own count.
 */
#include "tests/engine/render/PictureTest.h"

#include <glm/gtc/matrix_transform.hpp>

using namespace engine;

namespace {

constexpr Colour white{}, red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};

// Where a thing stands, counted from the top left.
glm::mat4 Place(float x, float y, float scale = 1, float degrees = 0) {
    // The rightmost step acts first: a sprite is scaled, then turned counterclockwise about its
    // pivot, then moved. If the move came before the turn, the place itself would swing around the
    // picture's corner.
    const glm::mat4 at = glm::translate(glm::mat4(1), {x, 1920 - y, 0});
    return glm::scale(glm::rotate(at, glm::radians(degrees), {0, 0, 1}), glm::vec3(scale));
}

class PainterTest : public PictureTest {};

TEST_F(PainterTest, ASpriteTurnsAndGrowsAboutItsPivot) {
    // The pivot is the bottom left corner, so at 20, 100 the flag covers x 20 to 60 and y 60 to
    // 100, with the blue quarter at its top left.
    const Sprite& flag =
        MakeSprite(R"(viewBox="0 0 40 40"><!-- pivot 0 40 --><rect width="40" height="40" fill="#FF8040"/>
                           <rect width="20" height="20" fill="#0000FF"/>)");
    Draw([&](Painter& painter) {
        painter.DrawSprite(flag, Place(20, 100), white);
        // Twice as large and turned by 90 degrees, the flag covers x 20 to 100 and y 120 to 200.
        // Its blue quarter now lies at x 20 to 60 and y 160 to 200.
        painter.DrawSprite(flag, Place(100, 200, 2, 90), white);
        painter.DrawSprite(flag, Place(20, 300), {1, 1, 1, 0.5f});
    });
    EXPECT_TRUE(Shows(25, 65, "#0000FF"));
    EXPECT_TRUE(Shows(55, 65, "#FF8040"));
    EXPECT_TRUE(Shows(25, 95, "#FF8040"));
    EXPECT_TRUE(Shows(65, 105, "#000000"));
    EXPECT_TRUE(Shows(30, 190, "#0000FF"));   // what was up is left now
    EXPECT_TRUE(Shows(90, 190, "#FF8040"));
    // Half of #FF8040 over black: 255, 128 and 64 come down to about 128, 64 and 32.
    EXPECT_TRUE(Shows(25, 295, "#804020"));
}

TEST_F(PainterTest, AFillColoursTheShapeByItsShare) {
    const Sprite& disc = MakeSprite(R"(viewBox="0 0 40 40"><circle cx="20" cy="20" r="20" fill="#0000FF"/>)");
    Draw([&](Painter& painter) {
        // The green ground shows through wherever a disc is transparent, which black could not
        // tell apart from a darker colour.
        painter.DrawRectangle(glm::mat4(1), {0, 0}, {200, 1920}, green);
        painter.DrawSprite(disc, Place(50, 100), white, {red, 1});
        painter.DrawSprite(disc, Place(100, 100), white, {red, 0.5f});
        painter.DrawSprite(disc, Place(150, 100), {1, 1, 1, 0.5f}, {red, 1});
    });
    EXPECT_TRUE(Shows(50, 100, "#FF0000"));
    EXPECT_TRUE(Shows(100, 100, "#800080"));
    // The fill has replaced the blue altogether before the alpha of the tint applies, so half red
    // lies over half green and no blue is left.
    EXPECT_TRUE(Shows(150, 100, "#808000"));
    // This is 18 from the disc's middle both ways, so about 25 off and beyond its radius of 20. A
    // fill must not colour what the sprite leaves transparent.
    EXPECT_TRUE(Shows(32, 82, "#00FF00"));
}

TEST_F(PainterTest, AFillLeavesTheOutlineDark) {
    const Sprite& box = MakeSprite(R"(viewBox="0 0 40 40"><rect width="40" height="40" fill="#2A1A3E"/>
                                      <rect x="10" y="10" width="20" height="20" fill="#564595"/>)");
    Draw([&](Painter& painter) { painter.DrawSprite(box, Place(50, 100), white, {white, 1}); });
    EXPECT_TRUE(Shows(50, 100, "#FFFFFF"));
    // At x 35 lies the dark rim, which spans x 30 to 40. Even a full white fill takes it no
    // further than a grey of 38 out of 255, while the lighter inside turns pure white.
    EXPECT_TRUE(Shows(35, 100, "#262626"));
}

TEST_F(PainterTest, SlicesKeepTheirSizeWhileTheRestIsStretched) {
    const Sprite& button = MakeSprite(R"(viewBox="0 0 60 40"><!-- slices 20 10 10 10 -->
        <rect width="60" height="40" fill="#FF0000"/><rect x="20" y="10" width="30" height="20" fill="#0000FF"/>)");
    // The box reaches from its bottom left corner at 0, 100 up to y 20. With borders of 20 on the
    // left and 10 elsewhere, the blue covers x 20 to 170 and y 30 to 90. Plain stretching by 3 and
    // 2 would start it at x 60 and y 40 instead.
    Draw([&](Painter& painter) { painter.DrawSprite(button, Place(0, 100), {0, 0}, {180, 80}, white); });
    for (const auto& [x, y, colour] : {std::tuple(18, 60, "#FF0000"),
                                       {22, 60, "#0000FF"},
                                       {165, 60, "#0000FF"},
                                       {172, 60, "#FF0000"},
                                       {90, 28, "#FF0000"},
                                       {90, 32, "#0000FF"},
                                       {90, 88, "#0000FF"},
                                       {90, 92, "#FF0000"},
                                       {181, 60, "#000000"}})
        EXPECT_TRUE(Shows(x, y, colour));
}

// Each further page takes 17 MB, however little is on it.
TEST_F(PainterTest, SmallSpritesOfAllHeightsShareAPageThatLargeOnesStayOff) {
    const auto textureOf = [&](int width, int height, float scale) {
        const std::string viewBox = "viewBox=\"0 0 " + std::to_string(width) + " " + std::to_string(height) + "\">";
        return MakeSprite(viewBox).GetTexture().Colours(scale).texture;
    };
    const SDL_Texture* const page = textureOf(20, 20, 1);
    for (int height = 24; height < 200; height += 4) ASSERT_EQ(textureOf(20, height, 1), page) << height;
    // At a quarter this sprite comes to 112.5 by 125, lower than the tallest ones of the loop, and
    // still it must not land on their page.
    EXPECT_NE(textureOf(450, 500, 0.25f), page);
}

TEST_F(PainterTest, ClipsNest) {
    const auto fill = [](Painter& painter, const Colour& colour) {
        painter.DrawRectangle(glm::mat4(1), {0, 0}, {200, 1920}, colour);
    };
    Draw([&](Painter& painter) {
        painter.PushClip({0, 1820}, {100, 100});
        fill(painter, red);
        // A clip cuts down the one around it: x 50 to 150 within x 0 to 100 leaves 50 to 100, so x
        // 125 stays black.
        painter.PushClip({50, 1820}, {100, 100});
        fill(painter, green);
        // This one has nothing in common with the clips around it. If an empty rest counted as no
        // clip, the white would cover the whole picture.
        painter.PushClip({0, 0}, {10, 10});
        fill(painter, white);
        painter.PopClip();
        painter.PopClip();
        // After two pops the first clip holds again, so this strip along the top ends at x 100.
        painter.DrawRectangle(glm::mat4(1), {0, 1900}, {200, 20}, blue);
        painter.PopClip();
        painter.DrawRectangle(glm::mat4(1), {190, 0}, {10, 1920}, blue);
    });
    for (const auto& [x, y, colour] : {std::tuple(25, 50, "#FF0000"),
                                       {75, 50, "#00FF00"},
                                       {125, 50, "#000000"},
                                       {75, 10, "#0000FF"},
                                       {125, 10, "#000000"},
                                       {195, 500, "#0000FF"}})
        EXPECT_TRUE(Shows(x, y, colour));
}

TEST_F(PainterTest, DrawnTextMatchesItsMeasuredWidth) {
    const TextStyle style{.size = 100, .colour = green, .outline = red, .outlineWidth = 5};
    // Without a match the pair stays at 1000 and -1, so the checks below fail instead of passing
    // by chance.
    const auto columns = [&](std::string_view colour) {   // first and last one that shows it
        int first = 1000, last = -1;
        for (int x = 0; x < 200; ++x)
            for (int y = 0; y < 120; ++y)
                if (Shows(x, y, colour)) first = std::min(first, x), last = std::max(last, x);
        return std::pair(first, last);
    };
    const float width = screen.GetPainter().MeasureText("HH", style).x;
    Draw([&](Painter& painter) { painter.DrawText("HH", style, Place(20, 100)); });
    const auto [first, last] = columns("#00FF00");
    const auto [outlineFirst, outlineLast] = columns("#FF0000");
    // The letters' middle, half of first + last, must be the middle of the measured width, 20 +
    // width / 2. Both sides are doubled here.
    EXPECT_NEAR(first + last, 2 * 20 + width, 6);
    EXPECT_GT(last - first, width * 0.8f);
    EXPECT_NEAR(first - outlineFirst, 5, 1);
    EXPECT_NEAR(outlineLast - last, 5, 1);

    // Broken text is drawn as far as it goes.
    Draw([&](Painter& painter) { painter.DrawText("\xC3(\xE2\x82", style, Place(20, 100)); });
    // The first byte wants a different follower than the bracket, and the last two begin a
    // character of three bytes. The bracket between them must still leave green pixels; without
    // any, last would be -1.
    EXPECT_GE(columns("#00FF00").second, 0);
}

}   // namespace
