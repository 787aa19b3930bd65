// Purchases, upgrades and energy by their commands, with the game's containers and the tests' own numbers.
#include "Scripts/Components/Combat/AttackComponents.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/CostComponents.h"
#include "Scripts/Components/Economy/PurchaseComponents.h"
#include "Scripts/Components/Tower/TowerContainerComponents.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "Scripts/Components/Upgrades/BlocksUpgradeDataComponent.h"
#include "Scripts/Components/Upgrades/UpgradeComponents.h"
#include "Scripts/Components/Upgrades/WeaponUpgradeComponent.h"
#include "Scripts/Components/Weapons/Views/WeaponPoints.h"
#include "tests/game/systems/Economy/ShopTest.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class PurchaseTest : public ShopTest {
protected:
    // A target is needed for purchases that go onto a block, such as weapons; a new block or
    // better energy needs none.
    void Buy(std::int32_t id, Entity* target = nullptr) {
        game.World().Command(ProcessPurchaseCommand{id, nullptr, target});
    }
    void Upgrade(std::int32_t id, Entity* target) { game.World().Command(ProcessUpgradeCommand{id, nullptr, target}); }
    // The lookup can return null and is dereferenced unchecked, so pass an id that the game's
    // containers define.
    Entity& Purchase(std::int32_t id) { return *game.Single<PurchaseGlobalHolderComponent>().TryGetPurchase(id); }
    PlayerEnergyComponent& Energy() { return game.Single<PlayerEnergyComponent>(); }
    // Compares whole entries, so the text must be the complete message and not a part of it.
    bool IsLogged(std::string_view text) {
        return std::ranges::any_of(game.log.entries, [&](const auto& entry) { return entry.text == text; });
    }
};

// Takes the first entry of each list and looks it up by its own id; both ways must lead to the
// same object. An empty list makes at(0) throw, which fails the test.
TEST_F(PurchaseTest, WhatCanBeFoundCanAlsoBeListed) {
    Start({});
    const auto& upgrades = game.Single<UpgradesGlobalHolderComponent>();
    const auto& blocks = game.Single<TowerBlocksDataBaseComponent>();
    const auto& weapons = game.Single<TowerWeaponsDataBaseComponent>();
    const auto& [purchaseId, purchase] = game.Single<PurchaseGlobalHolderComponent>().Purchases().at(0);
    EXPECT_EQ(purchase.Get(), &Purchase(purchaseId));
    const auto& [upgradeId, upgrade] = upgrades.Upgrades().at(0);
    EXPECT_EQ(upgrade.Get(), upgrades.TryGetUpgrade(upgradeId));
    EXPECT_EQ(blocks.Blocks().at(0).get(), blocks.TryGetBlockById(blocks.Blocks().at(0)->ContainerIndex()));
    EXPECT_EQ(weapons.Weapons().at(0).get(), weapons.TryGetWeaponById(weapons.Weapons().at(0)->ContainerIndex()));
}

// A block costs 25. With 24 gold nothing is charged and the lack is logged, and the unknown id
// 12345 is passed over without a charge.
TEST_F(PurchaseTest, TheExactPriceBuysAndOneLessDoesNot) {
    Start({.gold = 24});
    game.log.entries.clear();
    Buy(Identifiers::AddTowerBlock);
    Buy(12345);
    EXPECT_TRUE(IsLogged("Not enough resources Gold"));
    EXPECT_EQ(Gold(), 24);
    EXPECT_THAT(heard->shownChanges, IsEmpty());

    game.Single<PlayerGoldComponent>().SetValue(25);
    Buy(Identifiers::AddTowerBlock);
    // The gold is taken by the command, while the new block needs some frames to appear.
    game.RunFrames(3);
    EXPECT_EQ(Gold(), 0);
    ASSERT_EQ(BlockCount(), 1u);
    EXPECT_EQ(SellCost(0), 25);
    EXPECT_THAT(heard->shownChanges, ElementsAre(-25));
    EXPECT_THAT(heard->events, ElementsAre("add_box tab_name=battle box_number=1 tower_hp=300 energy_level=0"));
    EXPECT_TRUE(game.Single<PlayerTutorialProgressComponent>().IsBoughtTowerBlockFirstTime);
}

