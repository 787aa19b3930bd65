// Nodes that find and turn towards things in the scene.
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/UI/Views/Access/UIAccessMonoComponent.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "Scripts/VOSKGenerated/AssetNames.h"
#include "engine/physics/Collider3D.h"
#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "framework/core/SingleOf.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/PhysicsComponents.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "framework/engine-binding/components/Views/TargetComponents.h"
#include "framework/engine-binding/pooling/PoolingSystem.h"
#include "game/strategies/graph/Filters.h"
#include "tests/game/strategies/GraphTest.h"

#include <glm/geometric.hpp>

namespace Strategies {
namespace {

// Places actors in the test scene and evaluates single nodes directly on an entity, so a test
// needs no whole strategy unless it checks how a chain runs.
class SceneNodeTest : public GraphTest {
protected:
    // Puts an actor into the scene at the position and returns its entity, initialised. The
    // position is set before the entity exists, so nothing that runs during initialisation sees
    // the actor at its default place.
    Entity& Place(std::string_view name, const glm::vec3& position) {
        auto& actor = scene.Create(std::string(name)).Add<Runhost::Actor>();
        actor.GetTransform().SetPosition(position);
        actor.InitActorWithoutEntity();
        return actor.Entity()->Init();
    }
    // Stands on the x axis with y and z at 0, so x alone decides how far it is from a gun at the
    // origin. The tag is what the filter in the target queries includes.
    Entity& Enemy(float x, std::string_view name = "Enemy") {
        Entity& enemy = Place(name, {x, 0, 0});
        enemy.AddComponent<EnemyTagComponent>();
        return enemy;
    }

    // The value of the first of these nodes.
    template <class T> T Value(std::string_view nodes, Entity& entity) {
        // The node to evaluate must come first in the JSON, because front() is the one that is
        // asked; the others are just its inputs. They stay in the member list after the call,
        // until the next call clears them.
        read.clear();
        foundation::ReadValue(foundation::Json::parse(nodes), read, foundation::Where("test"));
        // The cast to a reference throws std::bad_cast if the node gives another type than T, so a
        // wrong type fails the test instead of being misread.
        return dynamic_cast<const GenericNode<T>&>(*read.front()).Value(entity);
    }

    NodeList read;
};

TEST_F(SceneNodeTest, TargetsAreMeasuredAlongTheRoad) {
    Entity& gun = Place("Gun", {0, 0, 0});
    // The queries differ in their type alone. They share the inputs: entities with the enemy tag,
    // measured from the gun's own position, with a distance of 5.
    const auto query = [](std::string_view type) {
        auto nodes = foundation::Json::parse(R"({
            "node": {"values": {"FilterNode": "enemies", "FromPosition": "here", "AttackDistance": "range"}},
            "enemies": {"type": "FilterNode", "values": {"Include": ["EnemyTagComponent"]}},
            "here": "GetPositionRunhostNode", "range": {"type": "FloatNode", "values": {"SetValue": 5}}})");
        nodes["node"]["type"] = type;
        return nodes.dump();
    };
    const std::string closest = query("GetClosestTargetByXPosition");
    const std::string any = query("GetRandomTargetInRange");
    const std::string all = query("GetTargetsByXPositionInRange");

    // The limit itself is out of range: an enemy at x = 5 with a distance of 5 is not found.
    Enemy(5);
    EXPECT_EQ(Value<Entity*>(closest, gun), nullptr);
    EXPECT_EQ(Value<Entity*>(any, gun), nullptr);
    // The two queries treat enemies on the negative side differently. At x = -60 the random one
    // still finds the enemy although it is far more than 5 away, while the closest one gives null.
    Entity& behind = Enemy(-60);
    EXPECT_EQ(Value<Entity*>(closest, gun), nullptr);
    EXPECT_EQ(Value<Entity*>(any, gun), &behind);
    // Both are 3 away from the gun, and the one created first wins the tie. The list then holds
    // these two alone, so it leaves out the enemies at 5 and at -60.
    Entity &first = Enemy(-3), &second = Enemy(3);
    EXPECT_EQ(Value<Entity*>(closest, gun), &first);
    EXPECT_EQ(Value<const EntityList*>(all, gun)->Count(), 2);
    // No frame passes after this, so a disposed enemy has to drop out of the query at once.
    first.Dispose();
    EXPECT_EQ(Value<Entity*>(closest, gun), &second);
}

TEST_F(SceneNodeTest, AWeaponTurnsToItsTargetStepByStep) {
    Entity& gun = Place("Gun", {0, 0, 0});
    // The rotator hangs below the gun's own object. Its angle is what the test reads, not the
    // gun's.
    auto& rotator = scene.Create("Rotator", &gun.GetComponent<RunhostTransformComponent>()->Transform().Object());
    rotator.Add<WeaponRotatorMonoComponent>();
    gun.AddComponent<WeaponRotatorProviderComponent>();
    // In degrees per second. With the frame of 0.05 seconds below, one run turns the rotator by 90
    // * 0.05 = 4.5 degrees.
    gun.AddComponent<CountersHolderComponent>().GetOrAddFloatCounter(Identifiers::RotationSpeed).SetValue(90);
    Write("Turn", R"({"start": {"type": "StartDecision", "values": {"startDecision": "turn"}},
        "turn": {"type": "RotatingToTarget", "values": {"RotationInProgress": "on", "RotationComplete": "there", "NoTarget": "none"}},
        "on": {"type": "LastMark", "values": {"Text": "."}}, "there": {"type": "LastMark", "values": {"Text": "!"}},
        "none": {"type": "LastMark", "values": {"Text": "?"}}})");
    const Strategy& turn = Load("Turn");
    const auto angle = [&] { return rotator.GetTransform().EulerAngles().z; };

