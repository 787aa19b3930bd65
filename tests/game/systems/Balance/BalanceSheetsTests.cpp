// The real game, on sheets that a test writes.
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Balance/SheetDataComponents.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/Locations/LocationInfoComponent.h"
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "framework/engine-binding/containers/EntityContainer.h"
#include "game/systems/Balance/ParsingSystems.h"
#include "game/systems/Balance/StringParseExtensions.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Components;
using testing::HasSubstr;

namespace {

// A single comma counts as the decimal point, so "0,25" is 0.25, but "1,000.5" with both signs is
// refused. Spaces around the number and one leading plus are allowed; trailing text, infinities
// and values too large for the type give no number, and an int accepts no "1.0".
TEST(SheetCells, AreNumbersInTheInvariantForm) {
    using namespace Systems::StringParseExtensions;
    const std::pair<const char*, std::optional<float>> floats[] = {
        {"0,25", 0.25f}, {" -1.5 ", -1.5f}, {"+2", 2},   {"1e2", 100}, {"1,000.5", {}}, {"", {}},
        {" ", {}},       {"+-1", {}},       {"inf", {}}, {"nan", {}},  {"1e60", {}},    {"3 m", {}}};
    for (const auto& [text, number] : floats) EXPECT_EQ(TryParseToFloat(text), number) << text;
    const std::pair<const char*, std::optional<int>> ints[] = {
        {" +7 ", 7}, {"-3", -3}, {"1.0", {}}, {"9999999999", {}}};
    for (const auto& [text, number] : ints) EXPECT_EQ(TryParseToInt(text), number) << text;
}

// Starts from a copy of the shipped sheets, so a test replaces only those it is about and the
// others stay valid.
class BalanceSheetsTest : public testing::Test {
protected:
    BalanceSheetsTest() {
        std::filesystem::copy(SOURCE_FOLDER "/assets/sheets", sheets);
        UseSpreadsheet({{"folder", sheets}});
    }
    // Replaces the whole settings file, so a later call drops the folder chosen by the
    // constructor. It has to come before Start to matter for that start.
    void UseSpreadsheet(const foundation::Json& settings) {
        foundation::WriteFile(game.Folder() / "services.json", foundation::Json{{"spreadsheet", settings}}.dump());
    }
    void Write(const std::string& sheet, const std::string& rows) {
        foundation::WriteFile(sheets / (sheet + ".csv"), rows);
    }
    LocationConfigContainer Location(int number) {
        return game.Single<LocationInfoComponent>().GetLocationConfigContainer(number);
    }

