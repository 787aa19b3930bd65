/*
 * Checks how a unit's speed, direction and tags become the velocity of its rigid body. One bare
 * unit is built from JSON written by the test, and each test picks the system that moves it:
 * MoveSystem sets the velocity when something is announced to it, while UnitMoveSystem works frame
 * by frame. Tests of the first therefore send commands and read the body at once, and tests of the
 * second call Step before they look. Begin must come first, as it fills the unit and body pointers
 * the tests share.
 */
#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/Enemies/CrowdComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Movement/MoveComponents.h"
#include "engine/physics/RigidBody.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/counters/CounterCommands.h"
#include "tests/game/systems/GameTest.h"

using namespace Components;
using namespace Commands;

namespace {

class EnemyMovementTest : public GameTest {
protected:
    void Begin(std::string_view container) {
        // Without gravity, the vertical velocity comes from the move system alone.
        Write("prefabs/Body", R"({"behaviours": [
            {"type": "Actor"}, {"type": "RigidBody", "values": {"gravityScale": 0}}]})");
        // Speed 2 in direction -1 gives the -2 that the tests expect. The test's own JSON is
        // passed along with this and names the move system.
        Write("containers/Unit", R"({"components": [
            {"type": "ViewReferenceComponent", "values": {"ViewReference": "Body"}},
            {"type": "MoveSpeedComponent", "values": {"baseValue": 2}},
            {"type": "MoveDirectionComponent", "values": {"direction": [-1, 0]}}],
            "systems": ["ActorAfterViewSystem"]})",
              container);
        GameTest::Begin();
        unit = &SpawnActor("Unit");
        body = GetTransform(*unit).Object().Get<RigidBody>();
        unit->Command(SetMoveCommand{true});
    }
    void Step() { RunFrame(1.0f / 60); }

    Entity* unit = nullptr;
    RigidBody* body = nullptr;
};

TEST_F(EnemyMovementTest, AWalkerKeepsItsVelocityAtTheBarrierAndGivesItUpToTheCrowd) {
    Begin(R"({"systems": ["MoveSystem"]})");
    EXPECT_EQ(body->Velocity().x, -2);

    auto& stop = unit->AddComponent<StopedByBarrierTagComponent>();
    AddComponentReactLocal(stop);
    unit->GetComponent<MoveSpeedComponent>()->Setup(3);
    // The new speed of 3 is announced but must not reach the body while the barrier tag is on. It
    // shows only once the tag is gone, as -3.
    unit->Command(UpdateMoveSpeedCommand{});
    EXPECT_EQ(body->Velocity().x, -2);
    unit->RemoveComponent<StopedByBarrierTagComponent>();
    RemoveComponentReactLocal(stop);
    EXPECT_EQ(body->Velocity().x, -3);

    // A drop in the speed counter halts the walker outright: the expected velocity is 0, not a
    // slightly slower walk.
    unit->Command(DiffCounterCommand<float>{.Id = Identifiers::MoveSpeed, .Value = -1});
    EXPECT_EQ(body->Velocity().x, 0);
    // The order to walk is given again before the crowd tag arrives, so that the zero below is not
    // simply left over from the halt above.
    unit->Command(SetMoveCommand{true});
    AddComponentReactLocal(unit->AddComponent<MovingHorizontalByCrowdTagComponent>());
    EXPECT_EQ(body->Velocity().x, 0);
}

TEST_F(EnemyMovementTest, APushedUnitAcceleratesBrakesAndStandsToAttack) {
    Begin(R"({"systems": ["UnitMoveSystem"]})");
    Step();
    // The velocity builds up from rest: one frame of 1/60 second at an acceleration of 3 to the
    // left and 2 upwards.
    EXPECT_NEAR(body->Velocity().x, -3.0f / 60, 1e-4f);
    EXPECT_NEAR(body->Velocity().y, 2.0f / 60, 1e-4f);

    // Faster than the unit may go by itself, as after a shove. One step has to bring it from -5
    // back to -2.
    body->SetVelocity({-5, 1});
    Step();
    EXPECT_NEAR(body->Velocity().x, -2, 1e-4f);

    unit->AddComponent<StoppedForAttackTagComponent>();
    Step();
    // Standing to attack cancels the horizontal part only, and the vertical velocity of 1 set
    // above is kept.
    EXPECT_EQ(body->Velocity(), glm::vec2(0, 1));
}

TEST_F(EnemyMovementTest, ATopSpeedOfZeroGivesAFiniteForce) {
    Begin(R"({"systems": ["UnitMoveSystem"]})");
    unit->GetComponent<MaxMoveSpeedComponent>()->SetValue(0);
    Step();
    // An infinite or NaN velocity would fail this comparison too, so it also covers a division by
    // the top speed of 0.
    EXPECT_NEAR(body->Velocity().y, 1.0f / 60, 1e-4f);
}

}   // namespace
