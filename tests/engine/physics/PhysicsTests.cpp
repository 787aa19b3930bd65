/*
 * Drives the physics world step by step and checks what it reports, finds and moves. Each test
 * builds objects through the fixture, lets physics.Step or Tick run, and compares either the
 * callbacks recorded by Feeler or positions and velocities worked out beforehand. Callbacks go
 * into one list shared by all Feelers, so their order across objects is tested too. Later tests
 * cover the queries in the plane and in space, the pacing of steps by the clock, walking agents
 * and the errors for bad data.
 */
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SurfaceEffector.h"
#include "engine/physics/WalkingAgent.h"
#include "engine/scene/Scene.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>
#include <filesystem>
#include <fstream>
#include <limits>

#include <unistd.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Shared by all Feelers; the fixture's constructor empties it, so nothing is carried over from an
// earlier test.
std::vector<std::string> calls;

// Writes down each contact callback its object receives. The two end callbacks may come when the
// other collider is already gone, so they test it first and write "nobody".
class Feeler final : public BehaviourOf<Feeler> {
public:
    void OnTriggerBegin(Collider& other) override {
        calls.push_back(Object().Name() + " meets " + other.Object().Name());
        // Runs after the text is stored, because the hook may destroy either object.
        if (onMeeting) onMeeting(other);
    }
    void OnTriggerEnd(Handle<Collider> other) override {
        calls.push_back(Object().Name() + " leaves " + (other ? other->Object().Name() : "nobody"));
    }
    void OnCollisionBegin(const Contact& contact) override {
        calls.push_back(Object().Name() + " hits " + contact.other->Object().Name());
    }
    void OnCollisionEnd(const Contact& contact) override {
        calls.push_back(Object().Name() + " lets go of " + (contact.other ? contact.other->Object().Name() : "nobody"));
    }
    std::function<void(Collider&)> onMeeting;
};

class PhysicsTest : public testing::Test {
protected:
    PhysicsTest() {
        calls.clear();
        const auto file = std::filesystem::temp_directory_path() / ("layers-" + std::to_string(getpid()) + ".json");
        // The order of the names gives the layer numbers used by the constants below. Only "Enemy"
        // lists meetings, yet they hold in both directions: a shot hears of an enemy as well.
        // Shots don't meet each other or the ground.
        std::ofstream(file) << R"({"names": ["Nothing", "Enemy", "Shot", "Ground"],
                                   "meetings": {"Enemy": ["Enemy", "Shot", "Ground"]}})";
        Layers::Load(file);
        std::filesystem::remove(file);
    }

    SceneObject& CreateObject(const std::string& name, const glm::vec2& position, int layer = enemy) {
        SceneObject& object = scene.Create(name);
        object.SetLayer(layer);
        object.GetTransform().SetPosition({position, 0});
        // Each object gets a Feeler, so a contact between two of them is normally recorded twice,
        // once from each side.
        object.Add<Feeler>();
        return object;
    }
    // A box of size 1 on a kinematic body.
    BoxCollider& CreateTrigger(const std::string& name, const glm::vec2& position, int layer = enemy) {
        SceneObject& object = CreateObject(name, position, layer);
        // Kinematic, so gravity leaves it where a test puts it. Some body is needed, since two
        // colliders without one never meet.
        object.Add<RigidBody>().SetKinematic(true);
        auto& box = object.Add<BoxCollider>();
        box.isTrigger = true;
        return box;
    }
    static void MoveTo(Collider& collider, const glm::vec2& position) {
        collider.GetTransform().SetPosition({position, 0});
    }
    std::vector<std::string> CallsOfNextStep() {
        // Drops what earlier steps recorded; the result holds the calls of exactly one step.
        calls.clear();
        physics.Step();
        return calls;
    }

    static constexpr int nothing = 0, enemy = 1, shot = 2, ground = 3;
    // Declared before scene, so the scene and its colliders are destroyed while the physics world
    // still exists.
    Physics physics;
    Scene scene;
};

