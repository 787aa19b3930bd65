// A saved tower outlasts game data that does not fit it.
#include "Scripts/Components/Tower/TowerStateComponent.h"
#include "Scripts/Components/Upgrades/LevelComponents.h"
#include "Scripts/Components/Weapons/WeaponComponents.h"
#include "foundation/Files.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

using namespace Components;

namespace {

class SavedTower : public testing::Test {
protected:
    using Ranks = std::vector<std::string>;

    // A sheet's mistyped rows are skipped: block level 5, and the plasma gun's 2.1.
    void WriteSheets(bool areMistyped) {
        const std::string typo = areMistyped ? "x" : "";
        assets.Write("sheets/BlocksUpgradeData.csv", "Level,Health,Price\n0,0,5\n1,10,5\n4,40,5\n" + typo + "5,50,5\n");
        assets.Write("sheets/WeaponUpgrade.csv", "Weapon,Level,Stage,Damage,Price\nPlasmaGun,0,0,0,5\nPlasmaGun,2," +
                                                     typo + "1,1,5\nPlasmaGun,2,4,2,5\nPlasmaGun,3,0,3,5\n");
    }
    void StartMistyped() {
        WriteSheets(true);
        game.Start({.gold = 100, .blocks = {{5, "PlasmaGun", 2, 1}, {1}}});
        game.Run(1);
    }
    void RestartMended() {
        WriteSheets(false);
        game.Launch();
        game.GoTo(Identifiers::WaitForStartBattleState);
    }
    // From the bottom up, such as "5 2.1" for a block of level 5 with a weapon of level 2 at stage 1.
    Ranks Played() const {
        Ranks ranks;
        for (std::size_t place = 0; place < game.Single<TowerStateComponent>().BlocksData.size(); ++place) {
            const Entity& block = game.Block(place);
            std::string& text = ranks.emplace_back(std::to_string(RankOf(block).Level));
            if (const Entity* const weapon = block.GetComponent<CurrentWeaponComponent>()->Weapon.Get())
                text += " " + std::to_string(RankOf(*weapon).Level) + "." + std::to_string(RankOf(*weapon).Stage);
        }
        return ranks;
    }

    const CopyOfAssets assets;
    RunningGame game{{.assets = assets.path}};
    const std::filesystem::path file = game.Folder() / "clzttp.json", broken = game.Folder() / "clzttp.json.broken";
};

TEST_F(SavedTower, PlaysWithTheNearestLevelsAndComesBackWithTheMendedSheet) {
    StartMistyped();
    EXPECT_EQ(Played(), (Ranks{"4 2.4", "1"}));
    game.Drag(game.PixelOfBlock(game.Block(0)), game.PixelOfBlock(game.Block(1)));
    game.GoTo(Identifiers::LoseState);
    game.GoTo(Identifiers::WaitForStartBattleState);
    RestartMended();
    EXPECT_EQ(Played(), (Ranks{"1", "5 2.1"}));
    EXPECT_FALSE(std::filesystem::exists(broken));
}

TEST_F(SavedTower, AnUpgradeReplacesTheSavedLevelOfThatPartAlone) {
    StartMistyped();
    game.Tap("LobbyUI/UpgradeWeaponButton");
    RestartMended();
    EXPECT_EQ(Played(), (Ranks{"5 3.0", "1"}));
}

TEST_F(SavedTower, ANewBlockInheritsNothingFromASoldOne) {
    StartMistyped();
    game.Drag(game.PixelOfBlock(game.Block(0)), game.PixelOf("LobbyUI/Sell"));
    game.Tap("LobbyUI/BuyBlock");
    RestartMended();
    EXPECT_EQ(Played(), (Ranks{"1", "1"}));
}

TEST_F(SavedTower, IsKeptAsideBeforeABlockOrAWeaponIsDropped) {
    for (const char* const container : {"TowerBlock", "Saw"}) {
        game.Write({.blocks = {{.weapon = "Saw"}}});
        std::string text = foundation::ReadFile(file);
        const std::string id = std::to_string(foundation::HashOfName(container));
        text.replace(text.find(id), id.size(), "777");
        foundation::WriteFile(file, text);
        std::filesystem::remove(broken);

        game.Launch();
        game.GoTo(Identifiers::WaitForStartBattleState);
        ASSERT_TRUE(std::filesystem::exists(broken)) << container;
        EXPECT_THAT(foundation::ReadFile(broken), testing::HasSubstr(":777,"));
        EXPECT_THAT(foundation::ReadFile(file), testing::Not(testing::HasSubstr(":777,")));
    }
}

}   // namespace
