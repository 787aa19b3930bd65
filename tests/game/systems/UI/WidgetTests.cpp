// The small behaviours that windows are assembled from.
#include "Scripts/Components/UI/ValueConverter.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "Scripts/Components/UI/Views/Buttons/Toggles.h"
#include "Scripts/Components/UI/Views/Buttons/VisualStyleSetters.h"
#include "Scripts/Components/UI/Views/Progress/ScaleByProgressMonoComponent.h"
#include "Scripts/Components/UI/Views/Tweens/UiTweener.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "foundation/Clock.h"
#include "tests/game/systems/UI/UITest.h"

using namespace Components;
using namespace engine;
using testing::ElementsAre;

namespace {

class WidgetTest : public UITest {
protected:
    // Writes the prefab before the engine starts and then puts one copy on the main canvas. Other
    // prefabs that it refers to must be written before this call, as it also runs Begin.
    SceneObject& Widget(const std::string& json) {
        Write("prefabs/Widget", json);
        Begin();
        return Make("Widget");
    }
    static std::string SpriteOf(SceneObject& widget, const char* path) {
        return widget.FindChild(path)->Get<Image>()->GetSprite()->Name();
    }
};

TEST(ValueConverter, ShortensLargeNumbers) {
    // Below 1000 the fraction is cut off, so 999.9 gives "999". Above that one decimal is kept and
    // rounded, 1.05 to "1.1k" and 12.345 to "12.3k", and a zero decimal is dropped. Negative
    // numbers are not shortened, and NaN gives "0".
    const std::pair<float, const char*> cases[] = {{999.9f, "999"},  {1000, "1k"},     {1050, "1.1k"},
                                                   {12345, "12.3k"}, {2e6f, "2M"},     {3e9f, "3B"},
                                                   {1e12f, "1T"},    {-1500, "-1500"}, {NAN, "0"}};
    for (const auto& [value, text] : cases) EXPECT_EQ(Helpers::ValueConverter::FloatToRoundedString(value), text);
}

TEST_F(WidgetTest, AccessFindsTheFirstOrAllPartsOfAName) {
    // The entries are listed as B, A on purpose, against the order of the children, to show that
    // the list decides. The generic list has A first, which has no Image.
    SceneObject& view = Widget(R"({"behaviours": [{"type": "UIAccessMonoComponent", "values": {
        "RectTransforms": [{"UIAccessIdentifier": "Icon", "Value": "B"}, {"UIAccessIdentifier": "Icon", "Value": "A"}],
        "GenericAccess": [{"UIAccessIdentifier": "Icon", "Value": "A"}, {"UIAccessIdentifier": "Icon", "Value": "B"}]}}],
        "children": [{"name": "A", "behaviours": [{"type": "RectTransform"}]}, {"name": "B", "behaviours": [{"type": "Image"}]}]})");
    const auto& access = *view.Get<UIAccessMonoComponent>();
    RectTransform* const a = view.FindChild("A")->Get<RectTransform>();
    Image* const b = view.FindChild("B")->Get<Image>();
    EXPECT_EQ(access.GetRectTransform(Identifiers::Icon), b);
    // The order of the entries is kept. A name that is not listed, as in the next check, gives an
    // empty result.
    EXPECT_THAT(access.GetRectTransforms(Identifiers::Icon).Items, ElementsAre(b, a));
    EXPECT_EQ(access.GetRectTransforms(Identifiers::Text).Count(), 0);
    EXPECT_EQ(access.GetGenericComponent<Image>(Identifiers::Icon), nullptr);   // only the first entry counts
    // Here the entry for A is passed over because it has no Image, and the one for B still counts.
    EXPECT_THAT(access.GetGenericComponents<Image>(Identifiers::Icon).Items, ElementsAre(b));
}

TEST_F(WidgetTest, AStyleSetterAppliesTheFirstMatchingStyleOnly) {
    // The first style names a sprite but does not set UseSprite, so only its colour may be
    // applied. The second has the same Id and would change the sprite if the search went on after
    // a match.
    SceneObject& view = Widget(R"({"behaviours": [{"type": "Image", "values": {"sprite": "ui-point-off"}},
        {"type": "IconVisualMonoComponent", "values": {"iconImage": "", "visualStyles": [
            {"Id": "Active", "UseColor": true, "IconColor": "#FF0000", "IconSprite": "ui-point-on"},
            {"Id": "Active", "UseSprite": true, "IconSprite": "ui-point-on"}]}}]})");
    view.Get<VisualStyleSetterBase>()->SetVisualStyle(Identifiers::Active);
    // No style has this Id, so the look set before has to stay.
    view.Get<VisualStyleSetterBase>()->SetVisualStyle(Identifiers::Locked);
    EXPECT_EQ(view.Get<Image>()->colour.Text(), (Colour{1, 0, 0}.Text()));
    EXPECT_EQ(SpriteOf(view, ""), "ui-point-off");
}