TEST_F(PhysicsTest, KinematicTriggersPlacedEdgeToEdgeGoOnTouching) {
    auto &front = CreateTrigger("front", {0, 0}), &rear = CreateTrigger("rear", {3, 0});
    EXPECT_THAT(CallsOfNextStep(), IsEmpty());
    MoveTo(rear, {1, 0});
    EXPECT_THAT(CallsOfNextStep(), ElementsAre("front meets rear", "rear meets front"));
    // Both boxes shrink around their centres, and the loop closes the gap again before the next
    // step. In the first round front goes to 7.3 while rear is still at 1: the gap is 0.535 -
    // 7.765 = -7.23, which puts rear at 8.23, exactly 0.93 from front.
    front.size = rear.size = {0.93f, 0.93f};
    rear.Changed();
    for (int i = 1; i < 200; ++i) {   // pushed up against the edge anew each frame, wherever the numbers are rounded to
        MoveTo(front, {i * 7.3f, 0});
        const float gap = rear.WorldBounds().min.x - front.WorldBounds().max.x;
        MoveTo(rear, {rear.GetTransform().Position().x - gap, 0});
        ASSERT_THAT(CallsOfNextStep(), IsEmpty());
    }
    // With half a width of 0.465 this leaves a gap of 0.035, which must be enough to end the
    // contact.
    MoveTo(rear, {front.WorldBounds().max.x + 0.5f, 0});
    EXPECT_THAT(CallsOfNextStep(), ElementsAre("front leaves rear", "rear leaves front"));
}

TEST_F(PhysicsTest, OnlyTheExactShapesTouch) {
    auto& turned = CreateTrigger("turned", {0, 0});
    turned.GetTransform().SetEulerAngles({0, 0, 45});
    // The turned box reaches 0.707 along each axis, and its slope is the line x + y = 0.707. The
    // near corner of this one is at (0.6, 0.6), within the bounds but with a sum of 1.2. Moved to
    // 0.8 it is at (0.3, 0.3), and 0.6 lies behind the slope.
    auto& corner = CreateTrigger("corner", {1.1f, 1.1f});   // inside the bounds of the other, beside its slope
    EXPECT_THAT(CallsOfNextStep(), IsEmpty());
    MoveTo(corner, {0.8f, 0.8f});
    EXPECT_EQ(CallsOfNextStep().size(), 2u);
}

TEST_F(PhysicsTest, CollidersOfOneBodyAndThoseWithoutAnyNeverMeet) {
    auto& tower = CreateTrigger("tower", {0, 0});
    SceneObject& block = CreateObject("block", {0, 0});
    block.Add<BoxCollider>().isTrigger = true;
    // As a child without a body of its own, the block belongs to the tower's body, and colliders
    // of one body ignore each other. Set free it counts as a collider without a body, which the
    // tower can meet until its own body is disabled.
    block.SetParent(&tower.Object());
    EXPECT_THAT(CallsOfNextStep(), IsEmpty());
    block.SetParent(nullptr);
    EXPECT_THAT(CallsOfNextStep(), ElementsAre("tower meets block", "block meets tower"));
    tower.Object().Get<RigidBody>()->SetEnabled(false);
    EXPECT_THAT(CallsOfNextStep(), ElementsAre("tower leaves block", "block leaves tower"));
}

