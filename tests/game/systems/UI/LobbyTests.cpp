// The lobby in the real game, by touches.
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/RewardDropComponents.h"
#include "Scripts/Components/Enemies/EnemyComponents.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "Scripts/Components/UI/VisualQueueComponents.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/actors/Actor.h"
#include "framework/engine-binding/components/ActorProviderComponent.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "tests/game/systems/Economy/ShopTest.h"

#include <random>

using testing::Contains;
using testing::ElementsAre;

namespace {

// Searches depth first at any level, where Find needs a path. An inactive object hides all that
// lies below it, so a part that is switched off counts as absent and gives null.
SceneObject* Below(SceneObject& object, std::string_view name) {
    for (const auto& child : object.Children()) {
        if (!child->IsActive()) continue;
        if (SceneObject* const found = child->Name() == name ? child.get() : Below(*child, name)) return found;
    }
    return nullptr;
}

// The cards of a block are separate entities that point to it, so they are looked up by block each
// time. Buying, dragging and selling can replace or move them: ask again after each press and keep
// no reference.
class LobbyTest : public ShopTest {
protected:
    // The views that stand beside a block, from left to right.
    std::vector<SceneObject*> Beside(std::size_t place, std::string_view container) {
        std::vector<SceneObject*> views;
        for (Entity* const button : game.AllWith<TargetBlockComponent>())
            if (button->ContainerID() == container &&
                button->GetComponent<TargetBlockComponent>()->TowerBlock.Get() == &game.Block(place))
                views.push_back(&AsActor(*button)->Object());
        // The order of the entities says nothing about the screen, so the views are sorted by x;
        // the index given to WeaponOffer counts from the left.
        std::ranges::sort(views, {}, [](SceneObject* view) { return view->GetTransform().Position().x; });
        return views;
    }
    // The checked at() throws if the block has no such card, which ends the test there. Inactive
    // cards are found too, as the dragging test needs.
    SceneObject& BlockCard(std::size_t place) { return *Beside(place, "UpgradeBlockButton").at(0); }
    SceneObject& WeaponCard(std::size_t place) { return *Beside(place, "UpgradeWeaponButton").at(0); }
    SceneObject& WeaponOffer(std::size_t place, std::size_t which) {
        return *Beside(place, "BuyWeaponButton").at(which);
    }

    // The button is the "Face" inside a card, so its position is the one to tap and to compare
    // with the block's height.
    static glm::vec2 Middle(SceneObject& card) { return Below(card, "Face")->GetTransform().Position(); }
    void Press(SceneObject& card) {
        game.Tap(Middle(card));
        // The tests read the result of a press right after it, so the purchase and the views that
        // follow from it have to be done within these two frames.
        game.RunFrames(2);
    }
    // All that can be read on a card.
    static std::string Reading(SceneObject& card) {
        // Gives one line in the order of the texts below the card, such as "LV 1 | 100 | 40".
        // Hidden texts are left out, so a price replaced by a countdown does not show up.
        std::string line;
        for (const Text* const text : card.GetAllBelow<Text>(Search::ActiveOnly))
            line += (line.empty() ? "" : " | ") + text->GetText();
        return line;
    }
    std::string Reading(std::string_view path) { return Reading(Named(path)); }
    // Unlike Find, never gives null: a missing view ends the test with its path in the message.
    SceneObject& Named(std::string_view path) {
        if (SceneObject* const object = game.Find(path)) return *object;
        throw std::runtime_error(std::string(path) + " is not on the screen");
    }
    static bool IsOffered(SceneObject& card) { return card.GetBelow<Button>()->isInteractable; }

