/*
 * Plays a small puppet, written as JSON for each test, and checks what is drawn and which events
 * are raised. Create puts the puppet into a scene, Pass moves the clock and ticks the animations,
 * and Draw hands the pose to a painter that only takes notes. Poses are thus checked along the
 * whole way from data to drawing, often by the angle of the arm alone. Play does not pose by
 * itself, so tests call Pass, if only with 0 seconds, before they look.
 */
#include "engine/animation/Animations.h"
#include "engine/animation/Animator.h"
#include "engine/animation/BoneFollower.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/render/Painter.h"
#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <fstream>

using namespace engine;
using foundation::Clock;
using testing::ElementsAre;

namespace {

// Notes which sprites are drawn, and where their pivots and tops come to lie.
class NotingPainter final : public Painter {
public:
    // "at" is the translation of the placement, where the pivot lies, and "up" is its y axis,
    // which shows turn and scale.
    struct Drawn {
        std::string sprite;
        glm::vec2 at, up;
        float alpha, fill;
    };
    void DrawSprite(const Sprite& sprite, const glm::mat4& placement, const Colour& colour, const Fill& fill) override {
        drawn.push_back({sprite.Name(), placement[3], placement[1], colour.a, fill.share});
    }
    // The other ways of drawing are ignored, so a sprite drawn through one of them would be
    // missing from the notes.
    void DrawSprite(const Sprite&, const glm::mat4&, glm::vec2, glm::vec2, const Colour&) override {}
    void DrawQuad(const Texture&, const std::array<glm::vec2, 4>&, const std::array<glm::vec2, 4>&,
                  const Colour&) override {}
    void DrawRectangle(const glm::mat4&, glm::vec2, glm::vec2, const Colour&) override {}
    void DrawText(std::string_view, const TextStyle&, const glm::mat4&) override {}
    glm::vec2 MeasureText(std::string_view, const TextStyle&) const override { return {}; }
    void PushClip(glm::vec2, glm::vec2) override {}
    void PopClip() override {}

    std::vector<Drawn> drawn;
};

class SkeletonTest : public testing::Test {
protected:
    SkeletonTest() {
        // The clock is shared by the whole process and would otherwise go on from the test before.
        Clock::Restart();
        std::filesystem::create_directories(root / "art");
        std::filesystem::create_directories(root / "skeletons");
        // The pivot is the middle of the lower edge, so a sprite stands on its bone and reaches 40
        // units up.
        for (const char* sprite : {"trunk", "arm", "sleeve", "flash"})
            Write(std::string("art/") + sprite + ".svg", R"(<svg viewBox="0 0 20 40"><!-- pivot 10 40 --></svg>)");
        // The arm's slot comes first, so the arm is drawn first, and Arm relies on that. Turns in
        // an animation count from the setup pose: with the arm at 90 degrees, Wave ends at 90 + 80
        // = 170 and Point is at 90 - 90 = 0.
        Write("skeletons/puppet.json", R"({
            "bones": {"trunk": {"at": [0, 100]}, "arm": {"on": "trunk", "at": [50, 0], "turn": 90}},
            "slots": {"arm": {"sprite": "arm"}, "trunk": {"sprite": "trunk"}},
            "skins": {"dressed": {"arm": "sleeve"}},
            "animations": {
                "Wave": {"length": 1, "bones": {"arm": {"turn": [[0, 0], [0.5, 80, "Linear"]]}},
                         "events": [{"time": 0.25, "name": "up", "object": "art/arm"}, {"time": 1, "name": "end"}]},
                "Jump": {"length": 0.5, "bones": {"trunk": {"at": [[0, [0, 0]], [0.5, [0, 60], "Linear"]]}}},
                "Point": {"length": 1, "bones": {"arm": {"turn": [[0, -90]]}}},
                "Shake": {"length": 1, "adds": true, "bones": {"arm": {"turn": [[0, 10]]}},
                          "slots": {"trunk": {"sprite": [[0.5, "flash"]], "alpha": [[0, 1], [1, 0, "Linear"]]}}}}})");
    }
    ~SkeletonTest() override { std::filesystem::remove_all(root); }
    void Write(const std::string& file, const std::string& text) { std::ofstream(root / file) << text; }

