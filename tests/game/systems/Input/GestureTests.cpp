/*
 * Drives touches through the real input code and checks what the panel widgets make of them:
 * drags, zooms, clicks, sweeps, joystick values and stick positions. Show writes the files, begins
 * the game and returns the entity of the actor on the panel, so a test calls it before it touches
 * anything. Touch then feeds one event and runs a frame, which keeps successive events in separate
 * frames. Results are read from commands recorded by a listener, from subscriptions, or directly
 * from components and widgets.
 */
#include "Scripts/Commands/Gestures.h"
#include "Scripts/Components/Input/InputComponents.h"
#include "Scripts/Components/Input/InputOverUIComponent.h"
#include "Scripts/Components/Input/Views/StickWidget.h"
#include "Scripts/Components/Input/Views/TouchScreen.h"
#include "framework/core/commands/Commands.h"
#include "game/systems/Input/StickInputSystem.h"
#include "tests/game/systems/GameTest.h"

#include <gmock/gmock.h>

using namespace engine;
using namespace Systems;
using testing::ElementsAre;

namespace {

// Keeps drags and zooms in two lists in order of arrival. A drag is reduced to its x, so the
// touches in the test move along x alone.
struct GestureListener final : SystemOf<GestureListener, BaseSystem, IReactGlobalCommand<ScreenDragCommand>,
                                        IReactGlobalCommand<ScreenZoomCommand>> {
    void CommandGlobalReact(const ScreenDragCommand& command) override { drags.push_back(command.Delta.x); }
    void CommandGlobalReact(const ScreenZoomCommand& command) override { zooms.push_back(command.Value); }
    std::vector<float> drags, zooms;
};

// The container and the panel's behaviours vary from test to test, while the canvas, the input map
// and the panel's area stay the same.
class GestureTest : public GameTest {
protected:
    // Shows an actor of this container on a panel that covers the left half of the picture.
    Entity& Show(std::string_view container, std::string_view panel) {
        Write("containers/Panel", container);
        Write("input/Player", R"({"maps": [{"name": "Player", "actions": [
            {"name": "Point", "follows": "Position"}, {"name": "Move"}]}]})");
        Write("identifiers", R"({"InputIdentifier": ["Point", "Where", "Move"]})");
        // The anchors run from 0 to 0.5 across and from 0 to 1 upwards, which is the left half at
        // any picture size. The second text, given by the caller, adds the behaviours under test.
        Write("prefabs/Panel", R"({"behaviours": [
            {"type": "Image", "values": {"anchors": [0, 0, 0.5, 1]}},
            {"type": "Actor", "values": {"actorContainer": "Panel", "initActorMode": "InitOnStart"}}]})",
              panel);
        Write("prefabs/Screen",
              R"({"behaviours": [{"type": "Canvas"}], "children": [{"name": "Panel", "prefab": "Panel"}]})");
        Begin();
        screen = &Make("Screen");
        // The actor is set to InitOnStart, so a frame has to pass before its entity is taken from
        // it.
        RunFrame();
        return *screen->GetBelow<Actor>()->Entity();
    }
    // Takes Down, Move or Up as a member pointer, since the three share one signature. The frame
    // afterwards lets the systems and widgets handle the event before the next one arrives.
    void Touch(void (Input::*what)(std::int64_t, glm::vec2), int finger, glm::vec2 pixel) {
        (Input::Current().*what)(finger, pixel);
        RunFrame();
    }
    static glm::vec2 Size() { return Canvases::Current().PictureSize(); }

    // The pointer action is named Point but has the identifier Where, whereas Move has the same
    // word for both. Move follows nothing in the input map, so its value has to come from a
    // control on the screen.
    static constexpr std::string_view inputManager = R"({"systems": ["InputListenSystem"], "components": [
        {"type": "InputActionsComponent", "values": {"actions": "Player", "inputActionSettings": [
            {"ActionName": "Point", "Identifier": "Where"}, {"ActionName": "Move", "Identifier": "Move"}]}},
        {"type": "InputOverUIComponent", "values": {"inputIdentifier": "Point"}}]})";
    SceneObject* screen = nullptr;
};

