/*
 * Checks the order in which canvases draw and which widget gets a pointer event. AddImage gives
 * each image a red of its own, from which DrawnImages reads the drawing order back, and AddButton
 * notes clicks by name. Widgets without a position all overlap at middle, so a tap there has to
 * choose by order, groups and activity.
 */
#include "tests/engine/ui/UiTest.h"

#include <stdexcept>

using namespace engine;
using testing::ElementsAre;

namespace {

constexpr const char* square = R"({"size": [200, 200]})";

// Records the pointer's id and the horizontal part of its movement for each event it gets, so a
// test can tell several pointers apart.
class Panel final : public BehaviourOf<Panel>, public PointerHandler {
public:
    void OnPointerDown(const PointerEvent& event) override { Note("down", event); }
    void OnDrag(const PointerEvent& event) override { Note("drag", event); }
    void OnPointerUp(const PointerEvent& event) override { Note("up", event); }
    void Note(const std::string& what, const PointerEvent& event) {
        calls.push_back(what + " " + std::to_string(event.id) + " by " +
                        std::to_string(static_cast<int>(event.delta.x)));
    }
    std::vector<std::string> calls;
};

class CanvasesTest : public UiTest {
protected:
    // An image that draws a rectangle of its own red, to tell it from others.
    Image& AddImage(const std::string& name, RectTransform* parent, glm::vec2 position = {0, 0}) {
        Image& image = Add<Image>(name, parent, square, position);
        // The n-th image gets n / 10, and DrawnImages turns it back into n; it rounds because the
        // float product need not be whole.
        image.colour.r = static_cast<float>(++count) / 10;
        return image;
    }
    Button& AddButton(const std::string& name, RectTransform* parent, glm::vec2 position = {0, 0}) {
        Button& button = AddImage(name, parent, position).Object().Add<Button>();
        subscriptions.push_back(button.clicked.Subscribe([this, name] { clicks.push_back(name); }));
        return button;
    }
    std::vector<int> DrawnImages() {
        // Called for its effect: it fills painter.calls, which the loop reads.
        Drawn();
        std::vector<int> order;
        for (const auto& call : painter.calls) order.push_back(static_cast<int>(std::lround(call.colour.r * 10)));
        return order;
    }