    glm::vec2 OnBlock(std::size_t place) { return game.PixelOfBlock(game.Block(place)); }
    // A block is sold by dropping it on the Sell button. The blocks after it then take lower
    // places.
    void Sell(std::size_t place) {
        game.Drag(OnBlock(place), game.PixelOf("LobbyUI/Sell"));
        game.RunFrames(2);
    }
    // The weapon of each block by place, with an empty string for a block that has none.
    std::vector<std::string> Column() {
        std::vector<std::string> weapons;
        for (std::size_t place = 0; place < BlockCount(); ++place)
            weapons.emplace_back(WeaponOn(place) ? WeaponOn(place)->ContainerID() : "");
        return weapons;
    }
};

TEST_F(LobbyTest, ABlockIsBoughtArmedAndUpgraded) {
    // The gold is spent to the last coin: 25 for the block leaves 85, 20 for the weapon 65, 40 for
    // the block's upgrade 25, and 25 for the weapon's upgrade 0.
    Start({.gold = 110, .location = 1});
    EXPECT_EQ(Reading("LobbyUI/Map"), "2. Scandinavia");
    EXPECT_EQ(Reading("LobbyUI/BuyBlock"), "25");
    EXPECT_TRUE(game.AllWith<TargetBlockComponent>().empty()) << "the hero has no buttons";

    Press(Named("LobbyUI/BuyBlock"));
    EXPECT_EQ(Reading(BlockCard(0)), "LV 1 | 100 | 40");
    // The row reads the prices of the three offers from left to right, so offer 0 costs 90 and
    // offer 2 costs 20.
    EXPECT_EQ(Reading(*Beside(0, "BlockWeaponButtonsWidget").at(0)), "90 | 120 | 20");
    Press(WeaponOffer(0, 0));
    EXPECT_FALSE(WeaponOn(0)) << "85 gold buy no laser";

    Press(WeaponOffer(0, 2));
    // The offers go with the purchase, and a single upgrade card takes their place.
    EXPECT_TRUE(Beside(0, "BuyWeaponButton").empty());
    EXPECT_EQ(Beside(0, "UpgradeWeaponButton").size(), 1u);
    EXPECT_EQ(Reading(WeaponCard(0)), "LV 1 | 20 | 25");

    Press(BlockCard(0));
    Press(WeaponCard(0));
    EXPECT_EQ(Reading(BlockCard(0)), "LV 2 | 180 | 100");
    // An upgrade within a level raises the damage from 20 to 23 and the price from 25 to 30, but
    // the level stays at 1.
    EXPECT_EQ(Reading(WeaponCard(0)), "LV 1 | 23 | 30");
    EXPECT_EQ(Reading("LobbyUI/Gold"), "0");
    for (SceneObject* const card :
         {&BlockCard(0), &WeaponCard(0), &Named("LobbyUI/BuyBlock"), &Named("LobbyUI/Energy")})
        EXPECT_FALSE(IsOffered(*card)) << card->Name();

    // A second launch reads the progress back from the save.
    game.Launch();
    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(Reading(WeaponCard(0)), "LV 1 | 23 | 30") << "after a restart";
    // Selling returns all that was put into the block: 25 + 20 + 40 + 25 = 110.
    EXPECT_EQ(SellCost(0), 110);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(LobbyTest, TheLastStepsEndAtTheMaximum) {
    Start({.gold = 9000, .blocks = {{.level = 4, .weapon = "Saw", .weaponLevel = 3, .weaponStage = 3}}});
    // The block has one level left, from 4 to 5, so its second press comes when there is nothing
    // more to buy and must cost nothing.
    for (int press = 0; press < 2; ++press) {
        Press(BlockCard(0));
        Press(WeaponCard(0));
    }
    EXPECT_EQ(Reading(BlockCard(0)), "LV 5 | 900 | MAX");
    EXPECT_TRUE(Below(WeaponCard(0), "Max"));
    EXPECT_FALSE(IsOffered(WeaponCard(0)));
    // The four presses together take 600 + 455 = 1055 gold and leave 7945.
    EXPECT_EQ(Gold(), 9000 - 600 - 455);
}

// The parameter is the name of the weapon, from which the names of its views are formed: "Saw"
// gives "SawView1" and "SawView2".
class LobbyEvolutionTest : public LobbyTest, public testing::WithParamInterface<std::string> {};

TEST_P(LobbyEvolutionTest, GivesANewLookAndTheWeaponStillFires) {
    // The weapon stands at its last stage, so a single upgrade takes it to level 2, where it gets
    // another view.
    Start({.gold = 1000, .blocks = {{.level = 5, .weapon = GetParam(), .weaponStage = 3}}});
    Press(WeaponCard(0));
    EXPECT_THAT(Reading(WeaponCard(0)), testing::HasSubstr("| LV 2 |"));
    // Two frames after the purchase the card already shows the new level while the old view is
    // still there. The clicks below fall into this gap.
    EXPECT_TRUE(game.Find(GetParam() + "View1"));
    Below(WeaponCard(0), "Face")->Get<Button>()->OnClick();
    Named("LobbyUI/Start").Get<Button>()->OnClick();   // while the weapon has no view
    game.RunUntilState(Identifiers::BattleState);
    // With one block in the tower, place 1 is the hero.
    WeaponOn(1)->VoskDestroy();   // the hero's: all damage is now the block's
    game.RunFrames(5);
    EXPECT_TRUE(game.Find("TowerWeaponView/" + GetParam() + "View2"));
    EXPECT_FALSE(game.Find("TowerWeaponView/" + GetParam() + "View1"));
    // Any enemy below its full health proves that the weapon still aims and hits with its new
    // view.
    game.RunUntil([&] {
        return std::ranges::any_of(game.AllWith<EnemyTagComponent>(), [](const Entity* enemy) {
            const auto& health = *enemy->GetComponent<HealthComponent>();
            return health.Value() < health.CalculatedMaxValue();
        });
    });
    EXPECT_EQ(game.Complaints(), "");
}
INSTANTIATE_TEST_SUITE_P(Each, LobbyEvolutionTest, testing::Values("Saw", "LaserGun", "PlasmaGun"));

TEST_F(LobbyTest, TheEnergyButtonShowsTheRateAndTheNextPrice) {
    Start({.gold = 32});
    EXPECT_EQ(Reading("LobbyUI/Energy"), "9 | 0.2/s");
    // The first step costs 9, and 20 gold are gone in the end. With prices that rise, this means
    // two steps, of 9 and 11; the third press finds 12 gold against a price of 13 and is refused.
    for (int press = 0; press < 3; ++press) Press(Named("LobbyUI/Energy"));
    EXPECT_EQ(Reading("LobbyUI/Energy"), "13 | 0.24/s");
    EXPECT_EQ(Gold(), 12);
}

TEST_F(LobbyTest, ButtonsFollowADraggedBlockAndGoWithASoldOne) {
    Start({.blocks = {{.weapon = "Saw"},
                      {.weapon = "LaserGun"},
                      {.weapon = "PlasmaGun"},
                      {.sellCost = 25},
                      {},
                      {.weapon = "Saw"}}});
    EXPECT_FALSE(game.Find("LobbyUI/BuyBlock")) << "the tower is full";
    // Dropping a block on its neighbour swaps the two, each with its own weapon.
    game.Drag(OnBlock(0), OnBlock(1));
    EXPECT_THAT(Column(), ElementsAre("LaserGun", "Saw", "PlasmaGun", "", "", "Saw"));

    // Finger 1 only holds the block, so the Sell button shows what this block would return. Its
    // own cards are hidden meanwhile and those of the others stay.
    Input::Current().Down(1, OnBlock(3));
    game.RunFrames(2);
    EXPECT_EQ(Reading("LobbyUI/Sell"), "25");
    EXPECT_FALSE(BlockCard(3).IsActive() || WeaponOffer(3, 0).IsActive());
    EXPECT_TRUE(BlockCard(4).IsActive() && WeaponOffer(4, 0).IsActive());
    Input::Current().Up(1, OnBlock(3));
    game.RunFrames(2);
    // Let go in its old place, the block is not sold and gets its cards back.
    EXPECT_TRUE(BlockCard(3).IsActive());

    Sell(3);
    // Places 4 and 5 have moved down to 3 and 4, with their cards.
    EXPECT_THAT(Column(), ElementsAre("LaserGun", "Saw", "PlasmaGun", "", "Saw"));
    EXPECT_EQ(Reading("LobbyUI/Gold"), "25");
    EXPECT_TRUE(IsOffered(Named("LobbyUI/BuyBlock")));
    // One of the five remaining blocks has no weapon, so a single row with three offers may be
    // left; any more would belong to the block that was sold.
    EXPECT_EQ(game.AllWith<ModifiablePurchaseIDComponent>().size(), 3u);
    EXPECT_EQ(game.AllWith<BuyWeaponButtonPrefabComponent>().size(), 1u) << "the rows of such buttons";
    for (std::size_t place = 0; place < BlockCount(); ++place) {
        // A card has to stand level with its block, within one pixel. For a block without a weapon
        // the middle one of its three offers is measured.
        EXPECT_NEAR(Middle(BlockCard(place)).y, OnBlock(place).y, 1) << place;
        EXPECT_NEAR(Middle(WeaponOn(place) ? WeaponCard(place) : WeaponOffer(place, 1)).y, OnBlock(place).y, 1)
            << place;
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(LobbyTest, FreeGoldIsPaidOnceAndThenCountsDownAcrossARestart) {
    Start({});
    game.Tap("LobbyUI/FreeGold");
    // The test ends each advertisement itself by calling back with whether it was watched. Here it
    // was not: nothing is paid and the offer stays.
    heard->ads.at(0)(false);
    EXPECT_EQ(Reading("LobbyUI/FreeGold"), "+ | 500 | FREE");

    game.Tap("LobbyUI/FreeGold");
    // The second tap comes while the advertisement is open and must not ask for another: with the
    // refused one there are two in all.
    game.Tap("LobbyUI/FreeGold");
    ASSERT_EQ(heard->ads.size(), 2u);
    // The amount changes while the advertisement is open, and the payment follows it: 812, not the
    // 500 that the button showed before.
    game.Single<MaxCollectedGoldFromLocationComponent>().Value = 812;
    heard->ads[1](true);
    EXPECT_EQ(Gold(), 812);
    EXPECT_EQ(Reading("LobbyUI/FreeGold"), "10:00");
    // The gold is credited at once, but the number shown follows it only with time, hence the
    // wait.
    game.RunUntil([&] { return Reading("LobbyUI/Gold") == "812"; }, 10);
    game.RunFrames(1);
    EXPECT_TRUE(IsOffered(Named("LobbyUI/BuyBlock")));

    game.Launch();
    game.GoTo(Identifiers::WaitForStartBattleState);
    game.RunFrames(2);
    EXPECT_EQ(Gold(), 812);
    // The countdown was saved with the gold, so a restart does not bring the offer back early.
    EXPECT_FALSE(IsOffered(Named("LobbyUI/FreeGold")));
    const std::int64_t now = foundation::DateTime::Now().unixMilliseconds;
    // With 2.5 seconds left the countdown still has to pass through 00:01 before the offer
    // returns, now with the new amount.
    game.Single<PlayerGoldRewardUnlockTimeComponent>().SetValue({now + 2500});
    game.RunUntil([&] { return Reading("LobbyUI/FreeGold") == "00:01"; }, 2);
    game.RunUntil([&] { return Reading("LobbyUI/FreeGold") == "+ | 812 | FREE"; }, 3);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(LobbyTest, FreeGoldWaitsNoLongerThanItsCooldownAfterTheClockWasSetBack) {
    // 365 * 24 * 60 is 525,600 and fits an int. The product with the 64-bit minute, 31,536,000,000
    // milliseconds, would not fit in 32 bits.
    constexpr std::int64_t minute = 60'000, year = 365 * 24 * 60 * minute;
    // Looked up at each use, because the launch below builds the game anew.
    const auto unlock = [&]() -> auto& { return game.Single<PlayerGoldRewardUnlockTimeComponent>(); };
    Start({});
    unlock().SetValue({foundation::DateTime::Now().unixMilliseconds + year});
    game.GoTo(Identifiers::BattleState);
    game.GoTo(Identifiers::WaitForStartBattleState);
    // Coming back to the lobby has cut the year down to the ten minutes of the cooldown, of which
    // about three seconds have passed.
    game.RunUntil([&] { return Reading("LobbyUI/FreeGold") == "09:57"; }, 4);
    EXPECT_EQ(game.Complaints(), "");

    game.Launch();
    // Read while the data is being loaded, before the lobby is entered again. So the shortened
    // time itself was saved, and not just corrected once more; the bound allows a minute above the
    // cooldown.
    game.GoTo(Identifiers::LoadDataFromGoogleState);
    EXPECT_LT(unlock().Value().unixMilliseconds, foundation::DateTime::Now().unixMilliseconds + 11 * minute) << "saved";
}

TEST_F(LobbyTest, GoldSpentWhileItsCoinsFlyIsNeverShownBelowZero) {
    Start({});
    game.Tap("LobbyUI/FreeGold");
    heard->ads.at(0)(true);
    // Bought in the same frame as the reward, when the number shown is still 0. Taking the price
    // off that number would give a negative one.
    game.World().Command(ProcessPurchaseCommand{Identifiers::AddTowerBlock});
    EXPECT_EQ(Reading("LobbyUI/Gold"), "0");
    game.RunUntil([&] { return Reading("LobbyUI/Gold") == std::to_string(Gold()); }, 3);
}

// The block is held over the bin, and a second finger buys its weapon just before the drop.
TEST_F(LobbyTest, ABlockSoldWhileItsNewWeaponAppearsReturnsTheWeaponsPrice) {
    // The new weapon appears over several frames, so the drop is tried in the same frame as the
    // purchase and one and two frames later.
    for (const int framesBetween : {0, 1, 2}) {
        game.Start({.gold = 500, .blocks = {{.sellCost = 25}}});
        game.RunFrames(3);
        const glm::vec2 bin = game.PixelOf("LobbyUI/Sell");
        Input::Current().Down(1, OnBlock(0));
        game.RunFrames(2);
        // The block is already over the bin when its weapon is bought, so the sale follows from
        // the release alone.
        Input::Current().Move(1, bin);
        game.RunFrames(1);
        game.World().Command(ProcessPurchaseCommand{Identifiers::AddSawWeaponToTowerBlock, nullptr, &game.Block(0)});
        // Makes sure that the purchase went through; without it the 525 below could also come from
        // a sale of the bare block.
        ASSERT_LT(Gold(), 500);
        game.RunFrames(framesBetween);
        Input::Current().Up(1, bin);
        game.RunFrames(5);
        // The weapon's price goes out and comes back with the sale, so only the 25 of the block
        // are gained: 500 + 25.
        EXPECT_EQ(Reading("LobbyUI/Gold"), "525") << framesBetween;
        // The new weapon must go with its block, even if its entity or view was only just being
        // made.
        EXPECT_EQ(game.AllWith<WeaponTagComponent>().size(), 1u) << "the hero's";
        EXPECT_FALSE(game.Find("SawView1") || game.Find("UpgradeWeaponButton"));
        EXPECT_EQ(game.Complaints(), "");
    }
}

TEST_F(LobbyTest, AnAdvertisementThatOutlastsTheLobbyStillPaysWhatItsButtonOffered) {
    // The reward is paid into the counter named by the button, so the test points it once at the
    // gold and once at another counter.
    for (const char* const counter : {"Gold", "Chip"}) {
        Start({});
        game.AllWith<SimpleResourceDropRewardComponent>()
            .at(0)
            ->GetComponent<SimpleResourceDropRewardComponent>()
            ->CounterIdentifierContainer.Id = foundation::HashOfName(counter);
        game.Tap("LobbyUI/FreeGold");
        // The battle takes the lobby and its button away while the advertisement is still open, so
        // the payment cannot rely on either.
        game.GoTo(Identifiers::BattleState);
        game.RunFrames(2);
        const int saves = heard->saves;
        heard->ads.back()(true);
        // The counters are read from the player's entity, found as the owner of its gold
        // component, since there is no lobby to read from.
        const Entity& player = *game.Single<PlayerGoldComponent>().Owner;
        EXPECT_EQ(player.GetComponent<CountersHolderComponent>()->GetIntValue(foundation::HashOfName(counter)), 500);
        EXPECT_EQ(Gold(), counter == std::string_view("Gold") ? 500 : 0);
        // The reward arrives in the middle of a battle and has to be saved exactly once there.
        EXPECT_EQ(heard->saves, saves + 1);
        EXPECT_GT(game.Single<PlayerGoldRewardUnlockTimeComponent>().Value(), foundation::DateTime::Now());
        EXPECT_EQ(game.Complaints(), "");
    }
}

TEST_F(LobbyTest, StartWorksOnceAndTheNextLobbyHasItsButtonsAgain) {
    Start({.blocks = {{.weapon = "Saw"}, {}}});
    // The lock keeps the lobby waiting after Start, which leaves time for a second Start and for
    // the settings; both must be ignored.
    auto& coinsInFlight = heard->Owner->AddComponent<VisualQueueLockComponent>();   // the lobby waits for them
    coinsInFlight.AddToWaitQueue();
    for (const char* const path : {"LobbyUI/Start", "LobbyUI/Start", "LobbyUI/Settings"}) game.Tap(path);
    coinsInFlight.Remove();
    game.RunUntilState(Identifiers::BattleState);
    game.RunFrames(2);
    EXPECT_EQ(heard->starts, 1);
    EXPECT_FALSE(game.Find("LobbyUI") || game.Find("SettingsWindow"));
    EXPECT_TRUE(game.AllWith<TargetBlockComponent>().empty());
    // These tags mark blocks and weapons that already have their buttons. Left behind, they would
    // keep the next lobby from making new ones.
    EXPECT_FALSE(game.Block(0).ContainsMask<AlreadyHaveBlockUpgradeUITagComponent>());
    EXPECT_FALSE(game.Block(1).ContainsMask<AlreadyHaveWeaponUITagComponent>());
    EXPECT_FALSE(WeaponOn(0)->ContainsMask<AlreadyHaveWeaponUpgradeUITagComponent>());

    game.GoTo(Identifiers::WaitForStartBattleState);
    game.RunFrames(2);
    EXPECT_NEAR(Middle(WeaponCard(0)).y, OnBlock(0).y, 1);
    // The block's card stands to the left of its block but still on the screen.
    EXPECT_LT(Middle(BlockCard(1)).x, OnBlock(1).x);
    EXPECT_GT(Middle(BlockCard(1)).x, 0);
    game.Tap("LobbyUI/Start");
    game.RunUntilState(Identifiers::BattleState);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(LobbyTest, AStartInTheFrameBeforeTheLobbysStateLocksNobodyIn) {
    game.Start({}, Identifiers::LoseState);
    game.GoTo(Identifiers::LoadLobbyState);
    // The click is made directly, since this state lasts too briefly to be tapped in. It must
    // neither stop the lobby from opening nor use up the one start that it allows.
    Named("LobbyUI/Start").GetBelow<Button>()->OnClick();
    game.RunUntilState(Identifiers::WaitForStartBattleState);
    game.Tap("LobbyUI/Start");
    game.RunUntilState(Identifiers::BattleState);
}

TEST_F(LobbyTest, WhatIsBoughtInTheFrameOfTheStartIsKept) {
    // Exactly enough for both purchases: 20 for the weapon and 25 for the block.
    Start({.gold = 45, .blocks = {{}}});
    // All three clicks fall into one frame, with the start last, so the purchases must be carried
    // out although the lobby is already closing.
    for (SceneObject* const card : {&WeaponOffer(0, 2), &Named("LobbyUI/BuyBlock"), &Named("LobbyUI/Start")})
        card->GetBelow<Button>()->OnClick();
    game.RunUntilState(Identifiers::BattleState);
    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_THAT(Column(), ElementsAre("Saw", ""));
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(LobbyTest, LockedTabsStayShutAndSettingsNameTheOpenOne) {
    Start({});
    game.Tap("LobbyUI/Tabs/Shop");
    // Only the open tab shows its name, so the unchanged text means that the shop did not open.
    EXPECT_EQ(Reading("LobbyUI/Tabs"), "Battle");
    game.Tap("LobbyUI/Tabs/Battle");
    EXPECT_EQ(Reading("LobbyUI/Tabs"), "Battle");
    game.Tap("LobbyUI/Settings");
    EXPECT_TRUE(game.Find("SettingsWindow"));
    EXPECT_THAT(heard->events, Contains("Settings screen=Battle"));
}

// What the player holds, plus what selling the tower would return, plus what went into energy, never changes.
TEST_F(LobbyTest, GoldAddsUpUnderRandomAndHastyPresses) {
    constexpr int fortune = 6000;
    Start({.gold = fortune});
    // A fixed seed gives the same presses in each run, so a failure can be repeated.
    std::mt19937 random(5);
    int sales = 0;
    for (int round = 0; round < 250; ++round) {
        // Handles and not pointers: a press can destroy other buttons of the list, and the check
        // in pressSome then passes over them.
        std::vector<Handle<Button>> buttons;
        for (Button* const button : Named("LobbyUI").GetAllBelow<Button>(Search::ActiveOnly))
            if (button->Object().Name() == "Face") buttons.emplace_back(button);
        const auto pressSome = [&] {
            // Up to three random buttons, each clicked twice without a frame between. The second
            // click meets the state that the first has just left.
            for (auto count = random() % 4; count > 0; --count)
                if (const auto& button = buttons[random() % buttons.size()]) {
                    button->OnClick();
                    button->OnClick();
                }
        };
        pressSome();
        // This happens in 20 of the 250 rounds, from round 11 on. The presses fall between the
        // arrival at the bin and the release, and use the list gathered before the drag.
        if (round % 12 == 11 && BlockCount() > 0) {   // a second finger presses on during a sale
            const std::size_t before = BlockCount();
            Input::Current().Down(1, OnBlock(random() % before));
            game.RunFrames(2);
            Input::Current().Move(1, game.PixelOf("LobbyUI/Sell"));
            game.RunFrames(1);
            pressSome();
            Input::Current().Up(1, game.PixelOf("LobbyUI/Sell"));
        }
        game.RunFrames(1);

        // Blocks, weapons and their upgrades count through the sell prices. Energy cannot be sold,
        // so the price of each level already bought is added up instead.
        int total = Gold();
        for (std::size_t place = 0; place < BlockCount(); ++place) total += SellCost(place);
        for (int level = 0; level < game.Single<EnergyLevelComponent>().Value; ++level)
            total += game.Single<EnergyUpgradeComponent>().GetUpgradeCost(level);
        ASSERT_EQ(total, fortune) << "in round " << round;
        ASSERT_GE(Gold(), 0);
        // Purchases and sales show in the counter within the same frame; only rewards from an
        // advertisement take time to count up.
        ASSERT_EQ(Reading("LobbyUI/Gold"), std::to_string(Gold()));
    }
    for (const int change : heard->shownChanges) sales += change > 0;
    // A check on the test itself: gold rises only through sales here, so too few rises would mean
    // that the drags had missed the bin.
    EXPECT_GT(sales, 5);
    // The free gold button is among those pressed, but its first advertisement is never answered,
    // so no further one may be asked for.
    EXPECT_EQ(heard->ads.size(), 1u);

    game.RunFrames(3);
    std::size_t weapons = 1;   // the hero's
    for (std::size_t place = 0; place < BlockCount(); ++place) {
        // After all the haste each block has either one upgrade card or three offers, never both
        // or neither, and no weapon is left over without a block.
        weapons += WeaponOn(place) != nullptr;
        EXPECT_EQ(Beside(place, "UpgradeWeaponButton").size(), WeaponOn(place) ? 1u : 0u);
        EXPECT_EQ(Beside(place, "BuyWeaponButton").size(), WeaponOn(place) ? 0u : 3u);
    }
    EXPECT_EQ(game.AllWith<WeaponTagComponent>().size(), weapons);
    EXPECT_EQ(game.Complaints(), "");
}

}   // namespace