TEST_F(PhysicsTest, AContactEndsHoweverTheOtherColliderLeaves) {
    const std::pair<const char*, std::function<void(Collider&)>> ways[] = {
        {"disabled", [](Collider& other) { other.SetEnabled(false); }},
        {"deactivated", [](Collider& other) { other.Object().SetActive(false); }},
        {"on a layer that meets nothing", [](Collider& other) { other.Object().SetLayer(nothing); }},
        {"shrunk to nothing", [](Collider& other) { other.GetTransform().SetLocalScale({0, 0, 0}); }},
        {"destroyed", [](Collider& other) { other.Object().Destroy(); }},
        {"destroyed at once", [](Collider& other) { other.Object().DestroyAtOnce(); }},
    };
    CreateTrigger("wall", {0, 0});
    for (const auto& [way, leave] : ways) {
        SCOPED_TRACE(way);
        auto& other = CreateTrigger("other", {0.5f, 0});
        physics.Step();
        // Covers both ways of destroying. Even after the delayed Destroy, with EndFrame still to
        // come, the handle in the callback is already empty.
        const bool isDestroyed = std::string(way).starts_with("destroyed");
        leave(other);
        // Only the first call is compared, as it is the wall that must hear of the end in each
        // case.
        EXPECT_EQ(CallsOfNextStep().front(), isDestroyed ? "wall leaves nobody" : "wall leaves other");
        scene.EndFrame();
        EXPECT_THAT(CallsOfNextStep(), IsEmpty());
    }
}

TEST_F(PhysicsTest, SwitchingKinematicKeepsContacts) {
    CreateTrigger("wall", {0, 0});
    RigidBody& body = *CreateTrigger("dying", {0.5f, 0}).Object().Get<RigidBody>();
    physics.Step();
    // One step of gravity moves the body by about 0.003, so the boxes still overlap and any call
    // would come from the switch itself.
    body.SetKinematic(false);
    EXPECT_THAT(CallsOfNextStep(), IsEmpty());
    body.SetKinematic(true);
    EXPECT_THAT(CallsOfNextStep(), IsEmpty());
}

TEST_F(PhysicsTest, AShotFiredAgainBeforeTheNextStepBeginsAnew) {
    CreateTrigger("enemy", {0, 0});
    auto& pooled = CreateTrigger("shot", {0, 0}, shot);
    physics.Step();
    pooled.Object().SetActive(false);
    // Off and on between two steps leaves the shot where it was, but must not pass for an unbroken
    // contact: both ends are reported first, then both beginnings.
    pooled.Object().SetActive(true);
    EXPECT_THAT(CallsOfNextStep(),
                ElementsAre("enemy leaves shot", "shot leaves enemy", "enemy meets shot", "shot meets enemy"));
}

TEST_F(PhysicsTest, ReceiversMayDestroyDisableAndCreate) {
    auto& bomb = CreateTrigger("bomb", {0, 0});
    auto& first = CreateTrigger("first", {0.5f, 0}, shot);
    auto& second = CreateTrigger("second", {0.5f, 0}, shot);
    // Changes the world in the middle of the callbacks. The splinter already overlaps the bomb but
    // is not reported before the next step.
    bomb.Object().Get<Feeler>()->onMeeting = [&](Collider& other) {
        other.Object().Destroy();
        second.SetEnabled(false);
        CreateTrigger("splinter", {0.5f, 0}, shot);
    };
    // The first one is gone before it hears of the bomb, the second before the bomb hears of it.
    EXPECT_THAT(CallsOfNextStep(), ElementsAre("bomb meets first"));
    bomb.Object().Get<Feeler>()->onMeeting = [&](Collider&) { bomb.Object().Destroy(); };
    // The bomb leaves the destroyed first one, but not the second, whose meeting was never
    // reported. The splinter hears nothing, because the bomb destroys itself in its own callback,
    // and so it has nothing to leave in the step after.
    EXPECT_THAT(CallsOfNextStep(), ElementsAre("bomb leaves nobody", "bomb meets splinter"));
    EXPECT_FALSE(first.IsAlive());
    EXPECT_THAT(CallsOfNextStep(), IsEmpty());
}

