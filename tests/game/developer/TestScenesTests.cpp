// Each test scene, run once without a window.
#include "engine/Engine.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Scene.h"
#include "game/developer/test-scenes/ClimbComponent.h"
#include "game/developer/test-scenes/Probes.h"
#include "game/developer/test-scenes/Spawner.h"
#include "game/developer/test-scenes/SpreadsheetProbes.h"

#include <gmock/gmock.h>

using namespace Developer;
using testing::ElementsAre;

namespace {

class TestScenesTest : public testing::Test {
protected:
    // Runs after each test while the log still exists, so a single warning or error fails a test
    // whose own checks all passed.
    ~TestScenesTest() override {
        for (const auto& entry : log.entries) EXPECT_EQ(entry.level, Log::Level::Info) << entry.Line();
    }
    void Show(std::string_view scene) {
        const auto names = Engine::SceneNames(SOURCE_FOLDER "/assets");
        // The engine takes the scene's place in the list. A name that is not found would give the
        // number of scenes, one past the last valid place, so the name must match exactly.
        engine.ShowScene(static_cast<int>(std::ranges::find(names, scene) - names.begin()));
        engine.RunFrames(2);
    }
    // The scene must hold a T, since the result is dereferenced unchecked.
    template <class T> static T& First() { return *Scene::Current().FindFirst<T>(); }
    // Finds a control by way of the first button: they share a parent, so this suits scenes whose
    // controls are all siblings.
    static SceneObject& Control(std::string_view name) { return *First<Button>().Object().Parent()->FindChild(name); }
    static void Press(std::string_view name) { Control(name).Get<Button>()->OnClick(); }
    static std::vector<SceneObject*> Bodies() {
        std::vector<SceneObject*> bodies;
        for (const auto& object : Scene::Current().Objects())
            if (object->IsAlive() && object->Get<TestMove>()) bodies.push_back(object.get());
        return bodies;
    }

    Log::Capture log;
    // A frame of 1/64 second is exact in binary, so sums of frames carry no rounding error, and 64
    // frames make one second. The seed makes the random choices repeat.
    Engine engine{{.assets = SOURCE_FOLDER "/assets", .size = {270, 480}, .frameTime = 1.0f / 64, .seed = 7}};
};

TEST_F(TestScenesTest, PhysicsSpawnsBodiesThatCrowdAgainstTheWall) {
    Show("PhysicsTestScene");
    Press("Start");
    // Half a second is not quite enough for the first body. It comes with frame 33 and the others
    // follow every 33 frames: 32 + 1 + 11 * 33 = 396 = 12 * 33, hence twelve bodies.
    engine.RunFrames(32);
    EXPECT_EQ(Bodies().size(), 0u);
    engine.RunFrames(1 + 11 * 33);
    Press("Stop");
    // Eight seconds for the bodies to reach the wall. None may be added in this time, so Stop
    // comes first.
    engine.RunFrames(8 * 64);
    ASSERT_EQ(Bodies().size(), 12u);
    for (SceneObject* const body : Bodies()) {
        EXPECT_THAT(Layers::Name(body->Layer()), testing::StartsWith("RoadLine"));
        // The mask has just the bit of the body's own layer, so its effector leaves the other road
        // lines alone.
        EXPECT_EQ(body->Get<SurfaceEffector>()->mask.bits, 1u << body->Layer());
        EXPECT_NE(body->GetBelow<SpriteRenderer>()->colour, Colour{});
        EXPECT_NEAR(body->GetTransform().Position().x, -1, 3);
        EXPECT_GT(body->GetTransform().Position().y, -3.6f);
    }
    Press("Reset");
    EXPECT_EQ(Bodies().size(), 0u);
    // The label keeps the number of bodies spawned, even though Reset has removed them.
    EXPECT_EQ(Control("Count").Get<Text>()->GetText(), "Count: 12");
}

TEST_F(TestScenesTest, ProbesCombineSkinsAndFollowTheirCollider) {
    Show("ProbesTestScene");
    EXPECT_THAT(First<SpineSkinCombine>().GetSkinNames(), testing::IsSupersetOf({"2", "3"}));
    // Where combined skins both have a part, one of them has to win; here the head is that of skin
    // 3.
    EXPECT_EQ(First<SpineSkinCombine>().CombinedSkin().sprites.at("head")->Name(), "satyr-head-3");
    auto& probe = First<TestColliderBound>();
    // Fixes ManualBounds at the present place. After the move by 2, only Bounds follows the
    // collider, so their centres lie 2 apart.
    probe.GetBound();
    probe.GetTransform().SetPosition({2, 0, 0});
    engine.RunFrames(1);
    EXPECT_NEAR(probe.Bounds.Centre().x - probe.ManualBounds.Centre().x, 2, 0.001);
}

TEST_F(TestScenesTest, SpreadsheetReadsTheLocalSheetsWithoutAKey) {
    Show("SpreadsheetTestScene");
    Press("Read");
    EXPECT_TRUE(log.Has(Log::Level::Info, "BlocksUpgradeData!A2:C has "));
    EXPECT_FALSE(log.Has(Log::Level::Info, " has 0 rows"));
}

TEST_F(TestScenesTest, WalkerIsBrakedOnlyAboveItsSpeedLimit) {
    auto& walker = Scene::Current().Create("Walker").Add<EnemyWalker>();
    walker.SpeedLimit = 2;
    walker.ForceStat = 0.5f;
    walker.SetVelocity({-6, 1});
    // Move returns the velocity from before the braking. The speed of 6 exceeds the limit by 4,
    // and a force of 0.5 takes away half of that, which leaves -4. The vertical part is untouched.
    EXPECT_EQ(walker.Move(), glm::vec2(-6, 1));
    EXPECT_EQ(walker.GetVelocity(), glm::vec2(-4, 1));
    // Stop does not last: a later Move sets the walker going to the left again.
    walker.Stop();
    walker.Move();
    engine.RunFrames(3);
    EXPECT_LT(walker.GetVelocity().x, 0);
}

TEST_F(TestScenesTest, ClimbingWrapsTheCapsuleOnlyWhenNeeded) {
    SceneObject& body = Scene::Current().Create("Body");
    auto& capsule = body.Add<CapsuleCollider>();
    auto& climb = body.Add<ClimbComponent>();
    // With the effector state off, Init adds no effector. The state is only read by Init, so a
    // second call is needed after it is switched on.
    climb.Init(capsule);
    EXPECT_FALSE(body.Get<SurfaceEffector>());
    climb.EffectorState(true);
    climb.Init(capsule);
    EXPECT_NEAR(body.GetAllBelow<CapsuleCollider>().back()->WorldBounds().Size().y, 1.1f, 0.001);
    EXPECT_EQ(body.Get<SurfaceEffector>()->speed, -10);
    // Reversing also doubles the strength: -10 becomes 20, not 10.
    climb.ReverseSurfaceEffector(true);
    EXPECT_EQ(body.Get<SurfaceEffector>()->speed, 20);
}

}   // namespace