    // Sets the time step that each following run uses. The runs call Execute directly, so no
    // further frame is needed between them.
    Frame(0.05f);
    // There is no target yet, so this run takes the NoTarget way and marks "?". The next lines use
    // CurrentAttackTargetComponent, which the test does not add itself, so it must exist by then.
    turn.Execute(gun);
    Entity& above = Place("Above", {0, 3, 0});
    gun.GetComponent<CurrentAttackTargetComponent>()->CurrentTarget = &above;
    turn.Execute(gun);
    EXPECT_NEAR(angle(), 4.5f, 1e-3f);
    // With the run before, that makes 21 steps, and 21 * 4.5 = 94.5 degrees is more than the 90
    // needed. The rotator must stop at the target instead of turning past it.
    for (int i = 0; i < 20; ++i) turn.Execute(gun);
    EXPECT_NEAR(angle(), 90, 2);
    // The first three marks are "?" for the run without a target and "." for two runs on the way;
    // the last is "!" for the arrival. How many dots lie between is left open.
    EXPECT_EQ(marks.substr(0, 3) + marks.back(), "?..!");

    // CurrentTarget still points to the ended entity, as the test does not reset it. The node has
    // to notice that and take the NoTarget way.
    above.Dispose();
    marks.clear();
    turn.Execute(gun);
    EXPECT_EQ(marks, "?");
}

TEST_F(SceneNodeTest, AUnitWhoseObjectWasDestroyedThisFrameCanStillBeAimedAt) {
    Entity& enemy = Enemy(3);
    enemy.AddComponent<TargetProviderComponent>();
    // No frame follows, so the entity is still there while its object is already marked for
    // destruction. Both ways to ask for the aim point must still give the last position.
    AsActor(enemy)->Object().Destroy();
    EXPECT_EQ(Value<glm::vec3>(R"({"node": "TargetProviderComponentGetTarget"})", enemy), glm::vec3(3, 0, 0));
    EXPECT_EQ(AimPointOf(enemy), glm::vec3(3, 0, 0));
}

TEST_F(SceneNodeTest, TheRadiusOfAMissingAgentIsAnError) {
    Entity& unit = Place("Unit", {0, 0, 0});
    // The component is added without an agent behind it. Asking for the radius then has to throw,
    // not give a made-up number.
    unit.AddComponent<NavMeshAgentComponent>();
    EXPECT_THROW(Value<float>(R"({"node": "GetNavmeshRadius"})", unit), std::logic_error);
}

TEST_F(SceneNodeTest, SphereQueriesListNoMoreThanSixteenUnlessMoreAreWanted) {
    Entity& gun = Place("Gun", {0, 0, 0});
    // All 20 stand at distance 1, well inside the reach of 5, so the counts below are set by the
    // limit and not by the geometry.
    for (int i = 0; i < 20; ++i) AsActor(Place("Unit", {1, 0, 0}))->Object().Add<SphereCollider3D>();
    // Each piece holds the type and the opened "values" object, which the rest of the JSON below
    // continues and closes. The second query also needs a direction.
    for (const std::string query : {R"("GetEntitiesOverlapSphereCast", "values": {)",
                                    R"("GetEntitiesBySphereCast", "values": {"Direction": "here",)"}) {
        const auto found = [&](int wanted) {
            return Value<const EntityList*>(
                       R"({"node": {"type": )" + query +
                           R"("TargetsCount": "count", "PointOfCast": "here", "RadiusOfCast": "reach"}},
                           "count": {"type": "IntNode", "values": {"ValueInt": )" +
                           std::to_string(wanted) + R"(}},
                           "here": "GetPositionRunhostNode", "reach": {"type": "FloatNode", "values": {"SetValue": 5}}})",
                       gun)
                ->Count();
        };
        // The order of these calls matters. Wanting 5 still gives 16, so TargetsCount can raise
        // the limit but not lower it. Wanting 18 raises it, and it stays at 18 for the last call
        // although Value reads new nodes each time. The second query starts at 16 again, so the
        // two types do not share the raised limit.
        EXPECT_EQ(found(5), 16);
        EXPECT_EQ(found(18), 18);
        EXPECT_EQ(found(5), 18);
    }
}

