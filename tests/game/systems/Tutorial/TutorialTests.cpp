// The tutorial in the real game, played by touches.
#include "Scripts/Commands/Tutorial.h"
#include "Scripts/Components/Tutorial/TutorialProgressComponents.h"
#include "engine/input/Input.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "game/systems/Economy/PlayerGold.h"
#include "tests/game/CopyOfAssets.h"
#include "tests/game/TestBalance.h"
#include "tests/game/systems/Economy/ShopTest.h"

#include <random>

namespace {

// The values are the indices saved in CurrentStep, so the order matters: tests wait for step + 1.
// StepCount is one past the last step.
enum Step { Grenade, BuyBlock, BuySaw, Energy, SawUltimate, MoveBlocks, StepCount };
constexpr std::int32_t lobby = Identifiers::WaitForStartBattleState;
// While the screen is dark, the button to press hangs under the tutorial's canvas, above the
// black-out. Afterwards it goes back to its own parent in the lobby.
constexpr std::string_view liftedButton = "TutorialCanvas/Face";

// Runs the whole game in a small window at 30 frames a second and plays it by taps and drags.
// Waits are given in seconds of game time, so 5 seconds are 150 frames.
class TutorialTest : public testing::Test {
protected:
    explicit TutorialTest(std::filesystem::path assets = AssetsWithTestBalance())
        : game({.size = {409, 728}, .frameTime = 1.0f / 30, .assets = std::move(assets)}) {}
    // Whatever the game complained about during a test makes that test fail, even if its own
    // checks passed.
    void TearDown() override { EXPECT_EQ(game.Complaints(), ""); }

    // Fetched anew on each call, so no reference is kept across a restart.
    PlayerTutorialProgressComponent& Lessons() { return game.Single<PlayerTutorialProgressComponent>(); }
    bool IsDark() { return game.Find("TutorialCanvas/Blackout"); }
    // Two more frames run after the object is found, so it has settled before it is touched or
    // measured.
    void WaitFor(std::string_view path, float seconds = 5) {
        game.RunUntil([&] { return game.Find(path); }, seconds);
        game.RunFrames(2);
    }
    void WaitForStep(int step) {
        game.RunUntil([&] { return Lessons().CurrentStep == step; }, 1);
    }
    // Launches the game again without writing any progress first, so a step can resume only from
    // what the game itself has saved.
    void Restart() {
        game.Launch();
        game.GoTo(lobby);
    }
    glm::vec2 PixelOfBlock(std::size_t place) { return game.PixelOfBlock(game.Block(place)); }
    // A battle that is left counts as lost, so the way back goes through the lose window.
    void LeaveBattle() {
        game.Tap("BattleWindow/Pause");
        game.Run(0.6f);
        game.Tap("PauseWindow/Leave");
        ReturnToLobby();
    }
    // Waits up to 120 seconds, because a battle that is not left has to run until the tower is
    // lost.
    void ReturnToLobby() {
        game.RunUntilState(Identifiers::LoseState, 120);
        WaitFor("LoseWindow");
        game.Run(1);
        game.Tap("LoseWindow/Next");
        game.RunUntilState(lobby);
    }