    SkeletonAnimation& Create(const std::string& skeleton) {
        // The assets are opened here and not in the constructor, so that a test can write more
        // files first.
        if (!assets) assets.emplace(root);
        auto& made = scene.Create("puppet");
        // Inactive until its fields are read, so that the behaviour starts with its skeleton
        // already known.
        made.SetActive(false);
        auto& animation = made.Add<SkeletonAnimation>();
        ReadFields(foundation::Json{{"skeleton", skeleton}}, &animation, SkeletonAnimation::Fields(),
                   foundation::Where("puppet.json"));
        made.SetActive(true);
        return animation;
    }
    void Pass(float seconds) {
        // The clock goes first, because the tick advances the animations by the time of the new
        // frame.
        Clock::NextFrame(seconds);
        animations.Tick();
    }
    static std::vector<NotingPainter::Drawn> Draw(SkeletonAnimation& animation) {
        NotingPainter painter;
        // One unit of the world is 100 units of a skeleton. Scaling by 100 gives positions in the
        // numbers of the JSON.
        animation.Draw(painter, glm::mat4(100));
        return painter.drawn;
    }
    // The way the arm points, in degrees.
    static float Arm(SkeletonAnimation& animation) {
        const glm::vec2 up = Draw(animation)[0].up;
        // An upright arm has its up axis at (0, 1), which gives 0. A quarter turn to the left
        // moves it to (-1, 0), which gives 90. The length of the axis does not matter.
        return glm::degrees(std::atan2(-up.x, up.y));
    }

    std::filesystem::path root =
        std::filesystem::temp_directory_path() /
        ("skeleton-test-" + std::string(testing::UnitTest::GetInstance()->current_test_info()->name()));
    std::optional<Assets> assets;
    Scene scene;
    Animations animations;
};

TEST_F(SkeletonTest, ShowsTheSetupPoseUntilAnAnimationPlays) {
    auto& puppet = Create("puppet");
    puppet.GetTransform().SetPosition({1, 0, 0});
    const auto drawn = Draw(puppet);
    ASSERT_EQ(drawn.size(), 2u);
    EXPECT_EQ(drawn[0].sprite, "arm");
    // The puppet stands at x = 1, which is 100 here, and the arm is 50 to the right of the trunk.
    // The trunk's bone is at height 100.
    EXPECT_EQ(drawn[0].at, glm::vec2(150, 100));
    EXPECT_NEAR(Arm(puppet), 90, 1e-3);
    const Bounds bounds = puppet.WorldBounds();
    // The trunk sets both bounds: it is 0.2 wide around x = 1, and it stands at 1.0 with a height
    // of 0.4.
    EXPECT_NEAR(bounds.min.x, 0.9f, 1e-5);
    EXPECT_NEAR(bounds.max.y, 1.4f, 1e-5);
}

TEST_F(SkeletonTest, AFinishedAnimationHoldsItsLastPoseAndALoopWraps) {
    auto& puppet = Create("puppet");
    const auto follow = [&] {
        std::vector<float> angles;
        for (int i = 0; i < 5; ++i) {
            Pass(0.25f);
            angles.push_back(std::round(Arm(puppet)));
        }
        return angles;
    };
    puppet.Play(0, "Wave", false);
    Pass(0);
    // Halfway to the key at 0.5 seconds the turn is 40, so 130, then 170. After its last key the
    // track holds that value, also beyond the animation's end.
    EXPECT_THAT(follow(), ElementsAre(130, 170, 170, 170, 170));
    puppet.Play(0, "Wave", true);
    // In a loop the curve runs back from the last key to the first one: at 0.75 seconds the arm is
    // halfway, at 130, and at 1 second it is at 90 again, without a jump.
    EXPECT_THAT(follow(), ElementsAre(130, 170, 130, 90, 130));
}

