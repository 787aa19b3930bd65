// The checks and the update of the defaults, on a copy of the game's data with sheets of the tests' own.
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "foundation/Fields.h"
#include "foundation/Files.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/RunningGame.h"
#include "tools/balance-sheets/Defaults.h"
#include "tools/balance-sheets/OfferedWeapons.h"

#include <gmock/gmock.h>

using namespace Components;
using foundation::Json;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

// Each test starts from sheets without faults and spoils or edits the copied data.
class SheetChecksTest : public testing::Test {
protected:
    SheetChecksTest() {
        // The numbers are picked to be recognised later: 17, 31 and 10 come back as prices, 5.5 as
        // damage, 150 and 77 as health.
        WriteSheet("WeaponUpgrade", "Saw,0,0,0,17\nSaw,1,0,5.5,40\n");
        WriteSheet("BlocksUpgradeData", "0,0,31\n1,150,30\n");
        WriteSheet("EnergyUpgrade", "0.5,0.1,10,50\n");
        WriteSheet("EnemyStats", "0,0,Basic,0.5,1,11,2\n0,0,Fat,0.5,1,12,2\n");
        WriteSheet("SpawnData", "0,0,2.5\n");
        WriteSheet("FortressData", "0,0,77\n");
    }
    void WriteSheet(const std::string& sheet, const std::string& rows) {
        data.Write("sheets/" + sheet + ".csv", "One,Two,Three\n" + rows);
    }
    // Reads, edits and writes back one container of the copy. An engine or game that is already
    // running may hold the old one, so make changes before starting it.
    void ChangeContainer(const std::string& file, const std::function<void(Json&)>& change) {
        Json container = Json::parse(foundation::ReadFile(data.path / "containers" / file));
        change(container);
        data.Write("containers/" + file, container.dump());
    }
    // Gives a reference into the container, so that assigning to it edits the JSON. Entries that
    // are plain strings have no values and are passed over.
    static Json& Values(Json& container, const std::string& component) {
        for (Json& entry : container["components"])
            if (entry.is_object() && entry["type"] == component) return entry["values"];
        throw std::runtime_error("no " + component);
    }
    // Writes the changed files into the copy and returns how many there were; 0 means that the
    // defaults already agree with the sheets. The engine is made anew for each call, so that a
    // second call reads what the first one wrote.
    std::size_t UpdateDefaults() {
        const engine::Engine engine({.assets = data.path});
        const auto files = Balance::UpdatedDefaults(Balance::ReadSheets());
        for (const auto& [file, text] : files) data.Write(file, text);
        return files.size();
    }
    // Loads through the current assets, so the caller needs a live engine or a started game.
    static const EntityContainer& Container(std::string_view name) {
        return engine::Assets::Current().Load<EntityContainer>(name);
    }

    // Must stay above game, whose initializer reads data.path; it is also destroyed after the
    // game.
    CopyOfAssets data;
    RunningGame game{{.assets = data.path}};
};