    RunningGame game;
};

TEST_F(TutorialTest, ANewPlayerWhoTouchesWhereTheHandsPointPassesAllSixSteps) {
    game.Launch();
    // The hand appears only after the battle has gone on for a while, hence the long wait.
    WaitFor("UseGrenadeTutorialStepActor/Hand", 90);
    game.Tap("UseGrenadeTutorialStepActor/Button");
    EXPECT_TRUE(Lessons().IsGrenadeAbilityUsedFirstTime);
    ReturnToLobby();

    for (const Step step : {BuyBlock, BuySaw, Energy}) {
        WaitFor("TutorialCanvas/Face/Hand");
        EXPECT_EQ(Lessons().CurrentStep, step);
        // If the touch got through, a battle would start and the lifted button would be gone for
        // the next tap.
        game.Tap("LobbyUI/Start");   // the black-out takes this touch
        game.Tap(liftedButton);
        WaitForStep(step + 1);
        EXPECT_FALSE(IsDark());
    }
    EXPECT_TRUE(Lessons().IsBoughtTowerBlockFirstTime);
    EXPECT_TRUE(Lessons().IsBoughtSawWeaponFirstTime);
    EXPECT_TRUE(Lessons().IsUpgradedEnergyFirstTime);

    // The same button works now, since the black-out went with the last buying step.
    game.Tap("LobbyUI/Start");
    WaitFor("UseSawUltimateTutorialStepActor/Hand", 40);
    game.Tap("UseSawUltimateTutorialStepActor/Button");
    WaitForStep(MoveBlocks);
    EXPECT_TRUE(Lessons().IsSawUltimateAbilityUsedFirstTime);
    ReturnToLobby();

    for (int bought = 0; bought < 2; ++bought) {
        game.Run(1);
        game.Tap("LobbyUI/BuyBlock");
    }
    WaitFor("MoveBlockMarker/Hand");
    // The marker stands on the block at place 2, and the drag that follows takes that block down
    // to place 1.
    EXPECT_EQ(game.Find("MoveBlockMarker")->GetTransform().Position(), GetPosition(game.Block(2)));
    game.Drag(PixelOfBlock(2), PixelOfBlock(1));
    game.RunUntil([&] { return !Lessons().ShowTutorial; }, 1);
    EXPECT_TRUE(Lessons().IsPlayerMovedBlockFirstTime);
    EXPECT_FALSE(game.Find("MoveBlockMarker"));
    EXPECT_FALSE(game.Find("Caption"));

    // A finished tutorial must stay finished after a restart.
    Restart();
    EXPECT_FALSE(game.Find("CursorTutorialActor"));
}

TEST_F(TutorialTest, ARestartResumesTheStepThatWasRunning) {
    // The gold covers the three purchases exactly: 25 for the block, 20 for the saw and 9 for the
    // energy make 54. The 0 at the end shows that no restart cost or gave anything.
    game.Start({.gold = 54, .tutorialStep = BuyBlock});
    for (const Step step : {BuyBlock, BuySaw, Energy}) {
        WaitFor(liftedButton);
        Restart();
        WaitFor(liftedButton);
        EXPECT_EQ(Lessons().CurrentStep, step);
        game.Tap(liftedButton);
        WaitForStep(step + 1);
    }
    EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 0);
}

TEST_F(TutorialTest, ARestartResumesABattleStepInTheNextBattle) {
    for (const auto& [step, view] : {std::pair<Step, std::string>(Grenade, "UseGrenadeTutorialStepActor"),
                                     {SawUltimate, "UseSawUltimateTutorialStepActor"}}) {
        game.Write({.blocks = {{.weapon = "Saw"}}, .tutorialStep = step});
        // The first run shows the hint and saves; the second has to bring the same step back from
        // that save. The button is pressed only after both.
        for (int run = 0; run < 2; ++run) {
            Restart();
            game.GoTo(Identifiers::BattleState);
            game.Run(0.3f);
            // The step is running but keeps quiet until there is enough energy for the ability.
            EXPECT_FALSE(game.Find(view + "/Hand")) << "no energy yet";
            game.Single<PlayerEnergyComponent>().SetValue(50);
            WaitFor(view + "/Hand");
            game.World().Command(SaveCommand{});
        }
        game.Tap(view + "/Button");
        WaitForStep(step + 1);
    }
}

TEST_F(TutorialTest, ARestartDuringTheDragResumesTheMoveStep) {
    game.Start({.blocks = {{}, {}, {}}, .tutorialStep = MoveBlocks});
    WaitFor("MoveBlockMarker/Hand");
    // The finger goes down and is not lifted, so the save is made in the middle of the drag. The
    // restarted game must show the marker again and accept a whole new drag.
    Input::Current().Down(1, PixelOfBlock(2));
    game.RunFrames(2);
    game.World().Command(SaveCommand{});
    Restart();
    WaitFor("MoveBlockMarker/Hand");
    game.Drag(PixelOfBlock(2), PixelOfBlock(1));
    game.RunUntil([&] { return !Lessons().ShowTutorial; }, 1);
}