    int count = 0;
    std::vector<std::string> clicks;
    std::vector<foundation::Subscription> subscriptions;
    const glm::vec2 middle{270, 480};
};

TEST_F(CanvasesTest, CanvasOrderThenHierarchyDecideWhatIsOnTop) {
    auto& popups = Add<Canvas>("popups", canvas, R"({"order": 10})");
    auto& bars = Add<Canvas>("bars", canvas);
    AddImage("window", canvas);
    AddImage("popup", &popups);
    AddImage("bar", &bars);
    AddImage("part", &Add<Canvas>("popup canvas", &popups));
    // By creation the window is 1, the popup 2, the bar 3 and the part 4. Order 10 puts the popups
    // last, and the canvas nested in them stays with them. Bars and window follow the hierarchy,
    // where the bars come first.
    EXPECT_THAT(DrawnImages(), ElementsAre(3, 1, 2, 4));
    popups.order = -1;
    EXPECT_THAT(DrawnImages(), ElementsAre(2, 4, 3, 1));
    std::vector<RectTransform*> hits;
    canvases.Raycast(middle, hits);
    ASSERT_EQ(hits.size(), 4u);
    // Hits run from the top down, so the window, which is drawn last, comes first.
    EXPECT_EQ(hits.front()->Object().Name(), "window");
}

TEST_F(CanvasesTest, AGroupControlsAlphaInteractionAndRaycastsOfItsDescendants) {
    AddButton("below", canvas);
    auto& group = AddImage("panel", canvas).Object().Add<CanvasGroup>();
    AddButton("above", RectTransform::Of(group.Object()));
    group.alpha = 0.5f;
    Drawn();
    // Call 0 is "below", 1 the panel and 2 "above", which gets the alpha from the group over it.
    EXPECT_FLOAT_EQ(painter.calls[2].colour.a, 0.5f);
    Tap(middle);
    // The button no longer clicks but still catches the tap, so "below" gets nothing either; only
    // without blocksRaycasts does the tap go through.
    group.isInteractable = false;
    Tap(middle);
    EXPECT_THAT(clicks, ElementsAre("above"));
    group.blocksRaycasts = false;
    Tap(middle);
    EXPECT_THAT(clicks, ElementsAre("above", "below"));
    group.alpha = 0;
    EXPECT_THAT(DrawnImages(), ElementsAre(1));
}

TEST_F(CanvasesTest, AClickBubblesFromTheTopmostRectangleToTheFirstHandler) {
    AddButton("back", canvas);
    Button& front = AddButton("front", canvas);
    Image& icon = AddImage("icon", RectTransform::Of(front.Object()));
    Tap(middle);
    EXPECT_THAT(clicks, ElementsAre("front"));
    front.isInteractable = false;   // it swallows the click
    Tap(middle);
    EXPECT_THAT(clicks, ElementsAre("front"));
    // The cover has no handler but lies on top. A click bubbles only to ancestors, and "front" is
    // a sibling, so nobody gets it.
    AddImage("cover", canvas);
    front.isInteractable = true;
    Tap(middle);
    EXPECT_THAT(clicks, ElementsAre("front"));
    // The icon's parent is the front button, so this hides both of them and leaves "back" on top.
    icon.Object().Parent()->SetActive(false);
    canvas->Object().FindChild("cover")->Destroy();
    Tap(middle);
    EXPECT_THAT(clicks, ElementsAre("front", "back"));
}

TEST_F(CanvasesTest, AClickNeedsPressAndReleaseOnTheSameHandler) {
    AddButton("left", canvas, {-200, 0});
    AddButton("right", canvas, {200, 0});
    // Two units make a pixel, so 200 units to either side are 100 pixels from 270.
    const glm::vec2 left(170, 480), right(370, 480);
    input.Down(Input::mouse, left);
    input.Move(Input::mouse, right);
    input.Up(Input::mouse, right);
    input.Down(Input::mouse, left);
    input.Deliver();
    Drawn();
    EXPECT_EQ(painter.calls[0].size, glm::vec2(96, 96));   // it looks pressed
    // Only the picture shrinks, about its middle; the transform stays where it is.
    EXPECT_EQ(canvas->Object().FindChild("left")->GetTransform().Position(), glm::vec3(left, 0));
    // Losing the focus drops the press: there is no click, and the button gets its full size back.
    input.LoseFocus();
    EXPECT_THAT(clicks, ElementsAre());
    Drawn();
    EXPECT_EQ(painter.calls[0].size, glm::vec2(100, 100));
}

TEST_F(CanvasesTest, ThePressedHandlerCapturesThePointer) {
    Panel& panel = AddImage("panel", canvas).Object().Add<Panel>();
    input.Down(1, middle);
    input.Down(2, middle);
    input.Down(3, {0, 0});   // beside it
    input.Move(1, middle + glm::vec2(300, 0));
    // Pointer 3 went down beside the panel, so moving onto it later brings no event. Pointer 1
    // went down on it and still reports from outside: it goes from x = 570 to 0, which is -570.
    input.Move(3, middle);
    input.Up(2, middle);
    input.Up(1, {0, 0});
    input.Deliver();
    EXPECT_THAT(panel.calls, ElementsAre("down 1 by 0", "down 2 by 0", "drag 1 by 300", "up 2 by 0", "up 1 by -570"));
}

TEST_F(CanvasesTest, AListenerMayThrowOrDestroyTheWindowItIsOn) {
    foundation::Log::Capture log;
    Image& window = AddImage("window", canvas);
    Button& close = AddButton("close", &window);
    subscriptions.push_back(close.clicked.Subscribe([] { throw std::runtime_error("tripped"); }));
    // Destroys the button in the midst of its own event. The listener after this one must still be
    // called, and the second tap must find nothing to click.
    subscriptions.push_back(close.clicked.Subscribe([&] { window.Object().DestroyAtOnce(); }));
    subscriptions.push_back(close.clicked.Subscribe([&] { clicks.push_back("last"); }));
    Tap(middle);
    Tap(middle);
    EXPECT_THAT(clicks, ElementsAre("close", "last"));
    ASSERT_EQ(log.entries.size(), 1u);
    EXPECT_EQ(log.entries[0].object, "close");
}

}   // namespace