// Energy is added as a second cost to both. The purchase then takes 25 gold and no energy, and the
// upgrade takes 40 gold and 3 energy, leaving 35 of 100 gold.
TEST_F(PurchaseTest, APurchaseChargesItsFirstCostAndAnUpgradeEveryCost) {
    Start({.gold = 100, .blocks = {{}}});
    Purchase(Identifiers::AddTowerBlock)
        .GetComponent<PurchaseCostHolderComponent>()
        ->Price.Add(new DefaultIntCostCounter(Identifiers::Energy, 3));
    // The extra cost is entered for level 1, which is the level of the block upgraded below.
    game.Single<UpgradesGlobalHolderComponent>()
        .TryGetUpgrade(Identifiers::UpgradeTowerBlock)
        ->GetComponent<UpgradeCostHolderComponent>()
        ->AddCostCounter({1}, new DefaultIntCostCounter(Identifiers::Energy, 3));
    const auto buyBoth = [&] {
        Buy(Identifiers::AddTowerBlock);
        Upgrade(Identifiers::UpgradeTowerBlock, &game.Block(0));
    };
    // Without energy even the purchase is refused, although it would not charge any: all costs are
    // checked, but just the first is taken.
    buyBoth();
    EXPECT_EQ(Gold(), 100) << "the energy is lacking";
    // Exactly 3 is enough for the upgrade alone. Had the purchase taken energy too, the upgrade
    // would find none.
    Energy().SetValue(3);
    buyBoth();
    EXPECT_THAT(heard->shownChanges, ElementsAre(-25, -40, -3));
    EXPECT_EQ(Gold(), 35);
    EXPECT_EQ(Energy().Value(), 0);
}

// Each limit is reached by the first press, so the second press must change nothing: a sixth
// block, a weapon on a block that has one, and the last steps of block and saw.
TEST_F(PurchaseTest, NothingIsChargedOrReportedBeyondALimit) {
    Start({.gold = 5000, .blocks = {{.level = 4}, {.weapon = "Saw", .weaponLevel = 3, .weaponStage = 3}, {}, {}, {}}});
    // All ten commands are sent before a frame runs. A place must therefore count as taken from
    // the purchase on, not from when the block or weapon appears.
    for (int press = 0; press < 2; ++press) {
        Buy(Identifiers::AddTowerBlock);
        Buy(Identifiers::AddLaserWeaponToTowerBlock, &game.Block(2));
        Buy(Identifiers::AddSawWeaponToTowerBlock, &game.Block(2));
        Upgrade(Identifiers::UpgradeTowerBlock, &game.Block(0));
        Upgrade(Identifiers::UpgradeWeaponSaw, WeaponOn(1));
    }
    game.RunFrames(3);
    EXPECT_THAT(heard->shownChanges, ElementsAre(-25, -90, -600, -455));
    // The four charges add up to 1170 and leave 3830.
    EXPECT_EQ(Gold(), 5000 - 25 - 90 - 600 - 455);
    EXPECT_EQ(heard->events.size(), 4u);
    EXPECT_EQ(BlockCount(), 6u);
    EXPECT_EQ(WeaponOn(2)->ContainerID(), "LaserGun");
    EXPECT_FALSE(game.Single<PlayerTutorialProgressComponent>().IsBoughtSawWeaponFirstTime);
}

TEST_F(PurchaseTest, AWeaponThatCannotBeMountedIsRefunded) {
    Start({.gold = 20, .blocks = {{.sellCost = 25}}});
    // Without this component the block has nowhere to mount the saw, so the weapon fails after the
    // purchase was accepted.
    game.Block(0).RemoveComponent<WeaponHolderProviderComponent>();
    Buy(Identifiers::AddSawWeaponToTowerBlock, &game.Block(0));
    game.RunFrames(3);
    EXPECT_EQ(Gold(), 20);
    EXPECT_EQ(SellCost(0), 25);
    EXPECT_THAT(heard->events, IsEmpty());

    // The same 20 gold must now buy the saw. This also shows that the failed try did not leave the
    // block marked as armed.
    game.Block(0).AddComponent<WeaponHolderProviderComponent>();
    Buy(Identifiers::AddSawWeaponToTowerBlock, &game.Block(0));
    game.RunFrames(3);
    EXPECT_TRUE(WeaponOn(0));
}

TEST_F(PurchaseTest, NothingIsSoldForABlockThatHasLeftTheColumn) {
    Start({.gold = 500, .blocks = {{}, {.weapon = "Saw"}}});
    // The entities are taken before the blocks leave the column, because they are looked up by
    // their place in it. They stay alive, so the refusal must come from the missing place in the
    // tower.
    Entity &bare = game.Block(0), &armed = game.Block(1), *const saw = WeaponOn(1);
    for (Entity* const block : {&bare, &armed})
        game.Tower().GetComponent<TowerBlocksHolderComponent>()->RemoveBlock(*block);
    Buy(Identifiers::AddSawWeaponToTowerBlock, &bare);
    Upgrade(Identifiers::UpgradeTowerBlock, &bare);
    Upgrade(Identifiers::UpgradeWeaponSaw, saw);
    EXPECT_EQ(Gold(), 500);
}