TEST_F(TutorialTest, AStepWhoseActIsDoneAlreadyPassesUnseen) {
    // There is gold and a tower for each lesson, so the flags set below are the reason why nothing
    // is shown.
    game.Start({.gold = 500, .blocks = {{}, {}, {.weapon = "Saw"}}, .tutorialStep = BuyBlock});
    Lessons().IsBoughtTowerBlockFirstTime = Lessons().IsBoughtSawWeaponFirstTime = true;
    Lessons().IsUpgradedEnergyFirstTime = Lessons().IsSawUltimateAbilityUsedFirstTime = true;
    const auto passUnseenTo = [&](Step step) {
        // The check sits inside the condition, so it is repeated while the game runs and also
        // catches a caption that shows for a moment.
        game.RunUntil([&] {
            EXPECT_FALSE(IsDark() || game.Find("Caption") || game.Find("Hint/Hand")) << Lessons().CurrentStep;
            return Lessons().CurrentStep == step;
        });
    };
    passUnseenTo(SawUltimate);
    game.GoTo(Identifiers::BattleState);
    // With this energy the ultimate could be used and its hint shown, but the flag says that the
    // lesson is learned.
    game.Single<PlayerEnergyComponent>().SetValue(50);
    passUnseenTo(MoveBlocks);
}

TEST_F(TutorialTest, AFinishedStepIsReportedByItsIndexAndName) {
    game.Start({.gold = 9, .tutorialStep = Energy});
    // The reference is kept here so that the recorded events can be read after the listener has
    // been handed to the entity.
    const foundation::Ref<ShopListener> heard = new ShopListener;
    Entity& listener = Entity::Get("Listener");
    listener.AddVoskSystem(heard);
    listener.Init();
    WaitFor(liftedButton);
    game.Tap(liftedButton);
    WaitForStep(SawUltimate);
    // Energy has the index 3, counted from Grenade at 0.
    EXPECT_THAT(heard->events, testing::Contains("tutorial step_name=3_UpgradeEnergyTutorial"));
}

TEST_F(TutorialTest, ASavedStepBeyondTheListEndsTheTutorial) {
    // StepCount is 6 while the last step is 5, so there is no step to run. The tutorial has to end
    // instead of waiting.
    game.Start({.tutorialStep = StepCount});
    game.RunUntil([&] { return !Lessons().ShowTutorial; }, 1);
}

TEST_F(TutorialTest, OtherBlocksKeepTheirSawButtonsAfterTheSawStep) {
    game.Start({.gold = 40, .blocks = {{}, {}}, .tutorialStep = BuySaw});
    WaitFor(liftedButton);
    // With two bare blocks both saw buttons are lifted, and the last child of the canvas is the
    // one that is not pressed. The handle lets the test see whether the object was destroyed.
    const Handle<SceneObject> other = game.Find("TutorialCanvas")->Children().back().get();
    const glm::vec3 place = other->GetTransform().Position();
    game.Tap(liftedButton);
    WaitForStep(Energy);
    game.RunFrames(3);

    // The button must have survived the end of the step, be back under its old parent and stand
    // where it stood.
    ASSERT_TRUE(other);
    EXPECT_EQ(other->Parent()->Name(), "BuyWeaponButton");
    EXPECT_LT(glm::distance(other->GetTransform().Position(), place), 0.01f);
    EXPECT_TRUE(game.Find("LobbyUI/UpgradeWeaponButton"));
    game.Tap(glm::vec2(place));
    game.RunFrames(3);
    // Two saws at 20 each use up the 40 gold, which proves that the returned button still works.
    EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 0);
}

TEST_F(TutorialTest, ALobbyThatClosesTakesTheBlackOutAlongAndTheNextOneResumesTheStep) {
    game.Start({.gold = 30, .tutorialStep = BuyBlock});
    WaitFor(liftedButton);
    // The state changes while the button is lifted, so the canvas, the button and the caption have
    // to go with the lobby.
    game.GoTo(Identifiers::BattleState);
    game.RunFrames(3);
    EXPECT_FALSE(IsDark());
    EXPECT_FALSE(game.Find(liftedButton));
    EXPECT_FALSE(game.Find("Caption"));

    LeaveBattle();
    WaitFor(liftedButton);
    game.Tap(liftedButton);
    WaitForStep(BuySaw);
}

