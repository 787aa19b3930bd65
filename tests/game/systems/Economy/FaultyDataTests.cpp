// The economy of the real game, with a designer's mistake in its data.
#include "Scripts/Commands/Combat.h"
#include "engine/ui/Text.h"
#include "foundation/Files.h"
#include "framework/engine-binding/actors/ActorExtentions.h"
#include "framework/engine-binding/systems/ActorSystems.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/systems/Economy/ShopTest.h"

#include <regex>

namespace {

// Ends its entity while that starts.
struct Quitter final : engine::BehaviourOf<Quitter>, IComponentsProvider {
    // Runs when InjectComponentsFromActorSystem collects components from the view, so a container
    // needs that system for this to take effect.
    void Inject(Entity& entity) override { entity.VoskDestroy(); }
};

// Works on a private copy of the assets, whose files a test edits before it starts the game.
class FaultyDataTest : public testing::Test {
protected:
    // Replaces all matches in the file, not just the first. The assertion leaves this helper
    // alone, so a test goes on after a failed match, though it is marked as failed.
    void Replace(const std::string& container, const char* pattern, const char* replacement) {
        const std::filesystem::path file = assets.path / "containers" / (container + ".json");
        const std::string text = foundation::ReadFile(file);
        // A pattern that no longer fits the data would change nothing, and the test would then run
        // on faultless data.
        ASSERT_TRUE(std::regex_search(text, std::regex(pattern))) << container;
        foundation::WriteFile(file, std::regex_replace(text, std::regex(pattern), replacement));
    }
    // Takes the comma after the object along to keep the JSON valid, so another component must
    // follow. The values must hold no nested braces, as the pattern stops at the first closing
    // one.
    void RemoveView(const std::string& container) {
        Replace(container, R"(\{\s*"type": "ViewReferenceComponent"[^}]*\}\s*\},)", "");
    }
    // More often than the tower has places, so that a failure must also give its place back.
    void ExpectEachTryRefunded(const ProcessPurchaseCommand& purchase) {
        for (int tries = 0; tries < 8; ++tries) {
            // Cleared in each pass so that the complaint found below belongs to this try and not
            // to an earlier one.
            game.log.entries.clear();
            game.World().Command(purchase);
            game.RunFrames(2);
            EXPECT_THAT(game.Complaints(), testing::HasSubstr("does not have any view"));
            EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 500);
            EXPECT_EQ(game.Find("Gold/Amount")->Get<Text>()->GetText(), "500");
        }
    }

    // Must stay above game, which is built from this path and is destroyed before the copy goes.
    const CopyOfAssets assets;
    RunningGame game{{.assets = assets.path}};
};

TEST_F(FaultyDataTest, ABlockThatCannotBeSpawnedIsRefunded) {
    RemoveView("Tower/TowerBlock");
    game.Start({.gold = 500});
    game.RunFrames(3);
    ExpectEachTryRefunded({Identifiers::AddTowerBlock});
}

// Both saved blocks end while they start, which leaves the hero as the holder's one entry.
TEST_F(FaultyDataTest, ABlockThatEndsDuringItsStartIsRefundedAndReportedAsLost) {
    assets.Extend("prefabs/Tower/TowerBlockView.json", R"({"behaviours": [{"type": "Quitter"}]})");
    assets.Extend("containers/Tower/TowerBlock.json", R"({"systems": ["InjectComponentsFromActorSystem"]})");
    game.Start({.gold = 500, .blocks = {{}, {}}});
    EXPECT_THAT(game.Complaints(), testing::HasSubstr("the block container TowerBlock"));
    game.RunFrames(3);
    EXPECT_EQ(game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.size(), 1u) << "the hero";
    game.World().Command(ProcessPurchaseCommand{Identifiers::AddTowerBlock});
    // No frame runs after the purchase, so the refund must be complete when the command returns.
    EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 500);
}

TEST_F(FaultyDataTest, AWeaponThatCannotBeSpawnedIsRefunded) {
    // GrenadeAbility has no view, so the purchase gets as far as spawning and fails there. The
    // sell cost of 25 must not grow by the refunded price.
    Replace("Purchases/BuySawWeaponToBlock", R"("Weapon": "Saw")", R"("Weapon": "GrenadeAbility")");
    game.Start({.gold = 500, .blocks = {{.sellCost = 25}}});
    game.RunFrames(3);
    ExpectEachTryRefunded({Identifiers::AddSawWeaponToTowerBlock, nullptr, &game.Block(0)});
    EXPECT_EQ(game.Block(0).GetComponent<CountersHolderComponent>()->GetIntValue(Identifiers::SellCost), 25);
}

// At 2 gold a step, 3 damage pays 6 with a step of 0, taken as 1, and 12 with a step of 0.5, which
// gives 6 steps.
TEST_F(FaultyDataTest, ACoinCapacityAndADamageStepOfZeroCountAsOneAndASmallStepAsItIs) {
    Replace("Rewards/DrawFromSceneToUICollectedGold", R"("Capacity": \d+)", R"("Capacity": 0)");
    Replace("Fortresses/GreeceFortress1", R"("Amount": \d+)", R"("Amount": 2)");
    for (const auto& [step, gold] : {std::pair("0", "6"), {"0.5", "12"}}) {
        // The pattern also matches the 0 written by the first pass, so the second pass can replace
        // it with 0.5.
        Replace("Fortresses/GreeceFortress1", R"("damageToDropResource": [\d.]+)",
                (R"("damageToDropResource": )" + std::string(step)).c_str());
        // Started anew in each pass, so the second pass shows 12 and not 6 more.
        game.Start({}, Identifiers::BattleState);
        game.RunFrames(3);
        const auto& container = Assets::Current().Load<EntityContainer>("GreeceFortress1");
        Entity& fortress = MakeActor(container, nullptr, {40, -2.5f, 0}).Entity()->Init();
        fortress.Command(DamageCommand<float>{.DamageValue = 3});
        game.RunUntil([&] { return game.Find("Gold/Amount")->Get<Text>()->GetText() == gold; }, 2);
        EXPECT_EQ(game.Complaints(), "");
    }
}

}   // namespace
