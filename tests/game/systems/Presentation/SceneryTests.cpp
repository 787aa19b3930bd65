// What moves with the tower: the camera, the background, the wheels.
#include "Scripts/Commands/Presentation.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/GameFlow/GameStateComponent.h"
#include "Scripts/Components/Presentation/Camera/CameraComponents.h"
#include "Scripts/Components/Presentation/Camera/CameraFollowOffsetComponent.h"
#include "Scripts/Components/Presentation/Views/Motion/ParallaxLayer.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Presentation/CameraFollowSystem.h"
#include "tests/game/systems/GameTest.h"

using namespace VOSKFramework::Core;
using namespace VOSKFramework::Runhost;
using namespace Commands;
using namespace Components;

namespace {

// Writes all the scenery once, though each test spawns only its own part of it. The battle systems
// go by the GameLogic entity, which is given a game state here and left outside a battle until
// SetState is called.
class SceneryTest : public GameTest {
protected:
    SceneryTest() {
        Write("identifiers", R"({"GameStateIdentifier": ["BattleState"]})");
        Write("prefabs/View", R"({"behaviours": [{"type": "Actor"}]})");
        Write("prefabs/WideView", R"({"behaviours": [{"type": "Actor"}, {"type": "SpriteRenderer",
                                                                         "values": {"size": [4, 1]}}]})");
        Write("containers/Thing", R"({"components": [{"type": "ViewReferenceComponent",
                                                      "values": {"ViewReference": "WideView"}}]})");
        // The entry for BattleState gives no offset of its own, so the camera aims at the target's
        // own x.
        Write("containers/Camera", R"({"components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "View"}},
            {"type": "CameraFollowOffsetComponent", "values": {"gameStateToOffsets": [{"GameStateId": "BattleState"}]}}],
            "systems": ["CameraFollowSystem"]})");
        Write("prefabs/Tower", R"({"behaviours": [{"type": "Actor"}], "children": [
            {"name": "Wheel", "behaviours": [{"type": "WheelMonoComponent", "values": {"radius": 0.5}}]}]})");
        Write("containers/Tower", R"({"components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "Tower"}}, "CountersHolderComponent",
            {"type": "MoveSpeedComponent", "values": {"baseValue": 2}}],
            "systems": ["CountersHolderSystem", "WheelAnimationSystem"]})");
        Write("prefabs/Layer", R"({"behaviours": [{"type": "SpriteRenderer", "values": {"size": [8, 1]}},
                                              {"type": "ParallaxLayer", "values": {"moveRatio": 0.5}}]})");
        Begin();
        game = &Entity::Get("GameLogic");
        game->AddComponent<GameStateComponent>();
        game->Init();
    }
    void SetState(std::int32_t state) { game->GetComponent<GameStateComponent>()->SetState(state); }

    Entity* game = nullptr;
};

TEST_F(SceneryTest, TheCameraEasesIntoFollowingItsTarget) {
    Entity& camera = SpawnActor("Camera", {1, 2, -10});
    Entity& tower = SpawnActor("Thing", {11, 0, 0});
    const auto x = [&] { return GetPosition(camera).x; };
    // The target is set before the battle and must be remembered: the camera stays at 1 now and
    // sets off once the state changes.
    camera.Command(SetFollowTargetCommand{&tower});
    RunFrame();
    EXPECT_EQ(x(), 1) << "only in a battle";

    SetState(Identifiers::BattleState);
    RunFrame(0.1f);
    // The camera covers a share of the remaining way that grows with time: 0.08 of the 10 units
    // after 0.1 seconds.
    EXPECT_NEAR(x(), 1 + 10 * 0.08, 1e-4);
    RunFrames(9, 0.1f);
    // After a full second the share has reached 0.8, so the next frame leaves a fifth of the rest.
    const float rest = 11 - x();
    RunFrame();
    EXPECT_NEAR(11 - x(), rest * 0.2f, 1e-4);
    // Following changes x alone, although the target is at a y of 0.
    EXPECT_EQ(GetPosition(camera).y, 2);

    // A reset brings back the position from before the battle on all three axes.
    World().Command(ResetStateCommand{});
    RunFrame();
    EXPECT_EQ(GetPosition(camera), glm::vec3(1, 2, -10));
}

// Calls the calculation directly with a field around x = 5, without running a frame. The view is 4
// wide around x = 3, so its left edge is at 1, and the offset has to allow for that edge.
TEST_F(SceneryTest, TheTowerStandsNearTheLeftEdgeOfTheBattle) {
    Entity& camera = SpawnActor("Camera");
    Entity& tower = SpawnActor("Thing", {3, 0, 0});   // reaches 2 to the left
    FieldInfoComponent field;
    field.Center = {5, 0};
    auto& offsets = *camera.GetComponent<CameraFollowOffsetComponent>();
    offsets.UpdateOffsetForBattleCamera(*AsActor(tower), field);
    EXPECT_NEAR(offsets.GetOffset(Identifiers::BattleState).x, 2.4f, 1e-5);
    // A state without an entry gets no offset rather than an error.
    EXPECT_EQ(offsets.GetOffset(Identifiers::LoseState), glm::vec3(0));
}

TEST_F(SceneryTest, ALayerLagsBehindAndWrapsAround) {
    engine::SceneObject& layer = Make("Layer");
    RunFrame();
    float at = 0;
    // Moves the camera on from where the previous call left it. Steps of 0.125 are exact in a
    // float, so the loop meets its end value exactly; a target that is no multiple of 0.125 would
    // be passed and the loop would not stop.
    const auto moveTo = [&](float camera) {
        for (const float step = camera > at ? 0.125f : -0.125f; at != camera; at += step)
            layer.Get<ParallaxLayer>()->Move(step);
        return layer.GetTransform().LocalPosition().x;
    };
    EXPECT_FLOAT_EQ(moveTo(3.875f), 1.9375f);
    // Half of 4 is 2, so the layer lags 2 behind the camera. There it jumps forward by 4, half its
    // width, to 6.
    EXPECT_FLOAT_EQ(moveTo(4), 6);
    EXPECT_FLOAT_EQ(moveTo(6), 7);
    // From 7 the way back of 2 takes the layer to 6, which is 2 ahead of the camera, and it jumps
    // back by 4.
    EXPECT_FLOAT_EQ(moveTo(4), 2) << "back again, the other way round";
}

TEST_F(SceneryTest, WheelsTurnAsFastAsTheTowerRolls) {
    Entity& tower = SpawnActor("Tower");
    auto& wheel = AsActor(tower)->Object().FindChild("Wheel")->GetTransform();
    // The state alone does not turn the wheel: the tag for a battle in progress is needed too.
    SetState(Identifiers::BattleState);
    RunFrame(0.1f);
    EXPECT_EQ(wheel.LocalEulerAngles().z, 0) << "there is no road left";
    game->AddComponent<BattleInProgressGlobalTagComponent>();
    RunFrame(0.1f);
    // A speed of 2 for 0.1 seconds is a way of 0.2. Divided by the radius of 0.5 it gives 0.4
    // radians, or 22.918 degrees, and a clockwise turn is read as 360 minus that.
    EXPECT_NEAR(wheel.LocalEulerAngles().z, 360 - 22.918f, 0.01f);
}

}   // namespace
