/*
 * Checks how rewards are counted, shown and cleared in a running battle. A reward command raises
 * its counter at once, while the number on the screen follows as coins land. Rewards that fly to
 * the screen hold a lock in the visual queue until they are done, so the tests wait for the count
 * of locks to reach 0 before they compare the final number.
 */
#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Economy/RewardsLocalHolderComponent.h"
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Text.h"
#include "framework/core/counters/CountersHolderComponent.h"
#include "tests/game/systems/QuietBattleTest.h"

using namespace Commands;
using namespace Components;

namespace {

class RewardsTest : public QuietBattleTest {
protected:
    // The first two blocks serve as source and target, so the battle must have at least two. By
    // default the reward is gold that flies to the screen.
    void Give(int amount, std::int32_t counter = Identifiers::CollectedGold,
              std::int32_t rule = Identifiers::DrawFromSceneToUI) {
        game.World().Command(GlobalResourceRewardCommand{&game.Block(0), &game.Block(1), counter, rule, amount});
    }
    int Collected() const { return game.Single<CollectedGoldComponent>().Value(); }
    // Reads the text on the screen, which lags behind Collected while coins fly.
    int Shown() const { return std::stoi(game.Find("Gold/Amount")->Get<engine::Text>()->GetText()); }
    static std::string_view NameOf(const std::unique_ptr<engine::SceneObject>& object) { return object->Name(); }
    int QueuedLocks() const { return game.Single<VisualQueueGlobalHolderComponent>().CurrentLockQueue.Count(); }
};

TEST_F(RewardsTest, GoldCountsAtOnceAndIsShownAsItsCoinsLand) {
    Give(0);
    EXPECT_EQ(QueuedLocks(), 0);

    // The two rewards start 0.6 apart so that their coins land at different times: the counter is
    // already 11 while the screen still shows 0.
    Give(7);   // no multiple of a coin's capacity
    game.Run(0.6f);
    Give(4);
    EXPECT_EQ(Collected(), 11);
    EXPECT_EQ(Shown(), 0);

    game.RunUntil([&] { return Shown() >= 7; });
    // Exactly 7 is expected here: the last coin must carry just the rest, and the second reward,
    // whose lock remains, must not be shown yet.
    EXPECT_EQ(Shown(), 7);
    EXPECT_EQ(QueuedLocks(), 1);
    EXPECT_GT(game.Find("Gold/Coin")->GetTransform().LocalScale().x, 1.3f);

    game.RunUntil([&] { return QueuedLocks() == 0; }, 2);
    EXPECT_EQ(Shown(), 11);
    EXPECT_EQ(game.Find("CoinView"), nullptr);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(RewardsTest, AResetDropsTheCoinsAndTheNextBattleCountsFromZero) {
    Give(30);
    // Long enough for coins to be in flight when the reset comes. If they or the old sum survived,
    // the next battle would end at 35 instead of 5.
    game.Run(0.5f);
    ASSERT_NE(game.Find("CoinView"), nullptr);
    game.World().Command(ForceGameStateTransitionGlobalCommand{Identifiers::ResetLocationState});
    game.RunFrames(2);
    EXPECT_EQ(game.Find("CoinView"), nullptr);
    EXPECT_EQ(QueuedLocks(), 0);

    game.GoTo(Identifiers::BattleState);
    game.RunFrames(3);
    Give(5);
    game.RunUntil([&] { return QueuedLocks() == 0; }, 2);
    EXPECT_EQ(Collected(), 5);
    EXPECT_EQ(Shown(), 5);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(RewardsTest, GoldWithoutASourceIsShownAtOnce) {
    // Without a source there is no place for coins to start from, so the screen must follow
    // without a flight or a lock.
    game.World().Command(
        GlobalResourceRewardCommand{{}, {}, Identifiers::CollectedGold, Identifiers::DrawFromSceneToUI, 9});
    EXPECT_EQ(Shown(), 9);
    EXPECT_EQ(QueuedLocks(), 0);
}

// The sum of 100'000'100 has no exact float value, so the comparison also fails if the amount is
// rounded to a float on its way.
TEST_F(RewardsTest, ALargeRewardFliesInFullWithFewCoins) {
    Give(100'000'000);
    Give(100);
    EXPECT_EQ(Collected(), 100'000'100);
    EXPECT_LE(std::ranges::count(engine::Scene::Current().Objects(), "CoinView", NameOf), 500);
    game.RunUntil([&] { return QueuedLocks() == 0; }, 2);
    EXPECT_EQ(Shown(), 100'000'100);
    EXPECT_EQ(game.Complaints(), "");
}

// The rest carries over: 15 pays nothing, 30 pays one step with 5 left, 75 makes three steps, and
// 24 waits. Then 24 + 25'001 = 25'025 makes 1001 steps, or 2002 gold on top of 8.
TEST_F(RewardsTest, AFortressPaysForEachStepOfDamageAndCarriesTheRest) {
    Entity& fortress = Spawn("GreeceFortress1");   // 2 gold for each 25 damage
    // Enough health to outlive all blows. At this size a float does not change when 15 is taken
    // away, so the steps must be counted from the damage itself.
    fortress.GetComponent<HealthComponent>()->SetupBaseValue(1e9f);
    for (const auto& [damage, gold] : {std::pair{15.0f, 0}, {15.0f, 2}, {70.0f, 8}, {24.0f, 8}, {25'001.0f, 2010}}) {
        Hit(fortress, damage);
        EXPECT_EQ(Collected(), gold) << damage;
    }
    game.RunUntil([&] { return QueuedLocks() == 0; }, 2);
    EXPECT_EQ(Shown(), 2010);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(RewardsTest, AChipRestsAtTheCentreAndCreatesItsCounter) {
    const glm::vec2 centre(game.Find("MainCamera")->GetTransform().Position());
    Give(1, Identifiers::Chip, Identifiers::DrawFromPointToEntity);
    // The player has no chip counter at first, and the reward must create it before its chip has
    // finished its flight.
    const Entity& player = *game.Single<CollectedGoldComponent>().Owner;
    EXPECT_EQ(player.GetComponent<CountersHolderComponent>()->GetIntValue(Identifiers::Chip), 1);

    game.Run(0.8f);
    EXPECT_LT(glm::distance(glm::vec2(game.Find("ChipView")->GetTransform().Position()), centre), 0.01f);
    EXPECT_EQ(QueuedLocks(), 1);
    game.RunUntil([&] { return QueuedLocks() == 0; }, 1);
    EXPECT_EQ(game.Find("ChipView"), nullptr);
}

TEST_F(RewardsTest, CoinsBetweenEntitiesHoldNoLockAndOutliveTheirTarget) {
    Entity& fortress = Spawn("GreeceFortress1");
    game.World().Command(GlobalResourceRewardCommand{&game.Block(0), &fortress, Identifiers::Gold,
                                                     Identifiers::DrawFromSceneToScene, 2});
    EXPECT_EQ(QueuedLocks(), 0);
    // Ending the target in mid-flight must not stop the coin, which still gets beyond 30 and
    // vanishes after its usual time.
    fortress.VoskDestroy();
    game.Run(0.95f);
    EXPECT_GT(game.Find("CoinView")->GetTransform().Position().x, 30);
    game.Run(0.2f);
    EXPECT_EQ(game.Find("CoinView"), nullptr);
}

TEST_F(RewardsTest, TheRewardsOfAHolderPayAndEndWithIt) {
    Entity& quest = Entity::Get("Quest");
    auto& holder = quest.AddComponent<RewardsLocalHolderComponent>();
    quest.Init();
    holder.AddReward(engine::Assets::Current().Load<EntityContainer>("TestRewardGoldContainer"));
    holder.ExecuteRewards(nullptr, nullptr);
    EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 10);

    quest.Dispose();
    // The reward entities are given two frames to end after their holder is disposed of.
    game.RunFrames(2);
    EXPECT_TRUE(game.AllWith<RewardTagComponent>().empty());
}

}   // namespace