TEST_F(SkeletonTest, HigherTracksOverrideOrAddUntilCleared) {
    auto& puppet = Create("puppet");
    puppet.Play(0, "Wave", false);
    puppet.Play(2, "Jump", false);
    Pass(0.5f);
    EXPECT_NEAR(Arm(puppet), 170, 1e-3);
    // Jump on track 2 moves only the trunk, so it leaves the arm to Wave and lifts both sprites
    // from 100 to 160.
    EXPECT_NEAR(Draw(puppet)[0].at.y, 160, 1e-3);
    puppet.Play(1, "Point", false);
    Pass(0);
    // Point on the higher track replaces the turn from Wave and is not added to it.
    EXPECT_NEAR(Arm(puppet), 0, 1e-3);
    puppet.Play(1, "Shake", false);
    Pass(0);
    // Shake is marked as adding, so its 10 degrees go on top of Wave's 170. The absolute value is
    // taken because rounding may give 180 or -180.
    EXPECT_NEAR(std::abs(Arm(puppet)), 180, 1e-3);
    puppet.ClearTrack(1);
    puppet.ClearTrack(2);
    // Nothing was played on this track, and clearing it must do no harm.
    puppet.ClearTrack(7);
    Pass(0);
    EXPECT_NEAR(Arm(puppet), 170, 1e-3);
    EXPECT_EQ(Draw(puppet)[0].at.y, 100);
    puppet.SetToSetupPose();
    // The setup pose shows at once, without a Pass. The tracks are cleared before the next one, so
    // that Wave cannot pose the arm again.
    EXPECT_NEAR(Arm(puppet), 90, 1e-3);
    puppet.ClearTracks();
    Pass(0.1f);
    EXPECT_NEAR(Arm(puppet), 90, 1e-3);
}

TEST_F(SkeletonTest, EachPassedEventIsRaisedOnce) {
    auto& puppet = Create("puppet");
    std::string heard;
    const auto listener = puppet.events.Subscribe([&](const AnimationEvent& event) {
        heard += event.name + " ";
        // The event carries the loaded sprite itself, not a copy, and an event that names no
        // object carries null.
        EXPECT_EQ(event.object, event.name == "up" ? &assets->Load<Sprite>("arm") : nullptr);
    });
    const auto hear = [&](float seconds) {
        heard.clear();
        Pass(seconds);
        return heard;
    };
    puppet.Play(0, "Wave", false);
    // An event counts in the frame that reaches its time exactly, and the next frame does not
    // raise it again.
    EXPECT_EQ(hear(0.25f), "up ");
    EXPECT_EQ(hear(0.5f), "");
    EXPECT_EQ(hear(0.25f), "end ");
    EXPECT_EQ(hear(5), "");
    puppet.Play(0, "Wave", true);
    // Three rounds within a single frame raise the events of each round in order, including "end",
    // which lies at the very point where the loop wraps.
    EXPECT_EQ(hear(3), "up end up end up end ");
    EXPECT_EQ(hear(0.25f), "up ");
}

TEST_F(SkeletonTest, ListenersMayChangeTheSkeletonAndEndTheirListening) {
    auto& puppet = Create("puppet");
    foundation::Log::Capture log;
    int calls = 0;
    // Declared ahead of the listeners, so that the first can end its own subscription from within.
    foundation::Subscription once, last;
    once = puppet.events.Subscribe([&](const AnimationEvent&) {
        ++calls;
        once.End();
        puppet.Play(0, "Point", false);
        throw std::runtime_error("tripped");
    });
    last = puppet.events.Subscribe([&](const AnimationEvent&) {
        ++calls;
        puppet.Object().Destroy();
    });
    puppet.Play(0, "Wave", true);
    Pass(10);
    // Ten seconds of the loop hold twenty events, but each listener hears one: the first ends its
    // listening, and the second destroys the puppet. The exception of the first is logged and does
    // not keep the second from being called.
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(log.entries.size(), 1u);
    scene.EndFrame();
    // There is nothing to compare here: the tick must simply get through now that the puppet is
    // gone.
    Pass(10);
}

TEST_F(SkeletonTest, ShowsSkinsSwapsFadesAndFlashes) {
    auto& puppet = Create("puppet");
    // A skin put together at run time, which is not among the skeleton's own.
    Skin combined{"mine", {}};
    combined.Add(*puppet.GetSkeleton().skins.Find("dressed"));
    puppet.SetSkin(combined);
    puppet.SetParameter("_FillPhase", 0.5f);
    puppet.Play(0, "Shake", false);
    Pass(0.5f);
    const auto drawn = Draw(puppet);
    ASSERT_EQ(drawn.size(), 2u);
    EXPECT_EQ(drawn[0].sprite, "sleeve");
    EXPECT_EQ(drawn[0].fill, 0.5f);
    // The swap to "flash" has its key at exactly 0.5 seconds, where alpha is halfway from 1 to 0.
    EXPECT_EQ(drawn[1].sprite, "flash");
    EXPECT_EQ(drawn[1].alpha, 0.5f);
    Pass(0.5f);
    // At 1 second the trunk's alpha is 0, and a sprite that cannot be seen is not drawn at all.
    EXPECT_EQ(Draw(puppet).size(), 1u);
}