TEST_F(TutorialTest, AButtonThatIsHiddenBringsNoBlackOut) {
    // Six blocks fill the tower, so there is no button for buying another. The caption still
    // comes, but a black-out would leave the player nothing to press.
    const std::vector<Progress::Block> fullTower(6);
    game.Start({.gold = 100, .blocks = fullTower, .tutorialStep = BuyBlock});
    WaitFor("Caption");
    EXPECT_FALSE(IsDark());
    game.Tap("LobbyUI/Start");
    game.RunUntilState(Identifiers::BattleState, 5);
}

TEST_F(TutorialTest, TheSawStepPassesUnseenWhenNoBlockIsBare) {
    // The one block already has a weapon, so no saw can be bought, with plenty of gold or with
    // none.
    for (const int gold : {1000, 0}) {
        game.Start({.gold = gold, .blocks = {{.weapon = "LaserGun"}}, .tutorialStep = BuySaw});
        bool wasSeen = false;
        const auto hasPassed = [&] {
            // Once true it stays true, so a black-out of a single frame is remembered until the
            // check after the wait.
            wasSeen = wasSeen || IsDark() || game.Find("Caption");
            return Lessons().CurrentStep == Energy;
        };
        // An exception from the wait fails this round and lets the next amount of gold be tried as
        // well.
        EXPECT_NO_THROW(game.RunUntil(hasPassed, 2));
        EXPECT_FALSE(wasSeen);
    }
}

TEST_F(TutorialTest, ATowerWithoutASawOrABareBlockHoldsUpNoLaterStep) {
    // No blocks at all, or three that carry other weapons: in both cases the saw step gives way to
    // the energy step.
    for (const std::size_t lasers : {0, 3}) {
        game.Start(
            {.gold = 9, .blocks = std::vector(lasers, Progress::Block{.weapon = "LaserGun"}), .tutorialStep = BuySaw});
        WaitFor(liftedButton);
        EXPECT_EQ(Lessons().CurrentStep, Energy);
        game.Tap(liftedButton);
        // Three lasers leave no place for a saw, so the lesson of the ultimate is skipped too. An
        // empty tower can still get one, so there the step stays.
        WaitForStep(lasers > 0 ? MoveBlocks : SawUltimate);
    }
}

TEST_F(TutorialTest, AnEmptiedTowerKeepsTheLessonOfTheUltimateForItsNextSaw) {
    for (const bool isWon : {false, true}) {
        game.Start({.blocks = {{.weapon = "Saw"}}, .tutorialStep = SawUltimate});
        game.Run(0.5f);
        // The tower loses its saw in two ways: a win clears it, or the block is sold. Neither may
        // count as the lesson being done.
        if (isWon)
            game.GoTo(Identifiers::WinState);
        else
            game.Drag(PixelOfBlock(0), game.PixelOf("LobbyUI/Sell"));
        game.GoTo(lobby);
        game.Run(1);
        // The list holds the hero as well, so an empty tower has size 1.
        EXPECT_EQ(game.Tower().GetComponent<TowerBlocksHolderComponent>()->Blocks.size(), 1u);   // the hero
        EXPECT_EQ(Lessons().CurrentStep, SawUltimate) << isWon;
    }
}

TEST_F(TutorialTest, ABattleStepEndsWithItsBattleHoweverThatEnds) {
    for (const bool isWon : {false, true}) {
        game.Start({.tutorialStep = Grenade}, Identifiers::BattleState);
        game.RunFrames(3);
        // Enough energy for the grenade, so its hint is showing when the battle ends.
        game.Single<PlayerEnergyComponent>().SetValue(4);
        WaitFor("UseGrenadeTutorialStepActor/Hand");
        if (isWon)
            game.GoTo(Identifiers::WinState);
        else
            LeaveBattle();
        // The grenade was not used, yet the next step begins, as its hint would have no battle to
        // point at in the lobby.
        WaitForStep(BuyBlock);
        EXPECT_FALSE(game.Find("UseGrenadeTutorialStepActor/Hand"));
    }
}