TEST_F(SceneNodeTest, ATransformConvertsToItsPosition) {
    // The input is a transform node, not a position, so this covers the step from one to the
    // other.
    EXPECT_EQ(Value<glm::vec3>(R"({"node": {"type": "GetTransformNodePosition", "values": {"From": "transform"}},
        "transform": "GetTransformNode"})",
                               Place("Unit", {1, 2, 3})),
              glm::vec3(1, 2, 3));
}

TEST_F(SceneNodeTest, BarrierAndEnemyGettersNeverGiveTheNextUserOfASlot) {
    Entity &unit = Entity::Get("Unit").Init(), &obstacle = Entity::Get("Obstacle").Init();
    // Both components keep a plain pointer to the obstacle. Entities live in reused slots, so
    // after its end the same address may belong to another entity.
    unit.AddComponent<StopedByBarrierTagComponent>().Barrier = &obstacle;
    unit.AddComponent<StoppedByEnemyTagComponent>().Enemy = &obstacle;
    const auto getters = {R"({"node": "StopedByBarrierTagComponentGetBarrier"})",
                          R"({"node": "StoppedByEnemyTagComponentGetEnemy"})"};
    // Right after the end nobody else has the slot, and the getters still give the obstacle.
    obstacle.Dispose();
    for (const char* const getter : getters) EXPECT_EQ(Value<Entity*>(getter, unit), &obstacle);

    // Lets frames pass before new entities are asked for, so that the ended slot can be handed out
    // again.
    Frame();
    Frame();
    // Creates entities until one lands in the obstacle's slot, which shows as the old reference
    // being alive again. The bound keeps the loop finite if that never happens, and the ASSERT
    // below then ends the test.
    for (int i = 0; i < 10'000 && !obstacle.IsAlive; ++i) Entity::Get("Newcomer").Init();
    ASSERT_EQ(obstacle.ID, "Newcomer");
    // The pointers have not changed and now lead to a living entity, but a different one, so the
    // getters must give null.
    for (const char* const getter : getters) EXPECT_EQ(Value<Entity*>(getter, unit), nullptr);
}

TEST_F(SceneNodeTest, AnEndedEntityGetsNoComponentFromAnotherEntitysGraph) {
    Write(
        "Tag",
        Start(
            R"({"barrier": "StopedByBarrierTagComponentGetBarrier", "b": {"type": "LastMark", "values": {"Text": "b"}},
        "a": {"type": "GetOrAddComponentNode", "values": {"AdditionalEntity": "barrier", "ComponentIndex": "EnemyTagComponent", "Next": "b"}}})"));
    Entity &unit = Entity::Get("Unit").Init(), &barrier = Entity::Get("Barrier").Init();
    unit.AddComponent<StopedByBarrierTagComponent>().Barrier = &barrier;
    // In the same frame the getter still gives the ended barrier, as the test above shows. So
    // GetOrAddComponentNode itself has to refuse it, and then go on to Next, which marks "b".
    barrier.Dispose();
    Load("Tag").Execute(unit);
    EXPECT_FALSE(barrier.ContainsMask<EnemyTagComponent>());
    EXPECT_EQ(marks, "b");
}

TEST_F(SceneNodeTest, AnEntityReturnsOnlyItsOwnLoanToThePool) {
    WriteFile("prefabs/Shot.json", R"({"behaviours": [{"type": "Actor"}]})");
    Write("Return", Start(R"({"a": "ReturnToPoolNode"})"));
    const Strategy& giveBack = Load("Return");
    const auto& prefab = assets->Load<engine::Prefab>("Shot");
    auto& pools = SingleOf<Systems::PoolingSystem>();
    // The result is taken directly, without co_await, so the pool must have it ready at once. The
    // same holds for the view below.
    const Runhost::Actor& shot = *pools.GetActorFromPool<Runhost::Actor>(prefab).await_resume();
    giveBack.Execute(*shot.Entity());
    // This second loan has to reuse the object that was just returned, otherwise the last check
    // would prove nothing.
    const Runhost::PooledView next = pools.GetViewFromPool(prefab).await_resume();
    ASSERT_EQ(next.Object.get(), &shot.Object());
    // The entity of the first loan returns its object once more, while the object is already lent
    // out again. That must not end the new loan.
    giveBack.Execute(*shot.Entity());
    EXPECT_TRUE(next.IsOnLoan());
}

TEST_F(SceneNodeTest, ATiltedTurnReachesATargetStraightAbove) {
    Entity &guard = Place("Guard", {0, 0, 0}), &bird = Place("Bird", {0, 4, 0});
    guard.AddComponent<CurrentAttackTargetComponent>().CurrentTarget = &bird;
    Write("Face", Start(R"({"a": {"type": "RotateInstantNode",
        "values": {"Target": "bird", "TransformToRotate": "own", "FixYAxis": false, "Next": "end"}}, "end": "EmptyFinalNode",
        "bird": "CurrentAttackTargetComponentGetCurrentTarget", "own": "GetTransformNode"})"));
    // Straight above, the wanted direction is parallel to the up axis, so the two do not span a
    // plane to build a rotation from. The offset of 0.002 comes close to that case without being
    // it.
    for (const float x : {0.f, 0.002f}) {
        GetTransform(bird).SetPosition({x, 4, 0});
        Load("Face").Execute(guard);
        // Rotating the local forward axis gives the direction the guard faces; y near 1 means it
        // looks up.
        EXPECT_NEAR((GetTransform(guard).Rotation() * glm::vec3(0, 0, 1)).y, 1, 1e-4f) << x;
    }
}