TEST_F(PhysicsTest, QueriesAndBoundsSeeChangesSinceTheLastStep) {
    auto &a = CreateTrigger("a", {0, 0}), &b = CreateTrigger("b", {2, 0}), &c = CreateTrigger("c", {4, 0}, shot);
    physics.Step();
    // No step follows in this test, so each result below has to come from the changed transforms,
    // layers and switches themselves.
    MoveTo(a, {10, 0});
    MoveTo(b, {11, 0});
    MoveTo(c, {12, 0});
    EXPECT_EQ(a.WorldBounds().min, glm::vec2(9.5f, -0.5f));
    EXPECT_EQ(a.WorldBounds().max, glm::vec2(10.5f, 0.5f));

    std::vector<Collider*> hits;
    const ContactFilter all, shots{.layers = {1u << shot}}, solids{.findsTriggers = false};
    EXPECT_EQ(physics.FindInCircle({0, 0}, 5, all, hits), 0u);
    // The top edge of b is 0.5 away and within 0.6; the nearest corners of a and c are 0.707 away.
    physics.FindInCircle({11, 1}, 0.6f, all, hits);
    EXPECT_THAT(hits, ElementsAre(&b));
    // The earlier hit is replaced, not added to: hits holds just what the latest query found.
    physics.FindOnLine({10, 0}, {20, 0}, all, hits);   // starts within the first
    EXPECT_THAT(hits, ElementsAre(&a, &b, &c));
    physics.FindOnLine({10, 0}, {20, 0}, shots, hits);
    EXPECT_THAT(hits, ElementsAre(&c));
    EXPECT_EQ(physics.FindOnLine({10, 0}, {20, 0}, solids, hits), 0u);
    // The collider asked about is left out, while its neighbours count although they only share an
    // edge with it.
    physics.FindOverlapping(b, all, hits);
    EXPECT_THAT(hits, ElementsAre(&a, &c));
    EXPECT_EQ(physics.FindAt({12.3f, 0.2f}, all), &c);
    EXPECT_EQ(physics.FindAt({12.3f, 0.6f}, all), nullptr);

    std::array<Collider*, 2> fixed{};
    // Three colliders lie within the circle, but the array has room for two; the surplus is
    // dropped and the result counts what was stored.
    EXPECT_EQ(physics.FindInCircle({11, 0}, 5, all, fixed), 2u);
    EXPECT_THAT(fixed, ElementsAre(&a, &b));

    a.Object().Destroy();
    b.Object().SetLayer(shot);
    c.SetEnabled(false);
    auto& late = CreateTrigger("late", {10, 0}, shot);
    physics.FindInCircle({11, 0}, 5, shots, hits);
    EXPECT_THAT(hits, ElementsAre(&b, &late));
}

TEST_F(PhysicsTest, BoundsFitEachShapeUnderItsTransform) {
    // The box shows the order of scaling, turning and moving. Its offset puts it from -0.5 to 1.5
    // along x; the scale of -2 makes that -3 to 1, the quarter turn lays it along y, and the
    // position adds 2: -1 to 3. The circle takes the larger scale without its sign, so its radius
    // of 0.5 becomes 1.
    SceneObject& object = CreateObject("object", {1, 2});
    object.GetTransform().SetLocalScale({-2, 1, 1});
    object.GetTransform().SetEulerAngles({0, 0, 90});
    auto& box = object.Add<BoxCollider>();
    box.size = {2, 1};
    box.offset = {0.5f, 0};
    auto& circle = object.Add<CircleCollider>();
    auto& capsule = object.Add<CapsuleCollider>();
    capsule.size = {0.5f, 3};
    auto& polygon = object.Add<PolygonCollider>();
    polygon.outline = Shape(std::array{glm::vec2(0, 0), glm::vec2(1, 0), glm::vec2(0, 1)});
    const std::tuple<Collider*, glm::vec2, glm::vec2> cases[] = {{&box, {0.5f, -1}, {1.5f, 3}},
                                                                 {&circle, {0, 1}, {2, 3}},
                                                                 {&capsule, {-0.5f, 1.5f}, {2.5f, 2.5f}},
                                                                 {&polygon, {0, 0}, {1, 2}}};
    for (const auto& [collider, min, max] : cases) {
        SCOPED_TRACE(collider->GetTypeRecord().name);
        EXPECT_NEAR(glm::distance(collider->WorldBounds().min, min), 0, 1e-5);
        EXPECT_NEAR(glm::distance(collider->WorldBounds().max, max), 0, 1e-5);
    }
}

