// The steps of a frame animation, the slide show, and the two comics of the real game.
#include "Scripts/Components/Comics/Views/ComicFrameMonoComponent.h"
#include "Scripts/Components/Comics/Views/FrameAnimator.h"
#include "engine/input/Input.h"
#include "tests/game/RunningGame.h"
#include "tests/game/systems/UI/UITest.h"

using namespace Components;
using Identifiers::BattleState, Identifiers::IntroComicsState;
using namespace engine;
using Level = foundation::Log::Level;

namespace {

// A frame takes an eighth of a second.
class FrameAnimationTest : public UITest {
protected:
    // The steps animate "Panel", and start with "First".
    void MakeComic(const std::string& steps) {
        // The animator goes on the root and the steps become its children, so startFrame, next,
        // sequences and target all refer to siblings by name.
        Json comic = Json::parse(R"({"behaviours": [{"type": "FrameAnimator", "values": {"startFrame": "First"}}]})");
        comic["children"] = Json::parse(steps);
        // "Panel" is appended to the parsed steps, so the text passed in must be a JSON array and
        // needs no panel of its own.
        comic["children"].push_back(Json::parse(R"({"name": "Panel", "behaviours": [{"type": "Image"}]})"));
        Write("prefabs/Comic", comic.dump());
        Begin();
        SceneObject& view = Make("Comic");
        animator = view.Get<FrameAnimator>();
        panel = view.FindChild("Panel")->Get<Image>();
        // The assignment replaces the subscription of an earlier MakeComic call in the same test,
        // but completions keeps its count; a test that builds several comics resets it itself.
        listening = animator->Completed.Subscribe([this] { ++completions; });
    }

    FrameAnimator* animator = nullptr;
    Image* panel = nullptr;
    int completions = 0;
    foundation::Subscription listening;
};

// In frames of 0.125 seconds, Move takes 4, and Zoom waits 4 and then runs 4, so the composite
// lasts 8. Turn adds 4 more, which makes 12 frames, or 1.5 seconds, for the whole animation.
const char* const moveAndZoomThenTurn = R"([
    {"name": "First", "behaviours": [
        {"type": "CompositeAnimationSequence", "values": {"sequences": ["Move", "Zoom"], "next": "Turn"}}]},
    {"name": "Move", "behaviours": [{"type": "MoveAnimationSequence", "values": {"target": "Panel",
        "moveParams": {"StartPosition": [-80, 0], "TargetPosition": [0, 40], "Duration": 0.5, "Ease": "Linear"}}}]},
    {"name": "Zoom", "behaviours": [{"type": "ZoomAnimationSequence", "values": {"target": "Panel",
        "scaleParams": {"StartScale": 3, "Target": 2, "Delay": 0.5, "Duration": 0.5}}}]},
    {"name": "Turn", "behaviours": [{"type": "RotationAnimationSequence", "values": {"target": "Panel",
        "rotationParams": {"Start": [0, 0, 10], "Target": [0, 0, 50], "Duration": 0.5}}}]}])";

TEST_F(FrameAnimationTest, WaitsForAllMembersOfACompositeAndCompletesWithTheLastStep) {
    MakeComic(moveAndZoomThenTurn);
    const Transform& transform = panel->GetTransform();
    // The second run proves that Play starts over from the start values, although the panel was
    // left moved, scaled and turned by the first.
    for (const int run : {1, 2}) {
        animator->Play();
        RunFrames(2);
        // Two of Move's four frames have passed, so a linear move from (-80, 0) to (0, 40) stands
        // exactly halfway.
        EXPECT_EQ(panel->AnchoredPosition(), glm::vec2(-40, 20));
        EXPECT_EQ(transform.LocalScale().x, 3) << "the start value shows during the delay";
        RunFrames(6);
        EXPECT_EQ(transform.LocalScale().x, 2);
        // After 8 frames Turn has applied its start angle of 10 but has not moved on. Had it
        // followed Move alone, it would have begun after 4 frames and be at its target by now.
        EXPECT_NEAR(transform.LocalEulerAngles().z, 10, 0.01);
        RunFrames(3);
        // This is frame 11 of 12: the last step is still running, so only the earlier runs have
        // been counted.
        EXPECT_EQ(completions, run - 1);
        RunFrames(1);
        EXPECT_NEAR(transform.LocalEulerAngles().z, 50, 0.01);
        EXPECT_EQ(completions, run);
    }
    // The time logged is 1.5 seconds; the text compared stops after the point, so the digits
    // behind it are left open.
    EXPECT_TRUE(IsLogged("FrameAnimator completed, time: 1."));
}

