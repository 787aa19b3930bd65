/*
 * Checks the rules of the crowd one at a time, with a few bodies placed at exact distances from
 * the barrier. The fixture begins a battle and then disarms and stops the tower, so that nothing
 * moves or dies unless a test wants it. A test spawns its bodies by gap and height, runs some
 * frames, and reads back positions, tags and the links between neighbours. The last tests skip the
 * movement and work on the links directly.
 */
#include "Scripts/Commands/Enemies.h"
#include "Scripts/Commands/GameFlow.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "tests/game/systems/Enemies/CrowdTest.h"

#include <gmock/gmock.h>

using namespace Components;
using namespace Commands;
using testing::HasSubstr;

namespace {

class CrowdRulesTest : public CrowdTest {
protected:
    CrowdRulesTest() {
        game.Begin();
        game.Disarm();
        // While the tower stands still the barrier does too, so gaps taken at different times can
        // be compared.
        Speed(game.Tower()).Setup(0);
        game.RunFrames(2);
    }

    // `gap` is the distance from the barrier to the satyr's front.
    Entity& Satyr(float gap, float height = 0, int line = 1) {
        // Spawn takes the middle of the body, hence the half width. A gap of 2 gives x = 2.5 and a
        // box from 2 to 3.
        return game.Spawn("SatyrContainer", {gap + width / 2, height}, line);
    }
    // Without speed it does not walk, but it can still fall and serve as an obstacle or a carrier.
    Entity& StandingSatyr(float gap, float height = 0) {
        Entity& satyr = Satyr(gap, height);
        Speed(satyr).Setup(0);
        return satyr;
    }
    float Gap(Entity& body) { return Box(body).min.x - game.BarrierEdge(); }
    float Height(Entity& body) { return Box(body).min.y - game.Ground(1); }
    // Runs one frame to measure, so every call moves the world on. The factor turns a step into
    // units a second at 60 frames. Positive means towards the barrier: a satyr that walks at 1.6
    // comes about 0.027 closer.
    float SpeedOf(Entity& body) {
        const float before = Gap(body);
        game.RunFrames(1);
        return (before - Gap(body)) * 60;
    }
    static bool IsClimbing(const Entity& body) { return Has<JumpingInProgressTagComponent>(body); }