TEST_F(SceneNodeTest, RotateToTargetStaysUprightAndTurnsAtItsSpeed) {
    // The thief is 9 higher than the guard. An upright turn ignores this and ends facing along x.
    Entity &guard = Place("Guard", {0, 0, 0}), &thief = Place("Thief", {5, 9, 0});
    guard.AddComponent<CurrentAttackTargetComponent>().CurrentTarget = &thief;
    Write("Face", R"({"start": {"type": "StartDecision", "values": {"startDecision": "turn"}},
        "turn": {"type": "RotateToTargetNode", "values": {"Target": "thief", "RotationSpeed": "speed", "Next": "end"}}, "end": "EmptyFinalNode",
        "thief": "CurrentAttackTargetComponentGetCurrentTarget", "speed": {"type": "FloatNode", "values": {"SetValue": 450}}})");
    const Strategy& face = Load("Face");
    const auto forward = [&] { return GetTransform(guard).Rotation() * glm::vec3(0, 0, 1); };
    // One run may turn 450 * 0.1 = 45 degrees. The guard starts facing along z and has 90 degrees
    // to go, so it needs two runs.
    Frame(0.1f);
    face.Execute(guard);
    EXPECT_NEAR(glm::dot(forward(), glm::vec3(1, 0, 1)), std::sqrt(2.f), 1e-4f);   // half of the way
    face.Execute(guard);
    EXPECT_NEAR(forward().x, 1, 1e-4f);
    GetTransform(thief).SetPosition({0, 4, 0});   // straight above: nowhere to turn
    face.Execute(guard);
    EXPECT_NEAR(forward().x, 1, 1e-4f);
}

TEST_F(SceneNodeTest, EachRunAddsAClickReactionThatEndsWithTheWindow) {
    auto& object = scene.Create("Window");
    auto& button = scene.Create("Close", &object).Add<Button>();
    // Lists the button under the identifier by which GetButtonNode in the graph looks it up.
    object.Add<UIAccessMonoComponent>().Buttons.push_back({{{Identifiers::Button}}, {&button}});
    auto& actor = object.Add<Runhost::Actor>();
    actor.Init();
    WriteFile("identifiers.json", R"({"UIAccessIdentifier": ["Button"]})");
    Write("Listen", R"({"start": {"type": "StartDecision", "values": {"startDecision": "listen"}},
        "listen": {"type": "ReactOnButtonByStrategy", "values": {"Button": "button", "StrategyOnClick": "Close", "Next": "end"}},
        "button": {"type": "GetButtonNode", "values": {"AccessIdentifier": "Button"}}, "end": "EmptyFinalNode"})");
    Write("Close", R"({"start": {"type": "StartDecision", "values": {"startDecision": "mark"}},
        "mark": {"type": "LastMark", "values": {"Text": "x"}}})");
    const Strategy& listen = Load("Listen");
    listen.Execute(*actor.Entity());
    button.clicked.Invoke();
    EXPECT_EQ(marks, "x");
    // A second run adds another reaction and does not replace the first. So the next click marks
    // two more, and one plus two gives "xxx".
    listen.Execute(*actor.Entity());
    button.clicked.Invoke();
    EXPECT_EQ(marks, "xxx");
    // Ends the window's entity but not the button, which can still be clicked. Both reactions must
    // be gone by then.
    actor.Dispose();
    button.clicked.Invoke();
    EXPECT_EQ(marks, "xxx");
}

}   // namespace
}   // namespace Strategies