TEST_F(PhysicsTest, ABodyMovesByVelocityForceAndImpulse) {
    SceneObject& object = CreateObject("object", {0, 5});
    auto& body = object.Add<RigidBody>();
    body.AddImpulse({2, 0});
    for (int i = 0; i < 60; ++i) {
        // A force lasts for one step only, so it is added anew each time. With a mass of 1 it
        // cancels gravity, and the impulse of 2 carries the body 2 units in 60 steps, which make
        // one second.
        body.AddForce({0, 9.8f});   // holds it up
        physics.Step();
    }
    EXPECT_NEAR(glm::distance(body.Position(), glm::vec2(2, 5)), 0, 1e-3);

    physics.Step();
    // A position set on the transform wins over the result of the last step, while the velocity is
    // kept: the next step starts at -4 and adds 2/60.
    object.GetTransform().SetPosition({-4, 1, 3});   // before anybody looked where the step had led
    physics.Step();
    EXPECT_NEAR(body.Position().x, -4 + 2 / 60.0f, 1e-3);
    EXPECT_NEAR(body.Velocity().x, 2, 1e-3);
    object.GetTransform().SetPosition({-4, 1, 3});
    body.SetKinematic(true);
    // A kinematic body moves by its velocity alone, without gravity. One second at -1 leads from
    // -4 to -5, and z stays at 3, since the physics only works in the plane.
    body.SetVelocity({-1, 0});
    for (int i = 0; i < 60; ++i) physics.Step();
    EXPECT_NEAR(glm::distance(object.GetTransform().Position(), glm::vec3(-5, 1, 3)), 0, 1e-3);
}

TEST_F(PhysicsTest, ABodyBelowAnotherIsCarriedAlong) {
    // The result must not depend on which body was created first, nor on whether the rider is
    // kinematic. The rider's own velocity of 1 is added to the carrier's 2, so it gets to 3 after
    // a second.
    for (const bool isCarrierFirst : {true, false}) {
        for (const bool isKinematic : {true, false}) {
            auto& first = CreateObject("first", {0, 0}).Add<RigidBody>();
            auto& second = CreateObject("second", {0, 0}).Add<RigidBody>();
            RigidBody &carrier = isCarrierFirst ? first : second, &rider = isCarrierFirst ? second : first;
            rider.Object().SetParent(&carrier.Object());
            carrier.SetKinematic(true);
            carrier.SetVelocity({2, 0});
            rider.SetKinematic(isKinematic);
            rider.SetVelocity({1, 0});
            for (int i = 0; i < 60; ++i) physics.Step();
            EXPECT_NEAR(carrier.Position().x, 2, 1e-3);
            EXPECT_NEAR(rider.Position().x, 3, 1e-3) << isCarrierFirst << isKinematic;
        }
    }
}

TEST_F(PhysicsTest, ValuesThatAreNotFiniteAreRefused) {
    const float infinity = std::numeric_limits<float>::infinity(), nan = std::nanf("");
    auto& box = CreateTrigger("dizzy", {1, 0});
    auto& body = *box.Object().Get<RigidBody>();
    body.SetKinematic(false);
    body.SetVelocity({2, 0});
    foundation::Log::Capture log;
    // Each of these four calls is logged and ignored, so the velocity of 2 set before survives and
    // one step leads to 1 + 2/60.
    body.SetVelocity({nan, 0});
    body.AddForce({0, infinity});
    body.AddImpulse({infinity, 0});
    body.SetPosition({nan, nan});
    EXPECT_EQ(log.entries.size(), 4u);
    EXPECT_EQ(log.entries[0].object, "dizzy");
    physics.Step();
    EXPECT_NEAR(body.Position().x, 1 + 2 / 60.0f, 1e-5);
    for (const bool isKinematic : {false, true}) {
        body.SetKinematic(isKinematic);
        // Goes round the checks of the body by writing to the transform. The collider must stay
        // near its last good place; the tolerance leaves room for the steps at velocity 2.
        body.GetTransform().SetPosition({nan, 0, 0});
        physics.Step();
        EXPECT_NEAR(box.WorldBounds().Centre().x, 1, 0.2f);
    }
}