TEST_F(SheetChecksTest, NameEachRowThatTheGamePassesOver) {
    const std::tuple<const char*, const char*, const char*> cases[] = {
        {"EnemyStats", "0,0,Fta,1,1,60,1", R"(line 4, cell C (Three): "Fta" is no EnemyTypeIdentifier)"},
        {"EnemyStats", "0,0,Saw,1,1,60,1", R"(line 4, cell C (Three): "Saw" is no EnemyTypeIdentifier)"},
        {"EnemyStats", "0,0,Unplayed,1,1,60,1",
         R"(line 4, cell C (Three): "Unplayed" is not in the TypeToEnemyMap of )"},
        {"EnemyStats", "0,0,Fly,1,1,6O,x", R"(line 4, cell F: "6O" is no number)"},
        {"EnemyStats", "\n0,0,Fly,1,1,60", "line 5, cell G: it is empty"},
        {"EnemyStats", "0,99,Fly,1,1,60,1", "has no stage 99"},
        {"WeaponUpgrade", "Saw ,1,1,1,1", R"(line 4, cell A (One): "Saw " is no WeaponIdentifier)"},
        {"WeaponUpgrade", "Saw,1,0,1,1", "line 4: repeats line 3"},
        {"BlocksUpgradeData", "2,-1,1", R"(line 4, cell B (Two): "-1" is negative)"},
        {"BlocksUpgradeData", "2000000,1,1", R"(line 4, cell A (One): "2000000" is too large)"},
        {"EnergyUpgrade", "1,1,1.5,1", R"(line 3, cell C (Three): "1.5" is no whole number)"},
        {"EnergyUpgrade", "1,1,1,-101", R"(line 3, cell D: "-101" is below -100)"},
        {"SpawnData", "-1,0,1", "line 3: there is no location -1"},
        {"FortressData", "0,99,1", "has no fortress 99"}};
    // Makes Unplayed a known enemy type that no enemy is mapped to, which sets its fault apart
    // from that of the misspelt "Fta".
    data.Extend("identifiers.json", R"({"EnemyTypeIdentifier": ["Unplayed"]})");
    const engine::Engine engine({.assets = data.path});
    // With no faults to begin with, each fault below comes from the added row.
    EXPECT_THAT(Balance::ReadSheets().faults, IsEmpty());
    for (const auto& [sheet, row, fault] : cases) {
        const std::string file = "sheets/" + std::string(sheet) + ".csv", rows = foundation::ReadFile(data.path / file);
        data.Write(file, rows + row);
        // Exactly one fault per row: "6O" is reported, and the "x" after it is not.
        EXPECT_THAT(Balance::ReadSheets().faults, ElementsAre(AllOf(testing::StartsWith(file), HasSubstr(fault))));
        // Puts the sheet back, or the next case would see this fault too.
        data.Write(file, rows);
    }
    // Leaves the header alone, which counts as a sheet without valid rows.
    WriteSheet("SpawnData", "");
    EXPECT_THAT(Balance::ReadSheets().faults, ElementsAre(HasSubstr("SpawnData.csv can't be read, or has no valid")));
}

TEST_F(SheetChecksTest, NameWhatAnOfferedWeaponLacks) {
    // Replaces one list in a component by the entries to keep; an empty array takes all of them
    // away.
    const auto keep = [&](const std::string& file, const std::string& component, const char* list, const Json& kept) {
        ChangeContainer(file, [&](Json& container) { Values(container, component)[list] = kept; });
    };
    // Starts the game again at each call, so that it sees the containers and sheets as last
    // edited.
    const auto faults = [&] {
        game.Start();
        return Balance::FaultsOfOfferedWeapons(game.World());
    };
    // With Saw as the only weapon on offer, the other weapons need no rows or purchases.
    keep("Tower/TowerBlock.json", "AvailableWeaponsHolderComponent", "weapons", Json::array({"Saw"}));
    EXPECT_THAT(faults(), IsEmpty());

    // Level 1 has stages 0 and 2, so the gap at stage 1 is what gets reported.
    WriteSheet("WeaponUpgrade", "Saw,0,0,0,17\nSaw,1,0,5,40\nSaw,1,2,6,40\n");
    keep("Game/PurchasesManager.json", "PurchaseGlobalHolderComponent", "purchases",
         {"AddTowerBlock", "UpgradeEnergyRegeneration"});
    keep("Game/UpgradeManager.json", "UpgradesGlobalHolderComponent", "upgrades", Json::array());
    keep("Game/DataBases.json", "TowerWeaponsDataBaseComponent", "weapons", Json::array());
    EXPECT_THAT(faults(),
                ElementsAre(HasSubstr("a purchase AddSawWeaponToTowerBlock"), HasSubstr("an upgrade UpgradeWeaponSaw"),
                            HasSubstr("DataBases.json"), HasSubstr("row of level 1, stage 1")));

    // Saw now has no rows, so the missing one is level 0, stage 0. The emptied maps are reported
    // instead of the purchase and upgrade they led to, and the database is still empty from
    // before.
    WriteSheet("WeaponUpgrade", "LaserGun,0,0,0,17\n");
    keep("Game/PurchasesManager.json", "WeaponToPurchaseMapComponent", "weaponToPurchaseMap", Json::array());
    keep("UI/Lobby/UpgradeWeaponButton.json", "WeaponUpgradeIdHolderComponent", "weaponIdToUpgradeIds", Json::array());
    EXPECT_THAT(faults(), ElementsAre(HasSubstr("weaponIdToUpgradeIds"), HasSubstr("weaponToPurchaseMap"),
                                      HasSubstr("DataBases.json"), HasSubstr("row of level 0, stage 0")));
}