TEST_F(SkeletonTest, ASkeletonInheritsFromItsBase) {
    Write("skeletons/giant.json", R"({"base": "puppet", "bones": {"trunk": {"at": [0, 300]}},
                                      "slots": {"trunk": {"sprite": "flash"}, "hat": {"on": "trunk", "sprite": "arm"}}})");
    auto& giant = Create("giant");
    const auto drawn = Draw(giant);
    ASSERT_EQ(drawn.size(), 3u);
    // Only the trunk is moved in the new file. The arm is inherited and hangs on it, so it rises
    // to 300 too.
    EXPECT_EQ(drawn[0].at, glm::vec2(50, 300));
    // A changed slot keeps its place in the drawing order, and the new hat comes after the
    // inherited ones.
    EXPECT_EQ(drawn[1].sprite, "flash");
    AnimationRef wave;
    ReadValue(foundation::Json("puppet/Wave"), wave, foundation::Where("map.json"));
    giant.Play(0, *wave, false);
    Pass(0);
    Pass(0.5f);
    EXPECT_NEAR(Arm(giant), 170, 1e-3);
}

TEST_F(SkeletonTest, ErrorsInTheDataNameFileAndField) {
    // The last case names itself as its base, which must end in an error and not in endless
    // loading.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"bones": {"arm": {"on": "leg"}}})", R"(bones.arm needs "leg")"},
        {R"({"bones": {"arm": {"on": "leg"}, "leg": {}}})", R"(bones.arm must come after "leg")"},
        {R"({"slots": {"hat": {"sprite": "arm"}}})", R"(slots.hat needs "hat")"},
        {R"({"bones": {"a": {}}, "animations": {"Go": {"length": 1, "bones": {"a": {"turn": [[0.5, 1], [0.2, 1]]}}}}})",
         "animations.Go.bones.a.turn must lie in order"},
        {R"({"animations": {"Go": {"length": 1, "events": [{"time": 2, "name": "x"}]}}})", "animations.Go.events must"},
        {R"({"animations": {"Go": {"length": 1, "events": [{"object": "art/leg"}]}}})", "events[0].object names"},
        {R"({"base": "broken"})", R"(base names "broken")"},
    };
    for (const auto& [text, error] : cases) {
        Write("skeletons/broken.json", text);
        // Making it also makes it the current Assets, through which the skeleton is loaded below.
        // A new one is needed because the cases share one file name.
        const Assets fresh(root);
        try {
            Assets::Current().Load<Skeleton>("broken");
            ADD_FAILURE() << text;
        } catch (const foundation::DataError& fault) {
            EXPECT_THAT(fault.what(), testing::StartsWith("skeletons/broken.json: "));
            EXPECT_THAT(fault.what(), testing::HasSubstr(error));
        }
    }
}

