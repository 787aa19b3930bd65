// The economy of the real game, with a designer's mistake in its data.
#include "Scripts/Commands/Combat.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "tests/game/systems/Economy/ShopTest.h"

#include <fstream>
#include <regex>
#include <sstream>

namespace {

class FaultyDataTest : public testing::Test {
protected:
    FaultyDataTest() {
        std::filesystem::copy(SOURCE_FOLDER "/assets", assets.path, std::filesystem::copy_options::recursive);
    }
    void Replace(const std::string& container, const char* pattern, const char* replacement) {
        const std::filesystem::path file = assets.path / "containers" / (container + ".json");
        const std::string text = (std::ostringstream() << std::ifstream(file).rdbuf()).str();
        ASSERT_TRUE(std::regex_search(text, std::regex(pattern))) << container;
        std::ofstream(file) << std::regex_replace(text, std::regex(pattern), replacement);
    }
    void RemoveView(const std::string& container) {
        Replace(container, R"(\{\s*"type": "ViewReferenceComponent"[^}]*\}\s*\},)", "");
    }
    // More often than the tower has places, so that a failure must also give its place back.
    void ExpectEachTryRefunded(const ProcessPurchaseCommand& purchase) {
        for (int tries = 0; tries < 8; ++tries) {
            game.log.entries.clear();
            game.World().Command(purchase);
            game.RunFrames(2);
            EXPECT_THAT(game.Complaints(), testing::HasSubstr("does not have any view"));
            EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 500);
            EXPECT_EQ(game.Find("Gold/Amount")->Get<Text>()->GetText(), "500");
        }
    }

    const TemporaryFolder assets;
    RunningGame game{{.assets = assets.path}};
};

TEST_F(FaultyDataTest, ABlockThatCannotBeSpawnedIsRefunded) {
    RemoveView("Tower/TowerBlock");
    game.Start({.gold = 500});
    game.RunFrames(3);
    ExpectEachTryRefunded({Identifiers::AddTowerBlock});
}

TEST_F(FaultyDataTest, AWeaponThatCannotBeSpawnedIsRefunded) {
    Replace("Purchases/BuySawWeaponToBlock", R"("Weapon": "Saw")", R"("Weapon": "GrenadeAbility")");
    game.Start({.gold = 500, .blocks = {{.sellCost = 25}}});
    game.RunFrames(3);
    ExpectEachTryRefunded({Identifiers::AddSawWeaponToTowerBlock, nullptr, &game.Block(0)});
    EXPECT_EQ(game.Block(0).GetComponent<CountersHolderComponent>()->GetIntValue(Identifiers::SellCost), 25);
}

TEST_F(FaultyDataTest, ACoinCapacityAndADamageStepOfZeroCountAsOne) {
    Replace("Rewards/DrawFromSceneToUICollectedGold", R"("Capacity": \d+)", R"("Capacity": 0)");
    Replace("Fortresses/GreeceFortress1", R"("damageToDropResource": [\d.]+)", R"("damageToDropResource": 0)");
    Replace("Fortresses/GreeceFortress1", R"("Amount": \d+)", R"("Amount": 2)");
    game.Start({}, Identifiers::BattleState);
    game.RunFrames(3);
    [](const EntityContainer* container) -> foundation::Task<> {
        Actor* const fortress = co_await GetActor(*container, nullptr, true, {40, -2.5f, 0});
        fortress->Init();
        fortress->Command(DamageCommand<float>{.DamageValue = 3});
    }(&Assets::Current().Load<EntityContainer>("GreeceFortress1"))
                                                .Forget();
    game.RunUntil([&] { return game.Find("Gold/Amount")->Get<Text>()->GetText() == "6"; }, 2);
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
