// How monsters die, and how fortresses stop the tower and fall.
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Economy/RewardDropComponents.h"
#include "Scripts/Components/Enemies/StoppedComponents.h"
#include "Scripts/Components/GameFlow/BattleComponents.h"
#include "Scripts/Components/Locations/LocationConfig.h"
#include "Scripts/Components/Strategies/ActionsHolderComponents.h"
#include "Scripts/Components/UI/IconComponent.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/physics/Collider.h"
#include "foundation/Fields.h"
#include "framework/core/commands/GenericCommands.h"
#include "framework/core/components/SharedComponents.h"
#include "tests/game/systems/Enemies/EnemyFightTest.h"

#include <stdexcept>

using namespace Components;
using namespace Commands;

namespace {

// Throws as soon as it runs, so the message in the log proves that an action list was reached. It
// takes no fields, and the JSON in WithFailingActions refers to it by its type name.
struct FailingAction final : Runhost::ActionOf<FailingAction> {
    static FieldTable Fields() { return {}; }
    void Action(Core::Entity&) const override { throw std::runtime_error("a broken action"); }
};

class EnemyDeathTest : public EnemyFightTest {
protected:
    float TowerSpeed() { return game.Tower().GetComponent<MoveSpeedComponent>()->Value(); }
    // Undoes both halves of the halt in Begin, the zero speed and the stop order, so it has to
    // come after Begin. The speed of 1 is the figure the tests compare with TowerSpeed().
    void Roll() {
        game.Tower().GetComponent<MoveSpeedComponent>()->Setup(1);
        game.Tower().Command(SetMoveCommand{true});
    }
    // Overwrites the lists of an ActionsHolderComponent that the unit already has. The test calls
    // it between Fill and Init, so the unit starts its life with the broken actions.
    static Entity& WithFailingActions(Entity& unit) {
        Redesign<ActionsHolderComponent>(unit, R"({"Actions": [
            {"ID": "OnDamageRecieved", "Actions": ["FailingAction"]}, {"ID": "Death", "Actions": ["FailingAction"]}]})");
        return unit;
    }
};