TEST_F(SheetChecksTest, UpdatedDefaultsServeInPlaceOfTheSheets) {
    EXPECT_GT(UpdateDefaults(), 0u);
    // A second run finds nothing left to change.
    EXPECT_EQ(UpdateDefaults(), 0u);
    // From here on the values can come only from the updated defaults.
    std::filesystem::remove_all(data.path / "sheets");
    game.Start();

    ASSERT_EQ(game.Single<WeaponUpgradeComponent>().Rows().size(), 2u);
    EXPECT_EQ(game.Single<WeaponUpgradeComponent>().Rows()[1].Damage, 5.5f);
    EXPECT_EQ(game.Single<BlocksUpgradeDataComponent>().TryGetBlocksUpgradeData(1)->Hp, 150);
    // 0.5 plus one step of 0.1.
    EXPECT_FLOAT_EQ(game.Single<EnergyUpgradeComponent>().GetRegenerationValue(1), 0.6f);
    // The first price of 10 raised by 50 percent.
    EXPECT_EQ(game.Single<EnergyUpgradeComponent>().GetUpgradeCost(1), 15);
    EXPECT_EQ(game.Single<FortressSheetDataComponent>().TryGetFortressData(0, 0)->Hp, 77);

    const LocationConfigContainer location = game.Single<LocationInfoComponent>().GetLocationConfigContainer(0);
    EXPECT_EQ(location.Stages[0].SpawnInterval, 2.5f);
    ASSERT_EQ(location.Stages[0].EnemyStats.size(), 2u);
    // Index 1 is the second row, Fat, with 12.
    EXPECT_EQ(location.Stages[0].EnemyStats[1].Health, 12);
    EXPECT_FALSE(location.Stages[1].EnemyStats.empty()) << "a stage without rows keeps its own";
    EXPECT_EQ(Balance::FortressesOf(location)[0]->GetComponent<HealthComponent>()->GetBaseValue(), 77);
    for (const auto& [purchase, price] :
         {std::pair{"BuySawWeaponToBlock", 17}, {"AddTowerBlock", 31}, {"UpgradeEnergyRegeneration", 10}})
        EXPECT_EQ(Container(purchase).GetComponent<GoldCostComponent>()->Value(), price) << purchase;
}

// Both locations use the same Jungle configuration and so the same fortress, which can hold only
// one health.
TEST_F(SheetChecksTest, ASharedFortressGetsTheHealthOfItsLastLocationEvenIfItOnlyInheritedOne) {
    ChangeContainer("Game/GameLogic.json", [](Json& container) {
        const Json jungle{{"LocationConfig", "Jungle"}};
        Values(container, "LocationInfoComponent")["LocationLinks"] = Json::array({jungle, jungle});
    });
    // Takes away the fortress's own components, so that its health has to be added, not just
    // changed.
    ChangeContainer("Fortresses/JungleFortress1.json", [](Json& container) { container.erase("components"); });
    // Location 1 counts as the last even though its row comes first, so 88 wins over 77. There is
    // no location 2, so its 99 is ignored.
    WriteSheet("FortressData", "1,0,88\n0,0,77\n2,0,99\n");
    UpdateDefaults();
    // Settles on one value instead of switching between 77 and 88 at each run.
    EXPECT_EQ(UpdateDefaults(), 0u);
    const engine::Engine engine({.assets = data.path});
    EXPECT_EQ(Container("JungleFortress1").GetComponent<HealthComponent>()->GetBaseValue(), 88);
}

}   // namespace