// With one finger down, the step from 10 to 15 is a drag of 5. With two, the change in their
// distance is the zoom: from finger 1 at 15, finger 2 is 35 away at 50 and 43 away at 58, which
// gives 8.
TEST_F(GestureTest, OneFingerDragsTwoZoomAndThreeDoNeither) {
    const Ref<GestureListener> heard = new GestureListener;
    Show(R"({"systems": ["TouchScreenSystem"]})", R"({"behaviours": [{"type": "TouchScreen"}]})").AddVoskSystem(heard);
    Touch(&Input::Down, 1, {10, 50});
    Touch(&Input::Move, 1, {15, 50});
    Touch(&Input::Down, 2, {40, 50});
    Touch(&Input::Move, 2, {50, 50});   // only records the distance
    Touch(&Input::Move, 2, {58, 50});
    Touch(&Input::Down, 3, {90, 50});
    // Finger 2 goes from 58 to 70 while three are down, and neither list may grow.
    Touch(&Input::Move, 2, {70, 50});
    // Fingers 2 and 3 remain, at 70 and 90. The distance of the former pair must not be carried
    // over: the next move makes it 30, and against the old 43 that would send a zoom of -13.
    // Instead 30 is the new start, and the move to 97 gives 27 - 30 = -3.
    Touch(&Input::Up, 1, {15, 50});
    Touch(&Input::Move, 3, {100, 50});   // records it anew
    Touch(&Input::Move, 3, {97, 50});
    EXPECT_THAT(heard->drags, ElementsAre(5));
    EXPECT_THAT(heard->zooms, ElementsAre(8, -3));
}

TEST_F(GestureTest, AShortTravelClicksAndALongOneSweeps) {
    Show("{}", R"({"behaviours": [{"type": "TouchScreen"}]})");
    auto& touches = *screen->GetBelow<TouchScreen>();
    // Declared before the subscriptions whose lambdas refer to them, so they are destroyed after
    // them.
    std::vector<glm::vec2> clicks, sweeps;
    const auto clicked = touches.PointerClick.Subscribe([&](glm::vec2 begin) { clicks.push_back(begin); });
    const auto swept = touches.Sweep.Subscribe(
        [&](glm::vec2, glm::vec2 travel, float seconds) { sweeps.push_back({travel.y, seconds}); });
    // Both passes are the same gesture apart from its length as a share of the picture height:
    // 0.04 counts as a click and 0.25 as a sweep.
    for (const float share : {0.04f, 0.25f}) {
        Touch(&Input::Down, 1, {10, 20});
        Touch(&Input::Up, 1, {10, 20 + share * Size().y});
    }
    // A click reports where the finger went down, not where it was lifted.
    EXPECT_THAT(clicks, ElementsAre(glm::vec2(10, 20)));
    // The travel is expected as a share of the height, not in pixels, so 0.25 comes back as it was
    // put in. The 0.125 seconds are the one frame between Down and Up.
    EXPECT_THAT(sweeps, ElementsAre(glm::vec2(0.25f, 0.125f)));
}

// The first question in a frame settles the answer for the rest of it, whatever position is asked
// about later.
TEST_F(GestureTest, TheAnswerWhetherThePointerIsOverUIHoldsForAFrame) {
    auto& overUI = *Show(inputManager, "{}").GetComponent<InputOverUIComponent>();
    const glm::vec2 onPanel = Size() * 0.25f, beside = Size() * 0.75f;
    EXPECT_FALSE(overUI.InputOverUI(beside));
    // This point lies on the panel, yet the answer is still the one given for the point beside it,
    // because no frame has passed in between.
    EXPECT_FALSE(overUI.InputOverUI(onPanel));
    // The frame run here ends the old answer. The call without a position then has to go by the
    // pointer, which is now on the panel.
    Touch(&Input::Down, 1, onPanel);
    EXPECT_TRUE(overUI.InputOverUI());
}