TEST_F(WidgetTest, ProgressBeyondTheEndsCountsAsTheEnds) {
    // Needed before Widget is called, because the two points of the bar are made from this prefab.
    Write("prefabs/Point", R"({"behaviours": [{"type": "Image"}, {"type": "TogglePointMonoComponent", "values": {
        "icon": "", "activeSprite": "ui-point-on", "inactiveSprite": "ui-point-off"}}]})");
    SceneObject& view = Widget(R"({"behaviours": [
        {"type": "UpgradeProgressBarMonoComponent", "values": {"points": ["A", "B"]}},
        {"type": "ScaleByProgressMonoComponent", "values": {"target": ""}}],
        "children": [{"name": "A", "prefab": "Point"}, {"name": "B", "prefab": "Point"}]})");
    // 1 of 2 points lights A and leaves B off. With 9 there are more than there are points, and B
    // lights up as the last one.
    view.Get<UpgradeProgressBarMonoComponent>()->SetProgress(1);
    EXPECT_EQ(SpriteOf(view, "A") + SpriteOf(view, "B"), "ui-point-onui-point-off");
    view.Get<UpgradeProgressBarMonoComponent>()->SetProgress(9);
    EXPECT_EQ(SpriteOf(view, "B"), "ui-point-on");

    // Nothing has set the progress of this component yet, and it already stands at its smallest
    // scale of 0.1. A progress of 2 then counts as 1 and gives the full scale.
    EXPECT_FLOAT_EQ(view.GetTransform().LocalScale().x, 0.1f);
    view.Get<IProgressable>()->SetProgress(2);
    EXPECT_FLOAT_EQ(view.GetTransform().LocalScale().x, 1);
}

TEST_F(WidgetTest, ATweenerFadesInDuringThePauseAndOnlyThenTakesTouches) {
    SceneObject& view = Widget(R"({"behaviours": [{"type": "RectTransform"}, {"type": "CanvasGroup"},
        {"type": "UiTweener", "values": {"m_playOnAwake": true, "m_animTweenObjs": [
            {"m_tweenAnimType": "CanvasGroup", "m_rect": "", "m_time": 1, "m_changeInteractable": true}]}}]})");
    // Stops the scaled game time, as a pause does. The fade has to run on regardless, or a window
    // opened during a pause would stay invisible.
    foundation::Clock::SetScale(0);
    const auto& group = *view.Get<CanvasGroup>();
    RunFrames(4);
    // 4 frames are half of the one second, so alpha is near 0.5. The tolerance is just over one
    // frame's step of 0.125, as the exact frame in which the tween starts is left open.
    EXPECT_NEAR(group.alpha, 0.5f, 0.13f);
    EXPECT_FALSE(group.isInteractable || group.blocksRaycasts);
    // 10 frames in all make 1.25 seconds, which is past the end. Only now may the group take
    // touches.
    RunFrames(6);
    EXPECT_EQ(group.alpha, 1);
    EXPECT_TRUE(group.isInteractable && group.blocksRaycasts);
    EXPECT_FALSE(view.Get<UiTweener>()->IsPlaying());
}

TEST_F(WidgetTest, ATweenerCallsBackAfterItsLongestElementUnlessItsViewIsGone) {
    // Colour takes 0.5 seconds after a delay of 0.5, so it ends after 1 second or 8 frames. Scale
    // takes 0.75 seconds but loops, so it never ends by itself.
    SceneObject& view =
        Widget(R"({"behaviours": [{"type": "RectTransform"}, {"type": "UiTweener", "values": {"m_animTweenObjs": [
        {"m_tweenAnimType": "Color", "m_rect": "", "m_time": 0.5, "m_delay": 0.5},
        {"m_tweenAnimType": "Scale", "m_rect": "", "m_endValue": [2, 2, 2], "m_time": 0.75, "m_needLoop": true}]}}]})");
    auto& tweener = *view.Get<UiTweener>();
    int calls = 0;
    tweener.Play([&] { ++calls; });
    RunFrames(4);
    // The scale starts again from 0, but the callback of the first Play is kept and still counts
    // from that call: 7 frames are too early for it, and by 10 it has run.
    tweener.Play();   // replaces the running tween
    EXPECT_EQ(view.GetTransform().LocalScale().x, 0);
    RunFrames(3);
    EXPECT_EQ(calls, 0);
    RunFrames(3);
    EXPECT_EQ(calls, 1);
    // The loop goes on after the callback, so the callback does not wait for looping elements to
    // stop.
    EXPECT_TRUE(tweener.IsPlaying());

    tweener.Stop();
    // Stop leaves the scale where it was, neither back at 0 nor at the end value.
    const float stoppedAt = view.GetTransform().LocalScale().x;
    RunFrames(2);
    EXPECT_EQ(view.GetTransform().LocalScale().x, stoppedAt);

    tweener.Play([&] { ++calls; });
    // The view goes before the callback is due. 12 frames are 1.5 seconds, well past the 1 second,
    // and the count must stay at 1.
    view.Destroy();
    RunFrames(12);
    EXPECT_EQ(calls, 1);
}

}   // namespace