TEST_F(FrameAnimationTest, StopsWithoutCompleting) {
    MakeComic(moveAndZoomThenTurn);
    animator->Play();
    RunFrames(2);
    animator->ForceStop();
    // Twenty frames are more than the twelve of the whole animation, so a step that kept running
    // would have moved the panel and raised the completion.
    RunFrames(20);
    EXPECT_EQ(panel->AnchoredPosition(), glm::vec2(-40, 20));
    EXPECT_EQ(completions, 0);
    EXPECT_TRUE(IsLogged("FrameAnimator ForceStop, time: 0.25"));
}

// The composite has no members, so there is nothing to wait for before its next step. The fade
// then needs 4 frames for each of its two loops: up to 1 at frame 4, and back to 0.25 at frame 8.
TEST_F(FrameAnimationTest, PassesAnEmptyCompositeAtOnceAndPlaysEveryLoopOfAFade) {
    MakeComic(R"([
        {"name": "First", "behaviours": [{"type": "CompositeAnimationSequence", "values": {"next": "Blink"}}]},
        {"name": "Blink", "behaviours": [{"type": "FadeAnimationSequence", "values": {"target": "Panel",
            "fadeParams": {"StartFade": 0.25, "TargetFade": 1, "Duration": 0.5},
            "loopParams": {"Loops": 2, "Type": "BackAndForth"}}}]}])");
    animator->Play();
    // No frame has run since Play, so this holds only if Play itself goes through the composite
    // and applies the fade's start value.
    EXPECT_EQ(panel->colour.a, 0.25f);
    RunFrames(4);
    EXPECT_EQ(panel->colour.a, 1);
    // The end of the first loop must not count as the end of the step.
    EXPECT_EQ(completions, 0);
    RunFrames(4);
    EXPECT_EQ(panel->colour.a, 0.25f);
    EXPECT_EQ(completions, 1);
}

TEST_F(FrameAnimationTest, ReportsStepsThatRunInACircleAndCompletesWithoutThem) {
    // The circle is closed once through next and once through a member of the composite. The
    // elements are std::string because the text is joined with + below, which two plain literals
    // would not allow.
    for (const std::string first : {R"({"next": "Back"})", R"({"sequences": ["Back"]})"}) {
        // MakeComic does not reset the counter, and each kind of circle has to complete exactly
        // once.
        completions = 0;
        MakeComic(R"([
            {"name": "First", "behaviours": [{"type": "CompositeAnimationSequence", "values": )" +
                  first + R"(}]},
            {"name": "Back", "behaviours": [{"type": "CompositeAnimationSequence", "values": {"next": "First"}}]}])");
        animator->Play();
        // With nothing left to play, Play completes at once, without a frame. Stopping afterwards
        // must neither take that completion back nor add a second one.
        animator->ForceStop();
        EXPECT_EQ(completions, 1);
        EXPECT_TRUE(IsLogged("the step \"First\" leads back to itself"));
    }
}

TEST_F(FrameAnimationTest, ASlideShowFadesEachSpriteInAndOutAndEndsUnlessItIsStopped) {
    Write("prefabs/Slides", R"({"behaviours": [
        {"type": "Image"}, {"type": "ComicFrameMonoComponent", "values": {"frame": ""}}]})");
    Begin();
    SceneObject& view = Make("Slides");
    auto& slides = *view.Get<ComicFrameMonoComponent>();
    const Image& image = *view.Get<Image>();
    listening = slides.ComicsEnd.Subscribe([this] { ++completions; });
    const std::vector<AssetRef<Sprite>> sprites{&Assets::Current().Load<Sprite>("ui-point-on"),
                                                &Assets::Current().Load<Sprite>("ui-point-off")};
    // The alpha goes from 0 to 1 in 0.25 seconds, which is 2 frames, stays for 0.5 seconds, which
    // is 4, and goes back in 2 more. Each sprite therefore takes 8 frames.
    slides.Init(0, 1, 0.25f, Ease::Linear, 0.5f);

    slides.PlayComics(sprites);
    // A second call during the show must not double it: the checks below still find each sprite on
    // time and a single end after 16 frames.
    slides.PlayComics(sprites);
    for (const AssetRef<Sprite>& sprite : sprites) {
        RunFrames(1);
        EXPECT_EQ(image.GetSprite(), sprite.get());
        // One frame is half of the fade in, hence half the alpha.
        EXPECT_EQ(image.colour.a, 0.5f);
        RunFrames(5);
        // Frame 6 is the last at full alpha; the two frames run at the end of the loop body are
        // the fade out.
        EXPECT_EQ(image.colour.a, 1);
        EXPECT_EQ(completions, 0);
        RunFrames(2);
    }
    EXPECT_EQ(completions, 1);

    slides.PlayComics(sprites);
    slides.StopComics();
    // Two sprites need 16 frames, so 20 would have been enough for the end to be reported if the
    // show had gone on.
    RunFrames(20);
    EXPECT_EQ(completions, 1);

    // A show without sprites still has to report its end, or whoever waits for ComicsEnd would
    // wait for good.
    slides.PlayComics({});
    RunFrames(1);
    EXPECT_EQ(completions, 2);
}