TEST_F(SkeletonTest, ATrackOutOfRangeIsAnErrorAndPlaysNothing) {
    auto& puppet = Create("puppet");
    // One below the first track, and one so high that making room for the tracks beneath it would
    // use up the memory.
    for (const int track : {-1, 2'000'000'000}) {
        const foundation::Log::Capture log;
        puppet.Play(track, "Point", false);
        Pass(0);
        EXPECT_TRUE(log.Has(foundation::Log::Level::Error, "has no track"));
        EXPECT_NEAR(Arm(puppet), 90, 0.01);
    }
}

TEST_F(SkeletonTest, AFollowerStaysOnItsBone) {
    auto& puppet = Create("puppet");
    auto& follower = scene.Create("glove", &puppet.Object()).Add<BoneFollower>();
    ReadFields(foundation::Json{{"bone", "arm"}}, &follower, BoneFollower::Fields(), foundation::Where("glove.json"));
    puppet.GetTransform().SetPosition({1, 0, 0});
    puppet.Play(0, "Jump", false);
    Pass(0);
    Pass(0.5f);
    // The follower moves in the late frame, so it has to run after the tick that sets the pose.
    scene.RunLateFrame();
    // The arm is 0.5 to the right of the puppet at x = 1, and the jump has lifted the trunk from
    // 1.0 to 1.6.
    EXPECT_NEAR(glm::distance(follower.GetTransform().Position(), glm::vec3(1.5f, 1.6f, 0)), 0, 1e-4);
    EXPECT_NEAR(follower.GetTransform().EulerAngles().z, 90, 1e-3);
}

TEST_F(SkeletonTest, AnAnimatorGoesFromStateToStateByItsParameters) {
    std::filesystem::create_directories(root / "animators");
    Write("animators/puppet.json", R"({"parameters": {"Speed": 1}, "layers": [{
        "Stand": {"clip": "puppet/Point", "exits": [{"to": "Wave", "when": "Greet"}, {"to": "Run", "when": "Speed", "above": 2}]},
        "Run": {"clip": "puppet/Jump", "exits": [{"to": "Stand", "when": "Speed", "below": 1.5}]},
        "Wave": {"clip": "puppet/Wave", "loops": false, "exits": [{"to": "Stand"}]}}]})");
    auto& puppet = Create("puppet");
    puppet.Object().SetActive(false);
    auto& animator = puppet.Object().Add<Animator>();
    ReadFields(foundation::Json{{"controller", "puppet"}}, &animator, Animator::Fields(), foundation::Where("puppet"));
    puppet.Object().SetActive(true);
    const auto pass = [&](float seconds) {
        // The animator chooses its state in the scene's frame, before the animations tick, so the
        // new state shows in the same pass.
        Clock::NextFrame(seconds);
        scene.RunFrame();
        animations.Tick();
        return std::round(Arm(puppet));
    };
    const int speed = Animator::ParameterId("Speed"), greet = Animator::ParameterId("Greet");

    EXPECT_EQ(pass(0.1f), 0);
    // With damping the value goes only part of the way towards 10 and does not get above 2, so the
    // state stays Stand.
    animator.SetFloat(speed, 10, 1, 0.1f);
    EXPECT_EQ(pass(0.1f), 0);
    animator.SetFloat(speed, 10);
    // Run plays Jump, which does not turn the arm, so 90 degrees tell it from the 0 of Stand.
    EXPECT_EQ(pass(0.1f), 90);
    EXPECT_EQ(animator.Length(0), 0.5f);
    EXPECT_EQ(pass(0.25f), 90);
    // The clip started at 0 in the pass that changed the state, so only the 0.25 of its 0.5
    // seconds count.
    EXPECT_NEAR(animator.NormalisedTime(0), 0.5f, 1e-5);

    animator.SetFloat(speed, 1);
    // Run has no exit for this trigger, so it waits. The first pass goes to Stand because of the
    // speed, and the next uses the trigger to go to Wave.
    animator.SetTrigger(greet);
    EXPECT_EQ(pass(0.1f), 0);
    EXPECT_EQ(pass(0.1f), 90);
    EXPECT_EQ(pass(0.5f), 170);
    // The exit of Wave has no condition and is taken when the clip has ended. The trigger is used
    // up, so the puppet then stays in Stand.
    EXPECT_EQ(pass(0.5f), 0);
    EXPECT_EQ(pass(0.1f), 0);

    animator.ReplaceClip("Wave", *puppet.GetSkeleton().animations.Find("Jump"));
    animator.SetTrigger(greet);
    // Wave now plays Jump, which the length of 0.5 confirms, as the arm would start at 90 with
    // either clip.
    EXPECT_EQ(pass(0.1f), 90);
    EXPECT_EQ(animator.Length(0), 0.5f);
    // Back to the first state, Stand, without waiting for an exit.
    animator.Reset();
    EXPECT_EQ(pass(0.1f), 0);

    animator.ReplaceClip("Point", *puppet.GetSkeleton().animations.Find("Jump"));   // of the state that is playing
    EXPECT_EQ(pass(0.25f), 90);
    animator.ReplaceClip("Point", *puppet.GetSkeleton().animations.Find("Jump"));   // no change, and so no restart
    EXPECT_NEAR(animator.NormalisedTime(0), 0.5f, 1e-5);
}

}   // namespace
