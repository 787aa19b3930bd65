// How walkers strike, and how flyers and the medusa move and shoot.
#include "Scripts/Commands/Animation.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Strategies.h"
#include "Scripts/Components/Combat/CooldownComponents.h"
#include "Scripts/Components/Enemies/FieldInfoComponent.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/Movement/DrawMoveConfigComponent.h"
#include "Scripts/Components/Presentation/Skeletons/AnimationStateComponent.h"
#include "Scripts/Components/Presentation/VisualComponents.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Weapons/ProjectileComponents.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/render/ParticleRenderer.h"
#include "framework/core/commands/GenericCommands.h"
#include "tests/game/systems/Enemies/EnemyFightTest.h"

using namespace Components;
using namespace Commands;

namespace {

class EnemyAttackTest : public EnemyFightTest {
protected:
    // Compared with the same number as Lost(0) or Lost(1), this sum proves that the other two
    // blocks took nothing.
    float LostInAll() { return Lost(0) + Lost(1) + Lost(2); }
    // A shot is recognised by its target position, so an empty list means that none is in flight.
    std::vector<Entity*> Shots() { return game.AllWith<TargetPositionComponent>(); }
    // Puts the tag on by hand, so that an enemy attacks from where it was placed without first
    // walking into the barrier. Barrier is filled in before the reaction is sent, because systems
    // that react to the tag may read it.
    void HoldAtBarrier(Entity& enemy) {
        auto& tag = enemy.GetOrAddComponent<StopedByBarrierTagComponent>();
        tag.Barrier = &game.Tower();
        AddComponentReactLocal(tag);
    }
};

TEST_F(EnemyAttackTest, EveryWalkerStrikesTheBottomBlockOnceInItsCooldown) {
    Begin();
    for (const char* const container : {"SatyrContainer", "DrougrContainer", "VikingContainer", "MinotaurContainer",
                                        "MinotaurContainer2", "TrollContainer"}) {
        SCOPED_TRACE(container);
        // All rounds share one tower. Without full health here, the loss from the round before
        // would end the wait for the first strike at once.
        Health(game.Block(0)).Setup(fullHealth);
        Entity& walker = Place(container, {3.5f, 0});
        const float cooldown = walker.GetComponent<CooldownComponent>()->Value();
        game.RunUntil([&] { return Lost(0) > 0; });
        EXPECT_TRUE(walker.ContainsMask<StopedByBarrierTagComponent>());
        // The two checks close in on the second strike: 0.1 seconds before the cooldown ends there
        // is still one hit of 7, and 0.1 seconds after it there are two.
        game.Run(cooldown - 0.1f);
        EXPECT_EQ(LostInAll(), 7);
        game.Run(0.2f);
        EXPECT_EQ(Lost(0), 14);
        Kill(walker);
        game.Run(2);
        EXPECT_EQ(LostInAll(), 14) << "the dead do not strike";
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(EnemyAttackTest, OnlyTheEndOfTheBattleStopsTheAttacks) {
    Begin();
    std::vector<Entity*> enemies{&Place("SatyrContainer", {3, 0}), &Place("EyeContainer", {4, 4}),
                                 &Place("MeduzaContainer", {6, 0})};
    for (Entity* const enemy : enemies) {
        // Wait for one attack, send the stop, let the cooldown run out, then wait for the next
        // attack. Seeing the tag come back is what proves that the stop had no lasting effect.
        // RunUntil throws when its condition is not met in time, so the last wait reports which
        // enemy failed.
        game.RunUntil([&] { return enemy->ContainsMask<OnCooldownTagComponent>(); });
        enemy->Command(ForceStopAICommand{});   // as StopStrategyNode does
        game.RunUntil([&] { return !enemy->ContainsMask<OnCooldownTagComponent>(); });
        EXPECT_NO_THROW(game.RunUntil([&] { return enemy->ContainsMask<OnCooldownTagComponent>(); })) << enemy->ID;
    }

    const Entity& medusa = *enemies.back();
    // The medusa's attack has begun, but its cooldown has not, so her shot is still to come.
    const auto isWindingUp = [&] {
        return medusa.ContainsMask<VisualInProgressComponent>() && !medusa.ContainsMask<OnCooldownTagComponent>();
    };
    // No shot may be in the air at this moment, or its hit would later look like an attack made
    // after the end.
    game.RunUntil([&] { return Shots().empty() && isWindingUp(); });
    game.World().Command(LastFortressDeadCommand{});
    // Without this, the quiet that follows could be nothing more than enemies waiting for their
    // cooldowns.
    for (Entity* const enemy : enemies) enemy->RemoveComponent<OnCooldownTagComponent>();
    const float lost = LostInAll();
    game.Run(1.4f);
    EXPECT_EQ(LostInAll(), lost);
    // The state is still that of the battle, so it was the command that stopped the attacks and
    // not a change of state.
    EXPECT_EQ(game.State(), Identifiers::BattleState);
}

TEST_F(EnemyAttackTest, AClimberStrikesTheBlockAtItsOwnHeight) {
    Begin();
    // At a height of 2.4 the satyr is level with the second block. The sum below shows that the
    // bottom one was spared.
    HoldAtBarrier(Place("SatyrContainer", {3, 2.4f}));
    game.RunFrames(1);
    EXPECT_EQ(Lost(1), 7);
    EXPECT_EQ(LostInAll(), 7);
}

TEST_F(EnemyAttackTest, AWalkerHoldsItsClimbingPoseUntilTheClimbEnds) {
    Begin();
    Entity& satyr = Place("SatyrContainer", {20, 0});
    const auto* const figure = AsActor(satyr)->TryGetComponent<engine::SkeletonAnimation>(true);
    // Compares one point of the leg at two moments 0.28 seconds apart. The 0.4 seconds before the
    // first sample give a change of pose time to settle. Each call therefore runs the game for
    // 0.68 seconds, and the start at 20 leaves enough road for all three.
    const auto isStriding = [&] {
        game.Run(0.4f);
        const glm::vec2 leg = (*figure->PlaceOf("far leg"))[0];
        game.Run(0.28f);
        return glm::distance(leg, (*figure->PlaceOf("far leg"))[0]) > 0.05f;
    };
    EXPECT_TRUE(isStriding());
    satyr.Command(AnimationEventCommand{Identifiers::StartJump});
    EXPECT_FALSE(isStriding());
    satyr.Command(AnimationEventCommand{Identifiers::EndJump});
    EXPECT_TRUE(isStriding());
}

TEST_F(EnemyAttackTest, SwingsAtBlocksThatAreGoneButNotAtAnEmptyTower) {
    Begin();
    auto& blocks = game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks;
    Entity& satyr = Place("SatyrContainer", {3, 0});
    HoldAtBarrier(satyr);
    // Empties the list itself instead of killing blocks, so the satyr stands at the barrier with
    // no entry to choose from.
    blocks.clear();
    game.RunFrames(1);
    EXPECT_FALSE(satyr.ContainsMask<OnCooldownTagComponent>());
    // Adds an entry that refers to no block. The list is no longer empty, and that alone is enough
    // for a swing, which shows as the start of the cooldown.
    blocks.emplace_back();
    game.RunFrames(1);
    EXPECT_TRUE(satyr.ContainsMask<OnCooldownTagComponent>());
}

TEST_F(EnemyAttackTest, AFlyerHopsThroughTheAirAndShootsOnceForEachAttack) {
    for (const char* const container : {"EyeContainer", "RavenContainer"}) {
        SCOPED_TRACE(container);
        Begin();
        Entity& flyer = Place(container, {9, 4});
        game.RunUntil([&] { return !Shots().empty(); });
        // It was placed at 9, so it has come closer before its first shot.
        EXPECT_LT(Ahead(flyer), 5);
        game.RunFrames(1);
        EXPECT_GT(game.Find("Mouth")->Get<engine::ParticleRenderer>()->Count(), 0u) << "drops fly with the shot";
        game.Run(1.5f);
        EXPECT_EQ(LostInAll(), 7);
        EXPECT_TRUE(Shots().empty());

        const Bounds& air = game.Single<FieldInfoComponent>().AirBounds;
        // After every 2 seconds the flyer must be somewhere new, more than 1 unit inside the upper
        // and lower bounds of the air, and between 1.45 and 4.25 ahead of the tower.
        for (int hop = 0; hop < 5; ++hop) {
            const glm::vec3 before = GetPosition(flyer);
            game.Run(2);
            EXPECT_NE(GetPosition(flyer), before);
            EXPECT_GT(GetPosition(flyer).y, air.min.y + 1);
            EXPECT_LT(GetPosition(flyer).y, air.max.y - 1);
            EXPECT_NEAR(Ahead(flyer), 2.85f, 1.4f);
        }
        // One hit came before the hops and three more fell within their 10 seconds. A second shot
        // for one attack would raise the sum.
        EXPECT_EQ(LostInAll(), 4 * 7);
        EXPECT_EQ(game.Complaints(), "");
    }
}

TEST_F(EnemyAttackTest, AFlyerLeavesRoomForItsNumbersBelowTheStageBar) {
    Begin();
    // Fill leaves the entity without Init, so that its move configuration can be replaced before
    // the systems start to use it.
    Entity& eye = Fill("EyeContainer", {9, 4});
    Redesign<DrawMoveConfigComponent>(eye, R"({"duration": 0})");   // a new place every few frames
    eye.Init();
    const Transform& numbers = GetTransform(eye).Object().FindChild("Numbers")->GetTransform();
    const float stageBar = game.PixelOf("Stages").y;
    for (int frame = 0; frame < 300; ++frame) {
        game.RunFrames(1);
        constexpr float rise = 1.2f;   // of a number's upper edge
        // Pixels count upwards here, so being below the bar means a smaller y. The assertion ends
        // the test at the first bad frame instead of reporting hundreds.
        ASSERT_LT(game.PixelOf(numbers.Position() + glm::vec3(0, rise, 0)).y, stageBar);
    }
}

TEST_F(EnemyAttackTest, AFlyerWithoutDelayOrDurationStillReachesTheTower) {
    Begin();
    Entity& eye = Fill("EyeContainer", {9, 4});
    // Zero for both is the edge case: a move with no length in time must still arrive, and within
    // the four frames below.
    Redesign<DrawMoveConfigComponent>(eye, R"({"duration": 0, "delay": 0})");
    eye.Init();
    game.RunFrames(4);
    EXPECT_NEAR(Ahead(eye), 2.85f, 1.4f);
}

TEST_F(EnemyAttackTest, AShotKeepsItsDamageWhenItsShooterIsGone) {
    Begin();
    // A damage of 23 differs from the usual 7, so the loss at the end can be traced to this
    // shooter.
    Entity& eye = Place("EyeContainer", {4, 4}, 23);
    game.RunUntil([&] { return !Shots().empty(); });
    // The figure is reached through a component of the eye, so the handle has to be taken before
    // the eye is disposed of.
    Handle<engine::SkeletonAnimation> figure =
        eye.GetComponent<ActorProviderComponent>()->Actor->TryGetComponent<engine::SkeletonAnimation>(true);
    eye.Dispose();
    figure->Play(0, "Attack", false);   // its event must not reach the system that is gone
    game.Run(1);
    EXPECT_EQ(LostInAll(), 23);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(EnemyAttackTest, AShotFliesInAnArcAndHurtsOnlyOneOfTheTwoBlocksThatItTouches) {
    Begin();
    // The origin of the second block is where it meets the bottom one, so a shot that arrives here
    // touches both.
    const glm::vec3 seam = GetPosition(game.Block(1));
    Entity& shot = Fill("MeduzaProjectile", glm::vec2(seam - GetPosition(game.Tower())) + glm::vec2(4, 0));
    // The path is straight in x and z. In y it rises by 1 until 0.3 of the way and is level again
    // from 0.6 on. The duration of 0.5 seconds turns these shares into the frame counts below.
    Redesign<DrawMoveConfigComponent>(shot, R"({"duration": 0.5, "deviationCurvesCollections": {
        "xDeviationCurve": [[0, 0]], "yDeviationCurve": [[0, 0], [0.3, 1], [0.6, 0, 0, 0]], "zDeviationCurve": [[0, 0]]}})");
    shot.Init().GetComponent<TargetPositionComponent>()->Position = seam;
    game.RunFrames(6);
    EXPECT_LT(GetTransform(shot).Right().y, 0) << "its tail points down while it rises";
    game.RunFrames(3);
    // Nine frames at 60 a second are 0.15 seconds, which is 0.3 of the duration. So 0.7 of the 4
    // units are left, 2.8, and the shot is at the top of its arc, 1 above the seam.
    EXPECT_NEAR(Ahead(shot), 4 * 0.7f, 0.06f);
    EXPECT_NEAR(GetPosition(shot).y, seam.y + 1, 0.01f);
    game.Run(0.5f);
    // One hit takes 10. Had both blocks been hurt, the sum would be 20.
    EXPECT_EQ(LostInAll(), 10);
    EXPECT_TRUE(Shots().empty());
}

TEST_F(EnemyAttackTest, AFlyerKilledInItsWindUpNeitherShootsNorFliesOn) {
    Begin();
    Entity& eye = Place("EyeContainer", {4, 4});
    game.RunUntil([&] { return eye.ContainsMask<VisualInProgressComponent>(); });
    // Five frames into the attack the shot has not left yet, so the death falls between the
    // decision to shoot and the shot.
    game.RunFrames(5);
    Kill(eye);
    const glm::vec3 place = GetPosition(eye);
    game.Run(1.4f);
    EXPECT_EQ(GetPosition(eye), place);
    EXPECT_EQ(LostInAll(), 0);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(EnemyAttackTest, TheMedusaStopsAtHerRangeAndUsesHerEmittersInTurn) {
    Begin();
    Entity& medusa = Place("MeduzaContainer", {6, 0});
    // The fourth entry is the first again, which shows that the turn starts over after the third
    // emitter.
    for (const std::int32_t attack :
         {Identifiers::Attack1, Identifiers::Attack2, Identifiers::Attack3, Identifiers::Attack1}) {
        game.RunUntil([&] { return !Shots().empty(); });
        EXPECT_EQ(medusa.GetComponent<AnimationStateComponent>()->AnimationId, attack);
        EXPECT_NEAR(Ahead(medusa), 5, 0.1f);
        game.Run(1);
    }
    EXPECT_EQ(LostInAll(), 4 * 7);
    // The event is sent by hand, as if an animation had reached it. An attack without an emitter
    // must be passed over without a shot and without a complaint.
    medusa.Command(AnimationEventCommand{Identifiers::Attack4});
    EXPECT_TRUE(Shots().empty()) << "she has no emitter for it";
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