TEST_F(TutorialTest, SellingTheMarkedBlockHidesTheHintAndStartingEndsTheStep) {
    game.Start({.blocks = {{}, {}, {}}, .tutorialStep = MoveBlocks});
    WaitFor("MoveBlockMarker/Hand");
    const glm::vec2 from = PixelOfBlock(2), bin = game.PixelOf("LobbyUI/Sell");
    // The drag is played by hand and not with Drag, so that the marker can be checked while the
    // block is held.
    Input::Current().Down(1, from);
    game.RunFrames(2);
    EXPECT_FALSE(game.Find("MoveBlockMarker"));
    Input::Current().Move(1, bin);
    game.RunFrames(2);
    Input::Current().Up(1, bin);
    game.RunFrames(2);
    // The marked block is sold, so the hint must not come back on its own. Starting a battle then
    // ends this last step and with it the tutorial.
    EXPECT_FALSE(game.Find("MoveBlockMarker/Hand"));
    game.Tap("LobbyUI/Start");
    game.RunUntil([&] { return !Lessons().ShowTutorial; }, 5);
}

TEST_F(TutorialTest, AButtonIsLiftedByItsStagesCommandWhateverStepRuns) {
    game.Start({.gold = 500, .blocks = {{}}});
    // The commands are sent directly, without a step of that kind having been set up: true lifts
    // the stage's button and false puts it back.
    for (const std::int32_t stage : {Identifiers::UpgradeEnergyTutorial, Identifiers::BuySawTutorial})
        for (const bool isActive : {true, false}) {
            game.World().Command(TutorialStageCommand{stage, isActive});
            game.RunFrames(2);
            EXPECT_EQ(game.Find(liftedButton) != nullptr, isActive) << stage;
        }
}

TEST_F(TutorialTest, AWindowOpenedJustBeforeAStepDoesNotTrapThePlayer) {
    for (const auto& [opener, closer] : {std::pair("LobbyUI/Map", "GlobalMapWindow/BackButton"),
                                         std::pair("LobbyUI/Settings", "SettingsWindow/Close")}) {
        game.Start({.gold = 25, .tutorialStep = BuyBlock});
        // Two frames are too few for the step to show itself, so the window opens first and the
        // black-out comes while it is open.
        game.RunFrames(2);
        game.Tap(opener);
        WaitFor(liftedButton);
        game.Run(0.5f);
        // The window's own button must still take the touch, and after that the lifted one.
        game.Tap(closer);
        game.Run(0.5f);
        game.Tap(liftedButton);
        WaitForStep(BuySaw);
        EXPECT_FALSE(IsDark());
    }
}

// Hasty presses, sales and restarts in and between the buying steps.
TEST_F(TutorialTest, WheneverTheScreenIsDarkTheLiftedButtonLeadsOn) {
    // The seed is fixed, so the same moves come on each run and a failure can be repeated.
    std::mt19937 random(3);
    int darkMoments = 0;
    for (const int gold : {25, 45, 54, 70, 120, 200}) {
        game.Start({.gold = gold, .blocks = {{.sellCost = 25}}, .tutorialStep = BuyBlock});
        for (int move = 0; move < 25; ++move) {
            // Between 3 and 10 frames, so the moves fall at different moments of a step's
            // beginning and end.
            game.RunFrames(3 + static_cast<int>(random() % 8));
            if (IsDark() && random() % 2) {
                ++darkMoments;
                // Noted before the tap, because the tap itself moves the tutorial on.
                const int step = Lessons().CurrentStep;
                game.Tap(liftedButton);
                WaitForStep(step + 1);
            }
            const std::string_view buttons[] = {"LobbyUI/BuyBlock", "LobbyUI/Energy", "LobbyUI/UpgradeBlockButton",
                                                "LobbyUI/BuyWeaponButton"};
            // Of the 21 values, 20 restarts the game, 16 to 19 sell the lowest block and 0 to 15
            // press a button, four values for each. A 6, for example, gives 6 % 4 = 2, the upgrade
            // of a block.
            const auto choice = random() % 21;
            if (choice == 20)
                Restart();
            else if (choice >= 16)
                game.Drag(PixelOfBlock(0), game.PixelOf("LobbyUI/Sell"));
            else if (game.Find(buttons[choice % 4]))
                game.Tap(buttons[choice % 4]);
        }
    }
    // Guards the test itself: without enough dark moments the presses above would have proved
    // little.
    EXPECT_GT(darkMoments, 3);
}