TEST_F(EnemyDeathTest, ADyingWalkerLetsGoOfTheTowerAtOnceAndIsRemovedLater) {
    Begin();
    Roll();
    // An AliveEntity can still be asked IsAlive() after the removal, when the entity itself must
    // no longer be touched.
    const AliveEntity satyr = &Place("SatyrContainer", {3, 0});
    // Waits until the satyr really holds the tower back. Without this the speed of 1 expected
    // below would prove nothing, since Roll had already set it.
    game.RunUntil([&] { return TowerSpeed() < 1; });
    Kill(*satyr.Entity);
    // No frame runs between the blow and these checks, so the release of the tower, the loss of
    // the tag and the change of layer must all happen inside the damage command.
    EXPECT_EQ(TowerSpeed(), 1);
    EXPECT_FALSE(satyr.Entity->ContainsMask<StopedByBarrierTagComponent>());
    EXPECT_EQ(AsActor(*satyr.Entity)->TryGetComponent<engine::Collider>(true)->Object().Layer(), 0);
    // The body stays for a while: it is still there 1.4 seconds after death and gone at 1.6, so
    // the removal has to fall between the two.
    game.Run(1.4f);
    EXPECT_TRUE(satyr.IsAlive());
    game.Run(0.2f);
    EXPECT_FALSE(satyr.IsAlive());
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(EnemyDeathTest, TheVikingLosesHisShieldAtHalfHealth) {
    Begin();
    Entity& viking = Place("VikingContainer", {30, 0});
    const auto* const figure = AsActor(viking)->TryGetComponent<engine::SkeletonAnimation>(true);
    const auto shieldHeightAfterLosing = [&](float share) {
        // The share is of the maximum, not of what is left: 0.4 leaves 60% of the health, and a
        // further 0.2 leaves 40%, which is past the half.
        viking.Command(DamageCommand<float>{.DamageValue = share * Health(viking).CalculatedMaxValue()});
        // Gives the animation time to move the shield before its place is read.
        game.Run(0.3f);
        return (*figure->PlaceOf("shield"))[2].y;
    };
    EXPECT_LT(shieldHeightAfterLosing(0.4f), 100);
    EXPECT_GT(shieldHeightAfterLosing(0.2f), 100);
    EXPECT_EQ(game.Complaints(), "");
}

// A death schedules a removal for later. Here the entity is destroyed before that moment comes,
// and new ones are created meanwhile, so a removal that remembered only the slot would hit a
// newcomer.
TEST_F(EnemyDeathTest, TheRemovalSparesWhoeverHasTakenTheSlotOfTheDead) {
    Begin();
    for (const char* const container : {"SatyrContainer", "GreeceFortress1"}) {
        Entity& dead = Fill(container, {20, 0}).Init();
        Kill(dead);
        // Destroys the body ahead of its own delayed removal, which is still pending.
        dead.VoskDestroy();
        game.RunFrames(2);
        std::vector<AliveEntity> newcomers;
        // Several newcomers make it likely that one of them lands in the freed slot.
        for (int i = 0; i < 3; ++i) newcomers.emplace_back(&Place("EyeContainer", {20, 4}));
        // Longer than the delay between death and removal, so the pending removal has had its
        // chance to strike.
        game.Run(1.6f);
        for (const AliveEntity& newcomer : newcomers) EXPECT_TRUE(newcomer.IsAlive()) << container;
    }
}

TEST_F(EnemyDeathTest, AFailingActionNeitherLeavesABodyNorCostsTheWin) {
    Begin();
    const AliveEntity satyr = &WithFailingActions(Fill("SatyrContainer", {9, 0})).Init();
    const AliveEntity fortress = &WithFailingActions(Fill("GreeceFortress5", {9, 0})).Init();
    // Only the fortress is struck. The satyr has to die from the blast of its fall, so both broken
    // Death lists are run by one blow.
    Kill(*fortress.Entity);
    game.Run(1.6f);
    EXPECT_FALSE(satyr.IsAlive());
    EXPECT_FALSE(fortress.IsAlive());
    // The exception must end as an error in the log and not stop the rest of the death, which is
    // why the bodies are gone and the win still follows.
    EXPECT_TRUE(game.log.Has(foundation::Log::Level::Error, "a broken action"));
    game.RunUntilState(Identifiers::MiniComicsState);
}

TEST_F(EnemyDeathTest, AFortressStopsTheTowerUntilItFalls) {
    Begin();
    Roll();
    Entity& fortress = Fill("ScandinaviaFortress1", {9, 0.3f}).Init();
    // Five seconds are more than enough: at speed 1 the tower needs about 2.55 seconds to close
    // the gap from 9 to 6.45.
    game.Run(5);
    EXPECT_EQ(TowerSpeed(), 0);
    EXPECT_NEAR(Ahead(fortress), 6.45f, 0.1f);

    Kill(fortress);
    // The object is switched off at once, but the entity remains for now, so Ahead can still read
    // its position a second later.
    EXPECT_FALSE(AsActor(fortress)->Object().IsActive());
    game.Run(1);
    // One second at speed 1 takes the gap from 6.45 to 5.45, which shows that the tower got its
    // full speed back without delay.
    EXPECT_NEAR(Ahead(fortress), 5.45f, 0.1f);
    EXPECT_NE(game.World().GetSingleComponent<BattleInProgressGlobalTagComponent>(), nullptr) << "it is not the last";
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(EnemyDeathTest, AFallPaysTheFortressGoldAndThatOfItsVictims) {
    Begin();
    Place("EyeContainer", {4, 4}).GetComponent<ResourceDropRewardComponent>()->RewardDrops.at(0).Amount = 4;
    Entity& fortress = Fill("GreeceFortress2", {9, 0}).Init();
    fortress.GetComponent<ResourceDropOnDeathRewardComponent>()->RewardDrops.at(0).Amount = 60;
    // Marks the fortress dead by hand and announces the tag, with no blow struck. The total is
    // then just the 60 for the fall and the 4 for the eye killed with it.
    AddComponentReactLocal(fortress.AddComponent<IsDeadTagComponent>());
    EXPECT_EQ(game.Single<CollectedGoldComponent>().Value(), 60 + 4);
}

// The damage is far beyond what an int can count, so a number of rewards worked out from it has to
// be limited before it is paid.
TEST_F(EnemyDeathTest, AnAbsurdBlowPaysABoundedNumberOfRewards) {
    Begin();
    Entity& fortress = Fill("GreeceFortress1", {9, 0}).Init();
    fortress.GetComponent<ResourceDropRewardComponent>()->RewardDrops.at(0).Amount = 2;
    fortress.GetComponent<ResourceDropOnDeathRewardComponent>()->RewardDrops.at(0).Amount = 30;
    fortress.Command(DamageCommand<float>{.DamageValue = 1e30f});
    const int gold = game.Single<CollectedGoldComponent>().Value();
    // The fall alone is worth 30, so more than 50 means that the blow itself was paid for as well,
    // in drops of 2.
    EXPECT_GT(gold, 50);
    EXPECT_LT(gold, 30'000);
}

TEST_F(EnemyDeathTest, TheBlastDealsTheFortressFullHealthToEveryEnemy) {
    Begin();
    Entity &weak = Place("EyeContainer", {4, 4}), &strong = Place("TrollContainer", {8, 0});
    Entity &first = Fill("GreeceFortress1", {9, 0}).Init(), &second = Fill("GreeceFortress2", {30, 0}).Init();
    // The first fortress has 500, and so deals 500: the weak one goes from 500 to 0, the strong
    // one from 520 to 20 and the second fortress from 1500 to 1000.
    Health(first).SetupBaseValue(500);
    Health(second).SetupBaseValue(1500);
    Health(weak).Setup(500);
    Health(strong).Setup(520);
    Kill(first);
    EXPECT_TRUE(weak.ContainsMask<IsDeadTagComponent>());
    EXPECT_EQ(Health(strong).Value(), 20);
    EXPECT_EQ(Health(second).Value(), 1000);
    // The blast is meant for enemies, so the tower's lowest part must keep all its health.
    EXPECT_EQ(Lost(0), 0);
}

TEST_F(EnemyDeathTest, EveryLocationHasItsMonstersAndFiveFortressesOfWhichTheLastWins) {
    game.Launch();
    for (const auto* const location : engine::Assets::Current().LoadAll<LocationConfigBluePrint>()) {
        // Adds the location's name to each failure reported inside the loop body.
        SCOPED_TRACE(location->Name());
        int fortresses = 0;
        for (const StageContainer& stage : location->Stages) {
            for (const EnemyStatsData& stats : stage.EnemyStats)
                EXPECT_NE(location->TryGetEnemyActorContainerByType(stats.EnemyType), nullptr) << stage.Order;
            // A stage may end without a fortress. Such a stage is not counted, and its reward is
            // not checked.
            if (!stage.EndBlocker.Blocker) continue;
            ++fortresses;
            // Compares addresses, so the tag must be on the fortress of the final stage and
            // missing from all earlier ones. That tag decides which fall wins the location.
            EXPECT_EQ(stage.EndBlocker.Blocker->GetComponent<LastFortressTagComponent>() != nullptr,
                      &stage == &location->Stages.back());
            EXPECT_TRUE(stage.Reward.Reward && stage.Reward.Reward->GetComponent<IconComponent>()) << stage.Order;
        }
        EXPECT_EQ(fortresses, 5);
    }
}

}   // namespace