TEST_F(PhysicsTest, ASolidBodyLandsOnTheGroundThatHoldsIt) {
    // Its upper edge is at 0, so a ball with a radius of 0.5 comes to rest at a height of 0.5.
    // Having no body, the road stays where it is.
    SceneObject& road = CreateObject("road", {0, -0.5f}, ground);
    road.Add<BoxCollider>().size = {2000, 1};
    SceneObject& ball = CreateObject("ball", {500, 2});
    auto& body = ball.Add<RigidBody>();
    ball.Add<CircleCollider>();
    calls.clear();
    for (int i = 0; i < 120; ++i) physics.Step();
    EXPECT_THAT(calls, ElementsAre("road hits ball", "ball hits road"));
    EXPECT_NEAR(body.Position().y, 0.5f, 0.02f);
    EXPECT_EQ(body.Mass(), 1);

    ball.GetTransform().SetPosition({400, 5, 0});
    EXPECT_THAT(CallsOfNextStep(), ElementsAre("road lets go of ball", "ball lets go of road"));
    ball.SetLayer(shot);   // does not meet the ground
    // Two seconds of free fall cover almost 20 units, so from a height of 5 the ball ends far
    // below -5 if nothing holds it.
    for (int i = 0; i < 120; ++i) physics.Step();
    EXPECT_LT(body.Position().y, -5);

    SceneObject& barrel = CreateObject("barrel", {0, 2});
    barrel.Add<RigidBody>();
    auto& capsule = barrel.Add<CapsuleCollider>();
    capsule.isLying = true;
    capsule.size = {2, 1};
    for (int i = 0; i < 120; ++i) physics.Step();
    EXPECT_NEAR(capsule.WorldBounds().min.y, 0, 0.08f);   // its round side is Box2D's flat one
    EXPECT_NEAR(capsule.WorldBounds().Size().x, 2, 0.01f);
}

TEST_F(PhysicsTest, AnEffectorDrivesOnlyTheLayersOfItsMask) {
    SceneObject& belt = CreateObject("belt", {0, -0.5f}, ground);
    auto& floor = belt.Add<BoxCollider>();
    floor.size = {100, 1};
    floor.usesEffector = true;
    auto& effector = belt.Add<SurfaceEffector>();
    // The belt itself stays in place; only what lies on it is brought to this speed.
    effector.speed = -2;
    SceneObject& crate = CreateObject("crate", {0, 0.5f});
    auto& body = crate.Add<RigidBody>();
    crate.Add<BoxCollider>();
    for (int i = 0; i < 120; ++i) physics.Step();
    EXPECT_NEAR(body.Velocity().x, -2, 0.1f);
    // The crate is on the enemy layer and no longer in the mask. The belt still carries its weight
    // but acts as a plain floor, on which friction brings it to rest.
    effector.mask.bits = 1u << shot;
    for (int i = 0; i < 120; ++i) physics.Step();
    EXPECT_NEAR(body.Velocity().x, 0, 0.1f);
}