    // Must stay declared before sheets, whose path is made from this game's folder.
    RunningGame game;
    const std::filesystem::path sheets = game.Folder() / "sheets";
};

// A bad row costs only itself. Of repeated rows the first good one wins, except in EnergyUpgrade,
// where the last good one counts. So level 1 gets 150 from the row after the negative one, while
// level 2 has too few cells and stays absent.
TEST_F(BalanceSheetsTest, ReachTheGameWithoutTheirBadRows) {
    Write("BlocksUpgradeData", "Level,Hp,Cost\n0,0,31\n1,-5,9\n1,150,30\n2,200\n");
    Write("EnergyUpgrade", "1,1,1,1\n\"0,5\",0.1,10,50\nx,1,1,1\n");
    Write("FortressData", "0,0,77\n0,0,88\n");
    Write("SpawnData", "3,0,2.5\n3,0,4\n3,1,-1\n3,99,1\n");
    Write("EnemyStats", "3,0,Fat,0.5,1,11,2\n3,0,,1,1,1,1\n3,0,Basic,0.5,1,12,2\n");
    Write("WeaponUpgrade", "Saw,1,0,5.5,40\nSaw,1,0,6,41\n");
    game.Start();

    const auto& blocks = game.Single<BlocksUpgradeDataComponent>();
    EXPECT_EQ(blocks.TryGetBlocksUpgradeData(1)->Hp, 150);
    EXPECT_FALSE(blocks.TryGetBlocksUpgradeData(2));
    EXPECT_EQ(game.Single<EnergyGenerationComponent>().Value(), 0.5f);
    // The cost starts at 10 and grows by 50 percent a step: 10, 15, 22.5.
    EXPECT_EQ(game.Single<EnergyUpgradeComponent>().GetUpgradeCost(2), 22) << "22.5 goes to the even number";
    EXPECT_EQ(game.Single<FortressSheetDataComponent>().TryGetFortressData(0, 0)->Hp, 77);
    EXPECT_EQ(game.Single<WeaponUpgradeComponent>().TryGetLevelData(Identifiers::Saw, 1, 0)->Damage, 5.5f);
    EXPECT_THAT(game.Complaints(), HasSubstr("level 1 stage 0 was duplicated"));

    const LocationConfigContainer last = Location(3), beyond = Location(4);
    EXPECT_EQ(last.Stages[0].SpawnInterval, 2.5f);
    // Three rows were written, but the one without an enemy name is dropped.
    ASSERT_EQ(last.Stages[0].EnemyStats.size(), 2u);
    EXPECT_EQ(last.Stages[0].EnemyStats[1].Health, 12);
    // Stage 1 had only a row with a negative interval, so it keeps the value that location 4 shows
    // as well.
    EXPECT_EQ(last.Stages[1].SpawnInterval, beyond.Stages[1].SpawnInterval);
    EXPECT_NE(beyond.Stages[0].SpawnInterval, 2.5f) << "the asset keeps its own numbers";

    Write("FortressData", "0,0,99\n");
    // Reads the sheets again in the running game. The new row must replace the old 77 and not be
    // refused as its duplicate.
    game.World().Command(Commands::LoadDataFromGoogleCommand{});
    EXPECT_EQ(game.Single<FortressSheetDataComponent>().TryGetFortressData(0, 0)->Hp, 99);
}

// A change of -10 percent gives 20, 18 and 16.2, rounded to 16. The row with -101 would push the
// price below zero and is dropped; otherwise, as the last row, it would have won.
TEST_F(BalanceSheetsTest, MayLetThePriceOfEnergyFall) {
    Write("EnergyUpgrade", "0.3,0.05,20,-10\n0.3,0.05,20,-101\n");
    game.Start();
    const auto& energy = game.Single<EnergyUpgradeComponent>();
    EXPECT_EQ(energy.GetUpgradeCost(0), 20);
    EXPECT_EQ(energy.GetUpgradeCost(1), 18);
    EXPECT_EQ(energy.GetUpgradeCost(2), 16);
}

// Adding one to 2147483647 overflows an int, so such rows must go before anything calculates with
// them. The saved block has the same extreme levels, which the start must survive too.
TEST_F(BalanceSheetsTest, LoseARowWhoseLevelOrStageWouldOverflow) {
    Write("BlocksUpgradeData", "1,150,30\n2147483647,1,1\n-2147483648,1,1\n-2147483647,1,1\n");
    Write("WeaponUpgrade",
          "Saw,1,0,5,40\nSaw,2147483647,0,1,1\nSaw,-2147483648,0,1,1\nSaw,1,2147483647,1,1\nSaw,1,-2147483648,1,1\n");
    game.Start({.blocks = {{.level = 2'147'483'647, .weapon = "Saw", .weaponLevel = 2'147'483'647}}});
    EXPECT_EQ(game.Single<BlocksUpgradeDataComponent>().Rows().size(), 1u);
    EXPECT_EQ(game.Single<WeaponUpgradeComponent>().Rows().size(), 1u);
}

// Three ways to get no usable row: no file, an empty file and only unreadable cells. Each is
// logged under its parser's name, and the values from before parsing remain.
TEST_F(BalanceSheetsTest, ThatAreMissingEmptyOrAllWrongLeaveTheDefaults) {
    std::filesystem::remove(sheets / "FortressData.csv");
    Write("BlocksUpgradeData", "");
    Write("EnergyUpgrade", "a,b,c,d\n");
    game.Start();
    for (const char* parser : {"FortressData", "BlocksUpgradeData", "EnergyUpgrade"})
        EXPECT_THAT(game.Complaints(), HasSubstr("Systems." + std::string(parser) + "ParsingSystemNo data found"));
    EXPECT_TRUE(game.Single<FortressSheetDataComponent>().TryGetFortressData(0, 0));
    EXPECT_GT(game.Single<BlocksUpgradeDataComponent>().TryGetBlocksUpgradeData(0)->Cost, 0);
    EXPECT_GT(game.Single<EnergyUpgradeComponent>().GetUpgradeCost(0), 0);
}

// Only a row of level 0 sets the purchase price. The laser has just a row of level 1, so it keeps
// the price from its container.
TEST_F(BalanceSheetsTest, PriceNewBlocksAndWeaponsByTheirRowsOfLevelZero) {
    const auto priceOf = [&](std::int32_t id) {
        return game.Single<PurchaseGlobalHolderComponent>()
            .TryGetPurchase(id)
            ->GetComponent<GoldCostComponent>()
            ->Value();
    };
    const auto priceIn = [](const char* container) {
        return Assets::Current().Load<EntityContainer>(container).GetComponent<GoldCostComponent>()->Value();
    };
    Write("BlocksUpgradeData", "0,0,31\n1,150,30\n");
    Write("WeaponUpgrade", "Saw,0,0,0,17\nLaserGun,1,0,5,40\n");
    game.Start();
    EXPECT_EQ(priceOf(Identifiers::AddTowerBlock), 31);
    EXPECT_EQ(priceOf(Identifiers::AddSawWeaponToTowerBlock), 17);
    EXPECT_EQ(priceOf(Identifiers::AddLaserWeaponToTowerBlock), priceIn("BuyLaserGunWeaponToBlock"))
        << "without a row the price stays";

    Write("BlocksUpgradeData", "1,150,30\n");
    // A second start without a row of level 0 must show the container's price again, not the 31 of
    // the first run.
    game.Start();
    EXPECT_EQ(priceOf(Identifiers::AddTowerBlock), priceIn("AddTowerBlock")) << "without a row the price stays";
}

// The start has to go on without sheet data and name the unreadable key file in the log.
TEST_F(BalanceSheetsTest, BehindAKeyThatCannotBeReadDoNotHoldUpTheStart) {
    UseSpreadsheet({{"keyFile", game.Folder() / "no-such-key.json"}});
    game.Start();
    EXPECT_THAT(game.Complaints(), HasSubstr("no-such-key.json"));
    EXPECT_THAT(game.Complaints(), HasSubstr("No data found"));
}

// Comparing each row with all earlier ones would take about five billion steps for 100,000 rows,
// which the time limit is meant to rule out.
TEST(WeaponUpgrades, AreReadQuicklyFromASheetOfAnyLength) {
    std::vector<WeaponLevelDataContainer> rows(100'000);
    for (int step = 0; auto& row : rows) row.LevelStage = step++;
    rows.resize(rows.size() + 1000);   // repeats of the first
    const foundation::Log::Capture log;
    WeaponUpgradeComponent table;
    const auto begin = std::chrono::steady_clock::now();
    table.Setup(rows);
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(3));
    EXPECT_EQ(table.Rows().size(), 100'000u);
    // A thousand repeats may not produce a thousand log entries.
    EXPECT_LE(log.entries.size(), 100u);
}

// The second number is a stage's length, so the stages begin at 0, 10 and 30 and the last ends at
// 60. A border belongs to the stage that begins there, and any distance past the end stays in the
// last stage.
TEST(LocationStages, AreChosenByTheDistanceCovered) {
    const LocationConfigContainer location{.Stages = {{0, 10}, {1, 20}, {2, 30}}};
    const std::pair<float, int> stageAt[] = {{0, 0}, {9.99f, 0}, {10, 1}, {59.9f, 2}, {60, 2}, {500, 2}};
    for (const auto& [distance, order] : stageAt) EXPECT_EQ(location.GetStageByDistance(distance).Order, order);
    EXPECT_FALSE(location.TryGetStageByIndex(-1));
    EXPECT_FALSE(location.TryGetStageByIndex(3));
}

}   // namespace
