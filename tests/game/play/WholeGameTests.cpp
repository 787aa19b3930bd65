// The game as a new player meets it: from an empty save folder, and by touches alone. These tests are the alarm for a
// balance that no longer works; tests of rules bring their own numbers (tests/game/TestBalance.h).
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "Scripts/Components/Tower/TowerBlocksHolderComponent.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "tests/game/play/bot/Bot.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <sstream>

using namespace Components;

namespace {

// Plays the game through a `Bot` and compares what the player owns before and after a restart.
// `Belongings` puts the possessions into one line of text, `Shop` spends what the last battle
// paid, and `RestartAndExpect` launches the game anew and expects the same line in the lobby. The
// long test follows a player through two defeats, a win and the first fight in the second
// location; the short one checks what the first defeat pays for.
class WholeGameTest : public testing::Test {
protected:
    // All that the player owns in the lobby, as text.
    std::string Belongings() const {
        std::ostringstream text;
        text << "location " << game.Single<PlayerProgressComponent>().Value << ", gold "
             << game.Single<PlayerGoldComponent>().Value() << ", energy " << game.Single<EnergyLevelComponent>().Value;
        const auto& blocks = game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks;
        // The last entry of `Blocks` is left out: of three entries, places 0 and 1 are told.
        for (std::size_t place = 0; place + 1 < blocks.size(); ++place) {
            text << ", block " << RankOf(game.Block(place)).Level;
            // A block without a weapon is told by its level alone.
            if (const Entity* const weapon = game.Block(place).GetComponent<CurrentWeaponComponent>()->Weapon.Get())
                text << " with " << weapon->ContainerID() << " " << RankOf(*weapon).Level << "."
                     << RankOf(*weapon).Stage;
        }
        return text.str();
    }
    void RestartAndExpect(const std::string& belongings) {
        game.Launch();
        bot.GoToLobbyOrBattle();
        EXPECT_EQ(game.State(), Identifiers::WaitForStartBattleState);
        EXPECT_EQ(Belongings(), belongings) << "after a restart";
    }
    std::string Shop() {
        bot.GoToLobbyOrBattle();
        // A visit that buys nothing is a failure, as the battle before it should have paid for
        // something.
        EXPECT_GT(bot.Shop(), 0);
        return Belongings();
    }

    RunningGame game{{.frameTime = 1.0f / 20}};   // long frames keep the test short
    Bot bot{game};
    // As a member it lives as long as the fixture, so a failure anywhere in a test's body carries
    // this hint.
    const testing::ScopedTrace balanceAlarm{
        __FILE__, __LINE__,
        "This test plays with the numbers in assets/, and may object to another balance. If you have changed them, or "
        "added a weapon or an enemy, compare build/release/balance-report with the targets in docs/balance.md."};
};

TEST_F(WholeGameTest, ANewPlayerLearnsLosesWinsGreeceAndFightsOnInScandinavia) {
    game.Launch();
    game.RunUntilState(Identifiers::IntroComicsState);
    EXPECT_FALSE(bot.PlayOneTry().isWon);
    // `Shop` runs to its end before the restart begins, so the line describes the lobby after the
    // purchases.
    RestartAndExpect(Shop());   // in the lobby, with the tutorial half done

    EXPECT_FALSE(bot.PlayOneTry().isWon);
    const std::string beforeTheBattle = Shop();
    bot.GoToBattle();
    game.Run(10);
    // The battle is cut off after ten seconds, and the restart must find the lobby as it was
    // before, with nothing gained or lost.
    RestartAndExpect(beforeTheBattle);   // in the middle of a battle

    // The targets in docs/balance.md are medians. This bound only tells a dead end from bad luck.
    const std::vector<BattleRecord> tries = bot.PlayUntilWin(14);
    // Without a win the states awaited below would never come, so the test stops here.
    ASSERT_TRUE(tries.back().isWon);
    EXPECT_EQ(tries.back().fortresses, 5);
    // Two tries came before these, so `tries[0]` is the third and `tries[1]` the fourth. The third
    // is left out because `Shop` above has already done its buying.
    for (std::size_t i = 1; i < tries.size(); ++i) EXPECT_GT(tries[i].purchases, 0) << "before try " << i + 3;
    const auto& tutorial = game.Single<PlayerTutorialProgressComponent>();
    EXPECT_FALSE(tutorial.ShowTutorial);
    EXPECT_TRUE(tutorial.IsGrenadeAbilityUsedFirstTime);
    EXPECT_TRUE(tutorial.IsSawUltimateAbilityUsedFirstTime);
    EXPECT_TRUE(tutorial.IsPlayerMovedBlockFirstTime);

    game.RunUntilState(Identifiers::MiniComicsState);
    game.RunUntilState(Identifiers::GlobalMapState);
    bot.GoToLobbyOrBattle();
    // The text ends after the energy, so the win must also have left the tower without blocks.
    EXPECT_EQ(Belongings(), "location 1, gold 0, energy 0");
    RestartAndExpect(Belongings());

    bot.GoToBattle();
    const auto& nextLocation = game.Single<LocationInfoComponent>().GetLocationConfig(1);
    const auto isItsBasicEnemy = [&](const Entity* entity) {
        return entity->ContainerID() == nextLocation.TryGetEnemyActorContainerByType(Identifiers::Basic)->Name();
    };
    // An enemy near the tower that comes from the new location's own container shows that the
    // battle uses that location's data, and not only its number.
    game.RunUntil([&] { return std::ranges::any_of(EnemiesNear(game.Tower(), 10), isItsBasicEnemy); });
    EXPECT_GT(bot.Fight().gold, 0);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(WholeGameTest, AnUntouchedFirstBattlePaysForTheTutorialsPurchases) {
    game.Launch();
    // A second bot plays this battle without abilities. The fixture's bot does the shopping
    // afterwards, in the same game.
    const BattleRecord first = Bot(game, {.usesAbilities = false}).PlayOneTry();
    EXPECT_FALSE(first.isWon);
    // Passes from 30 to 50 seconds.
    EXPECT_NEAR(first.seconds, 40, 10);

    Shop();
    const auto& tutorial = game.Single<PlayerTutorialProgressComponent>();
    // These three flags show that the one defeat paid for a block, a saw and an energy upgrade
    // together.
    EXPECT_TRUE(tutorial.IsBoughtTowerBlockFirstTime);
    EXPECT_TRUE(tutorial.IsBoughtSawWeaponFirstTime);
    EXPECT_TRUE(tutorial.IsUpgradedEnergyFirstTime);
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
