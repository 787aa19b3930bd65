/*
 * Checks what images, sliders, materials and texts paint. Each test changes a widget, paints a
 * frame with Drawn and compares the names, places, sizes and colours recorded in painter.calls.
 * Sizes in the JSON are in canvas units, two to a pixel, while the painter's are in pixels.
 */
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

using ImageTest = UiTest;

TEST_F(ImageTest, WithoutASizeItUsesItsSpritesSizeAndPivot) {
    Add<Image>("icon", canvas, R"({"sprite": "icon"})");
    EXPECT_THAT(Drawn(), ElementsAre("icon"));
    // This is a corner of the picture: the sprite's pivot lies 5 pixels further in both
    // directions, on the middle of the canvas at (270, 480).
    EXPECT_EQ(painter.calls[0].at, glm::vec2(265, 475));
    EXPECT_EQ(painter.calls[0].size, glm::vec2(50, 25));
}

TEST_F(ImageTest, ASliderFillsItsImageAndStopsAtTheEnds) {
    SceneObject& object = scene.Instantiate(assets->Load<Prefab>("Bar"), &canvas->Object());
    Slider& slider = *object.Get<Slider>();
    // An empty slider paints nothing at all, which counts as a width of 0.
    const auto width = [&] {
        Drawn();
        return painter.calls.empty() ? 0 : painter.calls[0].size.x;
    };
    EXPECT_EQ(width(), 0);
    slider.SetValue(0.01f);
    // A hundredth of 100 pixels would be 1, but the two ends of the sliced sprite need 8.
    EXPECT_EQ(width(), 8);   // both ends stay whole
    slider.SetValue(0.5f);
    EXPECT_EQ(width(), 50);
    slider.SetValue(1.25f);
    EXPECT_EQ(width(), 100);
    // Only the picture stops at the end; the value itself is kept as it was set.
    EXPECT_EQ(slider.Value(), 1.25f);
    object.GetBelow<Image>()->SetSprite(&LoadSprite("icon"));   // no slices: it is cut
    slider.SetValue(0.25f);
    EXPECT_EQ(width(), 25);
    EXPECT_EQ(painter.calls[0].what, "part");
}

TEST_F(ImageTest, AMaterialBlendsTwoPicturesOrUncoversOne) {
    Image& island = Add<Image>("island", canvas, R"({"sprite": "icon", "material": "Reveal"})");
    Image& other = Add<Image>("other", canvas, R"({"sprite": "icon", "material": "Path"})");
    EXPECT_THAT(Drawn(), ElementsAre("icon", "icon"));
    island.OwnMaterial().SetTexture("_Second", &LoadSprite("bar"));
    island.OwnMaterial().SetFloat("_Progress", 0.25f);
    other.OwnMaterial().SetFloat("_Progress", 0.5f);
    // The second picture is painted first and the icon over it, with the progress as its alpha.
    // The other material shows half of its icon, 12.5 of 25 pixels in height.
    EXPECT_THAT(Drawn(), ElementsAre("bar", "icon", "part"));
    EXPECT_FLOAT_EQ(painter.calls[1].colour.a, 0.25f);
    EXPECT_EQ(painter.calls[2].size, glm::vec2(50, 12.5f));
}

class TextTest : public UiTest {
protected:
    Text& text = Add<Text>("text", canvas, R"({"fontSize": 40})");
};

TEST_F(TextTest, AnIconIsCentredTogetherWithTheText) {
    Text& amount = Add<Text>("amount", canvas, R"({"fontSize": 40, "icon": "icon"})");
    for (const std::string digits : {"7", "888888"}) {
        amount.SetText(digits);
        ASSERT_THAT(Drawn(), ElementsAre("icon", digits));
        const auto &icon = painter.calls[0], &number = painter.calls[1];
        // A letter is half its size wide, so this is the right end of the text. The icon's left
        // end and this one must lie equally far from the widget's position, for one digit as for
        // six.
        const float end = number.at.x + static_cast<float>(digits.size()) * number.size.y / 2;
        EXPECT_FLOAT_EQ((icon.at.x + end) / 2, amount.GetTransform().Position().x);
        EXPECT_GT(number.at.x, icon.at.x + icon.size.x);
    }
}

TEST_F(TextTest, TagsSplitRunsAndUnknownTagsStayText) {
    // An empty line gives no run, a tag with an unknown name or an unreadable value stays as text,
    // and a closing tag without an opening one disappears.
    static const std::pair<const char*, std::vector<std::string>> cases[] = {
        {"plain", {"plain"}},
        {"<size=20>a</size>b", {"a", "b"}},
        {"a<color=red>b<color=#00FF00>c</color>d</color>", {"a", "b", "c", "d"}},
        {"<b>bold</b>", {"bold", "bold"}},   // drawn twice
        {"one\n\ntwo", {"one", "two"}},
        {"2 < 3 <size=x> <colour=red>", {"2 < 3 <size=x> <colour=red>"}},
        {"</b>open <", {"open <"}},
    };
    for (const auto& [markup, runs] : cases) {
        text.SetText(markup);
        EXPECT_EQ(Drawn(), runs) << markup;
    }
    text.SetText("a<color=red>b<color=#00FF00>c</color>d</color>");
    Drawn();
    EXPECT_EQ(painter.calls[2].colour, (Colour{0, 1, 0, 1}));
    // The end of the inner colour brings back the outer red, not the colour of the text.
    EXPECT_EQ(painter.calls[3].colour, (Colour{1, 0, 0, 1}));
}

TEST_F(TextTest, IsCentredOnItsCapitalsAndShrinksToFit) {
    text.SetText("1234");
    Drawn();
    EXPECT_NEAR(painter.calls[0].at.x, 270 - 20, 0.01);   // a letter is half its size wide, in pixels 10
    EXPECT_NEAR(painter.calls[0].at.y, 480 - 0.27 * 20, 0.01);
    // The box is now 20 pixels wide and the text 40, so the size is halved from 20 to 10.
    text.SetSizeDelta({40, 40});
    Drawn();
    EXPECT_EQ(painter.calls[0].size.y, 10);
    text.SetText("1\n2");
    Drawn();
    // One letter a line fits into the narrow box, so the size is 20 again and the lines are 24
    // pixels apart.
    EXPECT_NEAR(painter.calls[0].at.y - painter.calls[1].at.y, 1.2 * 20, 0.01);
}

}   // namespace
