/*
 * Checks how anchors, pivot, position and size, given in canvas units, lead to world positions in
 * pixels, and how a Layout stacks its children. The tests put widgets on a canvas of 540 by 960
 * pixels, change one property and read the others back. Two units make a pixel, so expected values
 * often differ by that factor.
 */
#include "engine/ui/Layout.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

using RectTransformTest = UiTest;

TEST_F(RectTransformTest, OnACanvasWorldPositionsArePixelsAndLocalUnitsReferenceUnits) {
    auto& corner =
        Add<RectTransform>("corner", canvas, R"({"anchors": [1, 1], "pivot": [1, 1], "size": [100, 50]})", {-20, -10});
    // The pivot lies 20 and 10 units from the corner (540, 960), at (530, 955), and the size is 50
    // by 25 pixels. The corners run from the lower left over the upper left to the lower right.
    EXPECT_THAT(corner.WorldCorners(), ElementsAre(glm::vec3(480, 930, 0), glm::vec3(480, 955, 0),
                                                   glm::vec3(530, 955, 0), glm::vec3(530, 930, 0)));
    // Local positions count from the pivot: 25 pixels below it are -50 units.
    EXPECT_EQ(corner.GetTransform().ToLocal({530, 930, 0}), glm::vec3(0, -50, 0));
    EXPECT_TRUE(corner.Contains({481, 931}));
    EXPECT_FALSE(corner.Contains({479, 931}));
    EXPECT_EQ(canvases.SafeArea().min, glm::vec2(0, 20));
    EXPECT_EQ(canvases.SafeArea().max, glm::vec2(540, 910));
}

TEST_F(RectTransformTest, AWidgetGoesToAPixelAndKeepsItsAnchors) {
    auto& panel = Add<RectTransform>("panel", canvas, R"({"anchors": [0, 0, 1, 0.5]})");
    auto& bar = Add<RectTransform>("bar", &panel, R"({"anchors": [0, 1], "size": [10, 10]})");
    bar.GetTransform().SetPosition({100, 200, 0});
    EXPECT_EQ(bar.GetTransform().Position(), glm::vec3(100, 200, 0));
    // The anchor is the panel's upper left corner at (0, 480), so the place is 100 pixels right of
    // it and 280 below, in units 200 and -560.
    EXPECT_EQ(bar.AnchoredPosition(), glm::vec2(200, -560));   // 480 pixels up, where the panel ends
    panel.SetAnchors({0, 0}, {1, 1});
    EXPECT_EQ(bar.AnchoredPosition(), glm::vec2(200, -560));
    // The panel now reaches up to 960. The anchor has risen by 480 pixels and takes the bar along
    // from 200 to 680.
    EXPECT_EQ(bar.GetTransform().Position(), glm::vec3(100, 680, 0));

    // The rule also holds when a prefab is put there, and when a widget moves to another canvas.
    SceneObject& instance =
        scene.Instantiate(assets->Load<Prefab>("Bar"), {100, 200, 0}, {1, 0, 0, 0}, &panel.Object());
    EXPECT_EQ(instance.GetTransform().Position(), glm::vec3(100, 200, 0));
    instance.SetParent(&Add<Canvas>("other", canvas, R"({"anchors": [0, 0, 0.5, 0.5]})").Object());
    EXPECT_EQ(instance.GetTransform().Position(), glm::vec3(100, 200, 0));
}

TEST_F(RectTransformTest, AnchorsPivotPositionAndSizeStayWhenAnotherIsSet) {
    auto& rect = Add<RectTransform>("rect", canvas, R"({"size": [100, 60]})", {5, 6});
    rect.SetAnchors({0, 0}, {1, 0.5f});
    rect.SetPivot({0, 1});
    EXPECT_EQ(rect.AnchoredPosition(), glm::vec2(5, 6));
    EXPECT_EQ(rect.SizeDelta(), glm::vec2(100, 60));
    // The anchors span 1080 by 960 units, and the size delta is added to that.
    EXPECT_EQ(rect.Rect().Size(), glm::vec2(1180, 1020));
    // The pivot is the upper left corner, at (0, 480) between the anchors, and is moved by 5 and 6
    // units, which are 2.5 and 3 pixels.
    EXPECT_EQ(rect.GetTransform().Position(), glm::vec3(2.5f, 483, 0));
}

class LayoutTest : public UiTest {
protected:
    RectTransform& AddIsland(const std::string& name) {
        return Add<RectTransform>(name, column, R"({"size": [100, 40]})");
    }
    // In units from the column's lower end to each child's middle.
    std::vector<int> Heights() const {
        std::vector<int> heights;
        for (const auto& child : column->Object().Children())
            heights.push_back(static_cast<int>(std::lround(child->GetTransform().Position().y * 2)));
        return heights;
    }

    Layout* column =
        &Add<Layout>("column", canvas, R"({"anchors": [0, 0], "pivot": [0, 0], "direction": "Up", "spacing": 10})");
};

TEST_F(LayoutTest, AColumnIsUpToDateWheneverAPositionIsRead) {
    RectTransform& first = AddIsland("first");
    RectTransform& second = AddIsland("second");
    AddIsland("third");
    // Each child is 40 high with 10 between them, so the second middle is at 40 + 10 + 20 = 70.
    // With a height of 80 it moves to 50 + 40 = 90 and pushes the third to 160.
    EXPECT_THAT(Heights(), ElementsAre(20, 70, 120));
    second.SetSizeDelta({100, 80});
    EXPECT_THAT(Heights(), ElementsAre(20, 90, 160));
    second.Object().SetSiblingIndex(0);
    EXPECT_THAT(Heights(), ElementsAre(40, 110, 160));
    second.Object().SetActive(false);
    // An inactive child takes no room, so "first", now second in the list, drops to the lower end.
    EXPECT_EQ(Heights()[1], 20);
    first.Object().Destroy();
    EXPECT_EQ(Heights()[1], 20);
}

}   // namespace