TEST(IntroComic, ShowsEveryPanelAndLeadsIntoTheFirstBattle) {
    RunningGame game;
    game.Launch();
    game.RunUntilState(IntroComicsState);
    // Taken once, while the window exists. The panels come to rest exactly on this x, so the
    // comparison below needs no tolerance.
    const float middle = game.PixelOf("IntroComicsWindow").x;
    for (const char* const panel : {"Panel1", "Panel2", "Panel3", "Panel4"})
        game.RunUntil([&] { return game.PixelOf(panel).x == middle; }, 5);
    game.RunUntilState(BattleState, 5);
    EXPECT_FALSE(game.Find("IntroComicsWindow"));
    EXPECT_TRUE(game.log.Has(Level::Info, "FrameAnimator completed"));
    EXPECT_EQ(game.Complaints(), "");
}

TEST(MiniComic, ShowsItsSecondPictureForSixSeconds) {
    RunningGame game;
    game.Start({}, Identifiers::MiniComicsState);
    const float middle = game.PixelOf("MiniComicsWindow").x;
    game.RunUntil([&] { return game.PixelOf("Panel2").x == middle; }, 5);
    // The wait stops just short of six seconds to show that the curtain is still fully clear; the
    // next state then has to follow within one more.
    game.Run(5.9f);
    EXPECT_EQ(game.Find("MiniComicsWindow/Curtain")->Get<Image>()->colour.a, 0);
    game.RunUntilState(Identifiers::GlobalMapState, 1);
}

TEST(MiniComic, OutlastsTheTapsOfTheLastFightUntilItsSecondPictureIsSeen) {
    RunningGame game;
    // The player is still hammering on this spot when the fight ends, so the same taps land on the
    // comic.
    const glm::vec2 place{100, 50};   // of an ultimate's button
    game.Start({}, BattleState);
    // The second win shows that nothing remembered from the first comic lets a tap close the next
    // one early.
    for (const int win : {1, 2}) {
        game.GoTo(Identifiers::WinState);
        while (game.State() != Identifiers::MiniComicsState) game.Tap(place);
        constexpr int otherFinger = 2;
        // This finger stays down through the whole entrance of the picture, while Tap goes on
        // beside it.
        Input::Current().Down(otherFinger, place);
        // The second panel has arrived only when it is both centred and back at its natural scale;
        // either one alone can be true earlier.
        const auto stands = [&] {
            return game.PixelOf("Panel2").x == game.PixelOf("MiniComicsWindow").x &&
                   game.Find("Panel2")->GetTransform().LocalScale().x == 1;
        };
        while (!stands()) {
            game.Tap(place);
            // Checked after each tap, so a comic closed too early is caught here and not by an
            // endless loop or a missing panel in stands.
            ASSERT_TRUE(game.Find("MiniComicsWindow")) << "win " << win;
        }
        Input::Current().Up(otherFinger, place);
        // Lifting the held finger and tapping in the very moment the picture stands must not close
        // it either; only the tap after another second may.
        game.Tap(place);
        EXPECT_TRUE(game.Find("MiniComicsWindow")) << "the player has not seen it yet";
        game.Run(1);
        game.Tap(place);
        EXPECT_FALSE(game.Find("MiniComicsWindow"));
        game.RunUntilState(Identifiers::GlobalMapState, 0.1f);
        game.GoTo(BattleState);
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST(IntroComic, IsSkippedByItsButtonAtAnyMoment) {
    // Once right after the state is entered and once in the middle of the comic; each pass
    // launches a game of its own.
    for (const float watched : {0.f, 4.f}) {
        RunningGame game;
        game.Launch();
        game.RunUntilState(IntroComicsState);
        game.Run(watched);
        game.Tap("SkipButton");
        EXPECT_FALSE(game.Find("IntroComicsWindow"));
        // Skipping ends the animation through ForceStop and not by completing it, and the battle
        // has to follow all the same.
        EXPECT_TRUE(game.log.Has(Level::Info, "FrameAnimator ForceStop"));
        game.RunUntilState(BattleState, 1);
        EXPECT_EQ(game.Complaints(), "");
    }
}

}   // namespace