    // The size and speed of a satyr, from which the expected places are worked out, and the
    // tolerance for comparing them.
    static constexpr float width = 1, height = 1.2f, walk = 1.6f, near = 0.002f;
    StagedBattle game;
};

TEST_F(CrowdRulesTest, EachEnemyAtTheBarrierSlowsTheTowerUntilItIsGone) {
    Speed(game.Tower()).Setup(1);
    // The same gap on three different lines, so the bodies reach the barrier together without
    // becoming neighbours.
    Entity &first = Satyr(0.5f, 0, 0), &second = Satyr(0.5f, 0, 1), &third = Satyr(0.5f, 0, 2);
    game.Run(1);
    EXPECT_NEAR(Gap(second), 0, near);
    EXPECT_FALSE(IsAliveAndNotDead(Links(second).Left) || IsAliveAndNotDead(Links(second).Right));
    // Each body multiplies the speed by 0.75, so three leave about 0.42. The lines below take them
    // away in three ways, by death, by destruction and by moving one off, and one factor must go
    // each time.
    EXPECT_FLOAT_EQ(Speed(game.Tower()).Value(), 0.75f * 0.75f * 0.75f);

    Kill(first);
    EXPECT_FLOAT_EQ(Speed(game.Tower()).Value(), 0.75f * 0.75f);
    second.VoskDestroy();
    EXPECT_FLOAT_EQ(Speed(game.Tower()).Value(), 0.75f);
    GetTransform(third).SetPosition(GetPosition(third) + glm::vec3(5, 0, 0));
    game.RunFrames(1);
    EXPECT_FALSE(Has<StopedByBarrierTagComponent>(third));
    EXPECT_FLOAT_EQ(Speed(game.Tower()).Value(), 1);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(CrowdRulesTest, ANewcomerClimbsTheFrontBodyWhichThenMakesWay) {
    Entity &first = Satyr(0), &second = Satyr(2);
    game.RunUntil([&] { return IsClimbing(second); }, 1);
    EXPECT_EQ(Links(second).Under.Get(), &first);

    game.RunUntil([&] { return Has<FirstRowShiftTagComponent>(first); }, 1);
    game.RunFrames(2);
    // Negative, because the front body backs away from the barrier at 1 unit a second while the
    // newcomer still stands on its back.
    EXPECT_NEAR(SpeedOf(first), -1, 0.01f);
    EXPECT_NEAR(Height(second), height, near);

    game.Run(1.5f);
    // In the end the two have changed places: the newcomer is on the ground at the barrier, and
    // the first is one width behind it and linked to it.
    EXPECT_NEAR(Height(second), 0, near);
    EXPECT_NEAR(Gap(second), 0, near);
    EXPECT_NEAR(Gap(first), width, near);
    EXPECT_EQ(Links(first).Left.Get(), &second);
    EXPECT_FALSE(Has<FirstRowShiftTagComponent>(first));
}

TEST_F(CrowdRulesTest, ARiderHurriesOverTheFirstOfARow) {
    StandingSatyr(2);
    Entity& rider = Satyr(2.5f, height);
    game.RunFrames(2);
    // Half as fast again as on the ground: 1.5 * 1.6 = 2.4.
    EXPECT_NEAR(SpeedOf(rider), 1.5f * walk, 0.01f);
}

TEST_F(CrowdRulesTest, ABurdenedBodyIsQueuedBehindAndNotClimbed) {
    Entity &carrier = StandingSatyr(2), &newcomer = Satyr(3.5f);
    // The rider makes the carrier a burdened body before the newcomer has closed the distance of
    // half a unit.
    StandingSatyr(2, height);
    game.Run(1);
    EXPECT_EQ(Links(newcomer).Left.Get(), &carrier);
    EXPECT_TRUE(Has<StoppedByEnemyTagComponent>(newcomer));
    // The carrier's box reaches from 2 to 3, so the newcomer's front stops at 3.
    EXPECT_NEAR(Gap(newcomer), 2 + width, near);
    EXPECT_NEAR(Height(newcomer), 0, near);
}

TEST_F(CrowdRulesTest, ABodyWithAnotherBehindItDoesNotClimb) {
    Entity &front = StandingSatyr(0.5f), &middle = Satyr(2), &rear = Satyr(3);
    StandingSatyr(2.9f, height);   // keeps the rear one from climbing
    game.Run(1);
    EXPECT_EQ(Links(middle).Left.Get(), &front);
    EXPECT_NEAR(Height(middle), 0, near);
    // Both bodies behind the front one are on the ground in a closed row: 0.5 for the gap, then
    // two widths, so 2.5.
    EXPECT_NEAR(Gap(rear), 0.5f + 2 * width, near);
}

TEST_F(CrowdRulesTest, AQueueThatGetsNoNewcomersStillGrowsThreeHigh) {
    std::vector<Entity*> queue{&Satyr(0)};
    while (queue.size() < 7) {
        queue.push_back(&Satyr(static_cast<float>(queue.size()) * width));
        // Linked by hand, so that each body but the last has one behind it from the start. This is
        // the position in which a body does not climb, and the queue must still find a way to
        // grow.
        ContactInfoExtensions::LinkInRow(Links(*queue[queue.size() - 2]), Links(*queue.back()));
    }
    // Feet above 2 * 1.2 means two satyrs below. Climbers are left out because they pass through
    // such heights without standing on anything.
    const auto standsOnTwo = [&](Entity* body) { return !IsClimbing(*body) && Height(*body) > 2 * height - near; };
    EXPECT_NO_THROW(game.RunUntil([&] { return std::ranges::any_of(queue, standsOnTwo); }, 10));
}

TEST_F(CrowdRulesTest, ARiderThatTheTowerHoldsUpDoesNotHoverOnItsCarriersCorner) {
    StandingSatyr(0);
    Speed(game.Spawn("MinotaurContainer", {width + 0.7f, 0})).Setup(0);
    StandingSatyr(width + 1.5f);   // keeps the minotaur from climbing
    Entity& rider = Satyr(1, 2.1f);
    // The rider starts at the height of the minotaur's back. To pass, it must come down to the
    // back of the satyr in front, at 1.2.
    EXPECT_NO_THROW(game.RunUntil([&] { return Height(rider) < height + near; }, 1));
}

TEST_F(CrowdRulesTest, AColumnFallsAtAConstantSpeedWhenItsFootDies) {
    Entity &foot = StandingSatyr(2), &middle = StandingSatyr(2, height), &top = StandingSatyr(2, 2 * height);
    game.Run(0.2f);
    EXPECT_NEAR(Height(top), 2 * height, near);

    Kill(foot);
    game.RunFrames(3);
    // Three frames at a steady 9.8 units a second are 0.49, so the middle body is at 0.71. Under
    // acceleration it would have fallen much less by now.
    EXPECT_NEAR(Height(middle), height - 9.8f * 3 / 60, near);
    game.Run(0.3f);
    EXPECT_NEAR(Height(middle), 0, near);
    // The top one comes to rest on the middle one, one body lower than before.
    EXPECT_NEAR(Height(top), height, near);
    EXPECT_FALSE(Has<FallingInProgressTagComponent>(top));
}

TEST_F(CrowdRulesTest, AClimbEndsWithItsObstacle) {
    Entity &obstacle = StandingSatyr(2), &climber = Satyr(3.1f);
    // Above 1 but not yet at the back of 1.2, so the obstacle dies while the climb is still going
    // on.
    game.RunUntil([&] { return Height(climber) > 1; }, 1);
    Kill(obstacle);
    game.RunFrames(1);
    EXPECT_FALSE(IsClimbing(climber));
    game.Run(0.3f);
    EXPECT_NEAR(Height(climber), 0, near);
}

TEST_F(CrowdRulesTest, AWideBodyCarriesTwoRiders) {
    Speed(game.Spawn("MinotaurContainer", {3, 0})).Setup(0);
    // A body has a single Above link, so one of the two has to be held up without it. Both start
    // at 2.5 and must settle on the back at 2.1.
    Entity &linked = StandingSatyr(2, 2.5f), &unlinked = StandingSatyr(3.1f, 2.5f);
    game.Run(0.5f);
    EXPECT_NEAR(Height(linked), 2.1f, near);
    EXPECT_NEAR(Height(unlinked), 2.1f, near);
}

TEST_F(CrowdRulesTest, AnAttackerStandsOnTheGroundButWalksOnABack) {
    Entity &carrier = Satyr(2), &rider = Satyr(2, height);
    carrier.AddComponent<StoppedForAttackTagComponent>();
    rider.AddComponent<StoppedForAttackTagComponent>();
    game.Run(2);
    EXPECT_NEAR(Gap(carrier), 2, near);
    // The rider has walked off the carrier's front, from 2 to 1, and come down. On the ground the
    // same tag that did not hold it on the back now does.
    EXPECT_NEAR(Gap(rider), 2 - width, 0.1f);
    EXPECT_NEAR(Height(rider), 0, near);
}

TEST_F(CrowdRulesTest, TheGlobalResetEndsShiftsAndDropsStops) {
    Entity &shifted = Satyr(0), &obstacle = StandingSatyr(3), &stopped = StandingSatyr(4.5f);
    Satyr(0, height);
    game.RunUntil([&] { return Has<FirstRowShiftTagComponent>(shifted); }, 1);
    // The stop is announced but no frame has dealt with it when the reset arrives. Had it been
    // kept, the next frame could make the stopped body climb.
    game.World().Command(StoppedCommand{&stopped, &obstacle});

    game.World().Command(ResetStateCommand{});
    EXPECT_FALSE(Has<FirstRowShiftTagComponent>(shifted));
    game.RunFrames(1);
    EXPECT_FALSE(IsClimbing(stopped));
}

TEST_F(CrowdRulesTest, TheCrowdRestsOutsideTheBattle) {
    Entity& satyr = Satyr(4);
    EXPECT_NEAR(SpeedOf(satyr), walk, 0.01f);
    game.World().Command(ForceGameStateTransitionGlobalCommand{Identifiers::LoseState});
    game.RunUntilState(Identifiers::LoseState);
    // Exactly 0, with no tolerance, since a resting crowd must not creep at all.
    EXPECT_EQ(SpeedOf(satyr), 0);
}

// ---- the links alone; no frame runs ----------------------------------------------------------------

TEST_F(CrowdRulesTest, AnUpdateMovesAColumnDownByOneRow) {
    Entity &floor = Satyr(0), &lower = Satyr(0), &upper = Satyr(0);
    Entity &newRear = Satyr(0), &lowerRear = Satyr(0), &upperRear = Satyr(0);
    ContactInfoExtensions::LinkInColumn(Links(lower), Links(upper));
    ContactInfoExtensions::LinkInRow(Links(lower), Links(lowerRear));
    ContactInfoExtensions::LinkInRow(Links(upper), Links(upperRear));

    // The lower body takes the given neighbours and hands its old right one up. The upper body
    // takes that and has nobody above to pass its own on to, so the upper rear is left without a
    // left neighbour.
    lower.Command(UpdateAboveContactCommand{.Under = &floor, .Right = &newRear});
    EXPECT_EQ(Links(lower).Under.Get(), &floor);
    EXPECT_EQ(Links(newRear).Left.Get(), &lower);
    EXPECT_EQ(Links(upper).Right.Get(), &lowerRear);
    EXPECT_EQ(Links(lowerRear).Left.Get(), &upper);
    EXPECT_EQ(Links(upperRear).Left.Get(), nullptr);
}

TEST_F(CrowdRulesTest, WalksAlongTheLinksEndAtTheDeadAndInLoops) {
    using namespace ContactInfoExtensions;
    Entity &front = Satyr(0), &foot = Satyr(0), &top = Satyr(0);
    LinkInRow(Links(front), Links(foot));
    LinkInColumn(Links(foot), Links(top));
    EXPECT_EQ(FindLeftEdgeRecursive(Links(foot)).Owner, &front);
    EXPECT_EQ(FindAboveEdgeRecursive(Links(foot)).Owner, &top);
    EXPECT_EQ(FindUnderLeftTopEdgeRecursive(Links(top)).Owner, &foot);
    Kill(front);
    // The dead front no longer counts, so the walk ends where it began.
    EXPECT_EQ(FindLeftEdgeRecursive(Links(foot)).Owner, &foot);
    EXPECT_EQ(game.Complaints(), "");

    // Closes the column into a ring, with the foot standing on the top. The calls below must still
    // return, so their results are ignored, and what counts is that each walk reports its loop by
    // name.
    LinkInColumn(Links(top), Links(foot));
    FindAboveEdgeRecursive(Links(foot));
    FindUnderLeftTopEdgeRecursive(Links(foot));
    foot.Command(UpdateAboveContactCommand{.Under = &top});
    for (const char* walker : {"FindAboveEdgeRecursive", "FindAboveLeftTopEdgeRecursive", "UpdateAboveContactCommand"})
        EXPECT_THAT(game.Complaints(), HasSubstr(walker + std::string(" is looping")));
}

}   // namespace