// Events carry the state before the step. The tower starts with 500 health, the hero's 300 and two
// blocks of 100, and the block upgrade still reports 500; the next events report 580, as that
// block went from 100 to 180.
TEST_F(PurchaseTest, EachStepReportsTheStateBeforeItAndSaves) {
    Start({.gold = 1000, .energyLevel = 2, .blocks = {{}, {.weapon = "Saw", .weaponStage = 3}}});
    Buy(Identifiers::AddPlasmaWeaponToTowerBlock, &game.Block(0));
    // Lets the plasma gun appear, as its rank and damage are read below. The upgrades that follow
    // act at once and need no frames.
    game.RunFrames(3);
    Upgrade(Identifiers::UpgradeTowerBlock, &game.Block(1));
    Upgrade(Identifiers::UpgradeWeaponSaw, WeaponOn(1));
    Upgrade(Identifiers::UpgradeWeaponSaw, WeaponOn(1));
    Buy(Identifiers::UpgradeEnergyRegeneration);
    EXPECT_THAT(
        heard->events,
        ElementsAre(
            "add_weapon tab_name=battle box_number=0 weapon_name=PlasmaGun price=120 tower_hp=500 energy_level=2",
            "upgrade_box tab_name=battle box_number=1 price=40 box_level=1 tower_hp=500 energy_level=2",
            "upgrade_weapon tab_name=battle box_number=1 weapon_name=Saw price=50 weapon_level=1 weapon_stage=3 "
            "tower_hp=580 energy_level=2",
            "evolution_weapon tab_name=battle box_number=1 weapon_name=Saw price=60 weapon_level=1 weapon_stage=4 "
            "tower_hp=580 energy_level=2",
            "upgrade_energy tab_name=battle price=13 energy_level=2 tower_hp=580"));
    EXPECT_EQ(heard->saves, 5);
    EXPECT_EQ(RankOf(*WeaponOn(0)), (Rank{1, 0}));
    EXPECT_EQ(WeaponOn(0)->GetComponent<DamageComponent>()->Value(),
              game.Single<WeaponUpgradeComponent>().TryGetLevelData(Identifiers::PlasmaGun, 1, 0)->Damage);
    // The saw goes from stage 3 to 4 for 50 and then evolves for 60, which raises its level to 2
    // and sets its stage back to 0.
    EXPECT_EQ(RankOf(*WeaponOn(1)), (Rank{2, 0}));
    EXPECT_EQ(WeaponOn(1)->GetComponent<DamageComponent>()->Value(), 40);
    EXPECT_EQ(game.Block(1).GetComponent<HealthComponent>()->CalculatedMaxValue(), 180);
    EXPECT_EQ(SellCost(0), 120);
    // What was spent on the block and on its weapon is added up together: 150.
    EXPECT_EQ(SellCost(1), 40 + 50 + 60);
}

// With the new table, the step from level 1 costs the 7 in that level's row instead of 40. The
// command tells the systems to take over the changed table.
TEST_F(PurchaseTest, UpgradePricesFollowTheirTable) {
    Start({.gold = 100, .blocks = {{}}});
    game.Single<BlocksUpgradeDataComponent>().Setup({{1, 100, 7}, {2, 200, 0}});
    game.World().Command(UpdateUpgradeDataCommand{});
    Upgrade(Identifiers::UpgradeTowerBlock, &game.Block(0));
    EXPECT_THAT(heard->shownChanges, ElementsAre(-7));
}

TEST_F(PurchaseTest, EnergyIsCheapAgainAfterAWin) {
    Start({.energyLevel = 8});
    // Held as a reference so that the later check reads the same component after the game has set
    // it to a new price.
    const auto& price = *Purchase(Identifiers::UpgradeEnergyRegeneration).GetComponent<GoldCostComponent>();
    EXPECT_EQ(price.Value(), 34);
    game.GoTo(Identifiers::WinState);
    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(price.Value(), 9);
}

// Follows energy through waiting, battle, reward and the end of the battle.
TEST_F(PurchaseTest, EnergyGrowsOnlyInABattleAndIsGoneAfterIt) {
    Start({.energyLevel = 2});
    auto& progress = game.Single<EnergyGenerationProgressComponent>();
    game.Run(1);
    EXPECT_EQ(progress.Progress, 0);

    game.GoTo(Identifiers::BattleState);
    game.Run(5);
    EXPECT_EQ(Energy().Value(), 1);
    // Run(5) makes about 1.2 units at this level: one whole unit is paid out and 0.2 stays as
    // progress. The tolerance allows for the length of a frame.
    EXPECT_NEAR(progress.Progress, 0.2f, 0.02f);
    game.World().Command(EnergyRewardRequestCommand{});
    EXPECT_EQ(Energy().Value(), 1 + 11);

    // This rate makes more than one unit in a frame. One is added, 12 to 13, and the surplus is
    // dropped, as the progress of 0 shows.
    game.Single<EnergyGenerationComponent>().SetValue(150);
    game.RunFrames(1);
    EXPECT_EQ(Energy().Value(), 13) << "one unit a frame at most";
    EXPECT_EQ(progress.Progress, 0);

    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(Energy().Value(), 0);
}

}   // namespace