TEST_F(PhysicsTest, EachFrameHasOneStepDespiteJitter) {
    struct Counter final : BehaviourOf<Counter> {
        void OnPhysicsStep() override { ++steps; }
        int steps = 0;
    };
    auto& counter = scene.Create("counter").Add<Counter>();
    const auto stepsOfFrame = [&](float seconds) {
        foundation::Clock::NextFrame(seconds);
        // Reset before Tick, so the count covers this frame alone.
        counter.steps = 0;
        physics.Tick();
        return counter.steps;
    };
    // Frames of 13.7 and 19.7 ms take turns around a step of 16.7 ms. Simply adding up the time
    // would sometimes give no step or two.
    for (int i = 0; i < 600; ++i) ASSERT_EQ(stepsOfFrame(1 / 60.0f + (i % 2 ? 0.003f : -0.003f)), 1);
    EXPECT_EQ(stepsOfFrame(0.1f), 6);
    foundation::Clock::SetScale(0);
    EXPECT_EQ(stepsOfFrame(0.1f), 0);
    foundation::Clock::SetScale(1);
    int steps = 0;
    // Frames shorter than a step must not lose or gain time in the long run: 1000 times 0.007 s is
    // 7 s, or 420 steps.
    for (int i = 0; i < 1000; ++i) steps += stepsOfFrame(0.007f);
    EXPECT_NEAR(steps, 420, 1);
    // The clock is shared, so the next test must not inherit its time.
    foundation::Clock::Restart();
}

TEST_F(PhysicsTest, SpheresAndBoxesAreFoundInSpace) {
    const auto place = [&](const glm::vec3& position, const glm::vec3& angles = {}) -> SceneObject& {
        SceneObject& object = CreateObject("solid", {});
        object.GetTransform().SetPosition(position);
        object.GetTransform().SetEulerAngles(angles);
        return object;
    };
    Collider3D* const ball = &place({0, 0, 5}).Add<SphereCollider3D>();
    Collider3D* const box = &place({3, 0, 0}, {0, 0, 45}).Add<BoxCollider3D>();   // reaches 0.707 along x and y
    std::vector<Collider3D*> hits;
    const auto sphereAt = [](const glm::vec3& centre, float radius) {
        return Solid{.centre = centre, .radius = radius};
    };
    const auto boxAt = [](const glm::vec3& centre) { return Solid{.centre = centre, .half = glm::vec3(0.5f)}; };

    // The near side of the ball is at z = 4.5. A radius of 1.6 reaches 4.6 and touches it, one of
    // 1.4 ends at 4.4.
    physics.space.Find(sphereAt({0, 0, 3}, 1.6f), {}, hits);
    EXPECT_THAT(hits, ElementsAre(ball));
    EXPECT_EQ(physics.space.Find(sphereAt({0, 0, 3}, 1.4f), {}, hits), 0u);
    // The turned box begins at x = 3 - 0.707 = 2.293. The spheres reach 2.25 and 2.35, the boxes
    // below 2.2 and 2.4, so each pair lies on both sides of the edge.
    EXPECT_EQ(physics.space.Find(sphereAt({2, 0, 0}, 0.25f), {}, hits), 0u);
    EXPECT_EQ(physics.space.Find(sphereAt({2, 0, 0}, 0.35f), {}, hits), 1u);
    EXPECT_EQ(physics.space.Find(boxAt({1.7f, 0, 0}), {}, hits), 0u);
    EXPECT_EQ(physics.space.Find(boxAt({1.9f, 0, 0}), {}, hits), 1u);

    constexpr float endless = std::numeric_limits<float>::infinity();
    // The sphere passes at a height of 0.9 - 0.3 = 0.6, below the corner at 0.707; from 1.1 it
    // would pass at 0.8. A way of 50 ends at x = 0, short of the box.
    physics.space.Cast(sphereAt({-50, 0.9f, 0}, 0.3f), {1, 0, 0}, 1000, {}, hits);
    EXPECT_THAT(hits, ElementsAre(box));
    EXPECT_EQ(physics.space.Cast(sphereAt({-50, 1.1f, 0}, 0.3f), {1, 0, 0}, endless, {}, hits), 0u);
    EXPECT_EQ(physics.space.Cast(sphereAt({-50, 0.9f, 0}, 0.3f), {1, 0, 0}, 50, {}, hits), 0u);
    physics.space.Cast(boxAt({0, 0.9f, -50}), {0, 0, 1}, endless, {}, hits);
    EXPECT_THAT(hits, ElementsAre(ball));
    // The direction needn't have a length of 1, and even the largest float is allowed as a
    // distance, though seven times that would overflow.
    physics.space.Cast(boxAt({-50, 1.1f, 0}), {7, 0, 0}, std::numeric_limits<float>::max(), {}, hits);
    EXPECT_THAT(hits, ElementsAre(box));
    EXPECT_EQ(physics.space.Cast(boxAt({-50, 1.3f, 0}), {1, 0, 0}, 1000, {}, hits), 0u);
    EXPECT_EQ(physics.space.Cast(boxAt({-50, 1.1f, 0}), {1, 0, 0}, 1000, {1u << shot}, hits), 0u);
    // Without a usable distance the shape doesn't travel, and the cast finds only what it already
    // overlaps at its start.
    for (const float none : {0.0f, -1000.0f, std::numeric_limits<float>::quiet_NaN()}) {
        EXPECT_EQ(physics.space.Cast(boxAt({-50, 0, 0}), {1, 0, 0}, none, {}, hits), 0u) << none;
        EXPECT_EQ(physics.space.Cast(boxAt({3, 0, 0}), {1, 0, 0}, none, {}, hits), 1u) << none;
    }
}