// The game's data with dearer blocks, smaller weapon buttons, and a lesson about energy that points at a picture.
struct OtherData {
    // The copy is made before this body runs, since members are built first, so the changes go to
    // the copy.
    OtherData() {
        // A new block costs the price in the row of level 0, now 60.
        assets.Write("sheets/BlocksUpgradeData.csv", "Level,Health,Price\n0,0,60\n1,100,40\n2,180,0\n");
        Change("BlockWeaponButtonsWidget", R"({"scale": [0.75, 0.75, 1]})");
        // The target is a picture inside the button, not something that can be pressed, which
        // leads to a frame in place of a lifted button.
        Change("EnergyRegenerationUpgradeButtonWidget", R"({"behaviours": [
            {"type": "TutorialSelectableObjectMonoComponent", "values": {"target": "Face/Icon"}}]})");
    }
    void Change(const std::string& prefab, std::string_view extra) const {
        assets.Extend("prefabs/UI/Lobby/" + prefab + ".json", extra);
    }
    const CopyOfAssets assets;
};

// The order of the bases matters. OtherData is built first, so the changed files are there when
// TutorialTest starts the game from their path, and it is destroyed last, so they outlive the
// game.
struct TutorialWithOtherDataTest : OtherData, TutorialTest {
    TutorialWithOtherDataTest() : TutorialTest(assets.path) {}
};

TEST_F(TutorialWithOtherDataTest, TheStepWaitsUntilThePlayerCanPayTheSheetsPrice) {
    game.Start({.gold = 30, .tutorialStep = BuyBlock});
    game.Run(1);
    EXPECT_FALSE(IsDark() || game.Find("Caption"));
    // 30 and 30 make the 60 of the changed sheet. With the usual price of 25 the step would have
    // come at once.
    Systems::GiveGold(30);
    WaitFor(liftedButton);
    game.Tap(liftedButton);
    WaitForStep(BuySaw);
}

TEST_F(TutorialWithOtherDataTest, ALiftedButtonKeepsItsSize) {
    game.Start({.gold = 500, .blocks = {{}, {}}, .tutorialStep = BuySaw});
    WaitFor(liftedButton);
    // The size is read from the widget in the scene, so the test holds for whatever scale the data
    // gives.
    const float size = game.Find("BlockWeaponButtonsWidget")->GetTransform().Scale().x;
    const Handle<SceneObject> other = game.Find("TutorialCanvas")->Children().back().get();
    // The button now hangs under another parent, whose scale differs from the widget's, and must
    // still look the same size. The check after the step does the same for the way back.
    EXPECT_FLOAT_EQ(other->GetTransform().Scale().x, size);
    game.Tap(liftedButton);
    WaitForStep(Energy);
    game.RunFrames(3);
    ASSERT_TRUE(other);
    EXPECT_EQ(other->Parent()->Name(), "BuyWeaponButton");
    EXPECT_FLOAT_EQ(other->GetTransform().Scale().x, size);
}

TEST_F(TutorialWithOtherDataTest, ATargetWithoutAButtonIsFramedAndLeavesTheLobbyUsable) {
    game.Start({.gold = 500, .tutorialStep = Energy});
    // The hand appears in a frame on the button's own place in the lobby, and the screen stays
    // light, so the ordinary button is tapped.
    WaitFor("LobbyUI/Energy/Highlight/Hand");
    EXPECT_FALSE(IsDark());
    game.Tap("LobbyUI/Energy");
    WaitForStep(SawUltimate);
    game.RunFrames(2);
    // The frame has to be cleared away explicitly, since the button it hangs on stays in the
    // lobby.
    EXPECT_FALSE(game.Find("LobbyUI/Energy/Highlight/Hand"));
}

}   // namespace