TEST_F(GestureTest, AJoystickFeedsItsAction) {
    Entity& manager = Show(inputManager, R"({"behaviours": [
        {"type": "Joystick"}, {"type": "DragJoystickControl", "values": {"controlPathInternal": "Move"}}]})");
    const InputAction& move = *manager.GetComponent<InputActionsComponent>()->TryGetInputAction("Move");
    // The panel's centre is at (0.25, 0.5) of the picture and its half size is (0.25, 0.5). The
    // touch is thus (-0.125, 0.25) from the centre, which is (-0.5, 0.5) in half sizes, the value
    // expected of the action.
    Touch(&Input::Down, 1, Size() * glm::vec2(0.125f, 0.75f));
    RunFrame();
    EXPECT_LT(glm::distance(move.Value(), {-0.5f, 0.5f}), 1e-4);
    // The place of the release is far from the centre on purpose: the action must return to zero
    // whatever position comes with the Up.
    Touch(&Input::Up, 1, {0, 0});
    RunFrame();
    EXPECT_EQ(move.Value(), glm::vec2(0));
}

// A touch brings the base under the finger, the knob then moves within the radius of 20, and the
// base is drawn along when the pointer goes beyond it. Ending the touch puts both back.
TEST_F(GestureTest, TheStickFollowsThePointerAndReturnsOnRelease) {
    Entity& entity =
        Show(R"({"components": ["StickTagComponent", {"type": "RadiusComponent", "values": {"Radius": 20}}],
                              "systems": ["StickInputSystem", "StickFollowSystem"]})",
             R"({"behaviours": [{"type": "StickPanelWidget"}], "children": [{
        "name": "Base", "position": [7, 9, 0],
        "behaviours": [{"type": "RectTransform", "values": {"size": [80, 80], "pivot": [0, 0]}}],
        "children": [{"name": "Knob", "behaviours": [{"type": "RectTransform"}, {"type": "StickWidget"}]}]}]})");
    const StickWidget& stick = *screen->GetBelow<StickWidget>();
    const RectTransform& base = *RectTransform::Of(*stick.Object().Parent());
    // Positions pass through several transforms, so they are compared within a hundredth rather
    // than exactly.
    const auto isNear = [](glm::vec2 a, glm::vec2 b) { return glm::distance(a, b) < 1e-2; };

    Touch(&Input::Down, 1, {60, 100});
    EXPECT_TRUE(isNear(stick.Center(), {60, 100}));
    // Read after the touch has moved the base, so the later checks measure its movement from there
    // and not from (7, 9).
    const glm::vec2 landed = base.AnchoredPosition();
    // 10 pixels of a radius of 20 make a Delta of 0.5. The pointer is still within the radius, so
    // the base must not move.
    Touch(&Input::Move, 1, {70, 100});
    EXPECT_TRUE(isNear(stick.Delta, {0.5f, 0}));
    EXPECT_TRUE(isNear(stick.Rect->AnchoredPosition(), {10, 0}));
    EXPECT_EQ(base.AnchoredPosition(), landed);

    // The pointer is now 100 above the centre. The knob stops at the radius, 20, and the base
    // moves 1 towards the pointer in this frame.
    Touch(&Input::Move, 1, {60, 200});
    EXPECT_TRUE(isNear(stick.Rect->AnchoredPosition(), {0, 20}));
    EXPECT_TRUE(isNear(base.AnchoredPosition(), landed + glm::vec2(0, 1)));

    // The state of the system is set directly and no Up is sent. Knob and base return to where the
    // prefab has them, but Delta keeps the last direction, (0, 1).
    entity.GetSystem<StickInputSystem>()->IsPinched = true;
    RunFrame();
    EXPECT_EQ(stick.Rect->AnchoredPosition(), glm::vec2(0));
    EXPECT_EQ(base.AnchoredPosition(), glm::vec2(7, 9));
    EXPECT_TRUE(isNear(stick.Delta, {0, 1}));
}

}   // namespace