TEST_F(PhysicsTest, AnAgentWalksStraightToItsGoal) {
    auto& agent = CreateObject("agent", {0, 0}).Add<WalkingAgent>();
    agent.speed = 1;
    agent.stoppingDistance = 0.5f;
    const auto walk = [&](int frames) {
        for (int i = 0; i < frames; ++i) {
            foundation::Clock::NextFrame(0.1f);
            scene.RunFrame();
        }
        return agent.GetTransform().Position().x;
    };
    agent.WalkTo({3, 0, 0});
    // Ten frames of 0.1 s at speed 1 make one unit.
    EXPECT_NEAR(walk(10), 1, 1e-4);
    agent.Stop();
    EXPECT_NEAR(walk(10), 1, 1e-4);
    EXPECT_NEAR(agent.RemainingDistance(), 2, 1e-4);
    agent.WalkTo({3, 0, 0});
    // A hundred frames would be enough for 10 units, but the agent halts 0.5 before its goal at 3.
    EXPECT_NEAR(walk(100), 2.5f, 1e-4);
    // Also drops the goal, or the agent would set off again from its new place.
    agent.Warp({-7, 0, 0});
    EXPECT_EQ(walk(10), -7);
    foundation::Clock::Restart();
}

TEST_F(PhysicsTest, MistakesInTheDataAreNamed) {
    const auto messageOf = [](auto value, const char* json) -> std::string {
        try {
            foundation::ReadValue(foundation::Json::parse(json), value, foundation::Where("Gun.json"));
            return "none";
        } catch (const foundation::DataError& error) {
            return error.what();
        }
    };
    EXPECT_EQ(messageOf(ContactFilter(), R"({"layers": ["Enemy", "Enmy"]})"),
              "Gun.json: layers[1] names \"Enmy\", which is no layer");
    EXPECT_THROW(Physics({.interval = 0}), foundation::DataError);
    // The constructor that threw must not have replaced the fixture's world as the current one.
    EXPECT_EQ(&Physics::Current(), &physics);
    PolygonCollider polygon;
    const auto read = [&](const char* points) {
        foundation::ReadFields(foundation::Json::parse(points), &polygon, PolygonCollider::Fields(),
                               foundation::Where("Gun.json"));
    };
    EXPECT_THROW(read(R"({"points": [[0, 0], [1, 0]]})"), foundation::DataError);
    // The third point lies inside the line from (2, 0) to (0, 2) and dents the outline, which has
    // to be convex. The triangle read next runs clockwise and is accepted.
    EXPECT_THROW(read(R"({"points": [[0, 0], [2, 0], [0.5, 0.5], [0, 2]]})"), foundation::DataError);
    read(R"({"trigger": true, "points": [[0, 0], [0, 2], [2, 0]]})");
    EXPECT_TRUE(polygon.isTrigger);
    EXPECT_EQ(polygon.outline.count, 3);
}

}   // namespace
