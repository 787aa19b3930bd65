// The debug switch and its panel, in the real game and by touches.
#include "Scripts/Commands/Abilities.h"
#include "Scripts/Commands/Economy.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Commands/UI.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "foundation/Files.h"
#include "game/developer/Names.h"
#include "game/developer/debug-panel/DebugTagComponent.h"
#include "tests/game/RunningGame.h"

#include <gmock/gmock.h>

using namespace Developer;
using testing::ElementsAre;

namespace {

// Hears two kinds of command: abilities sent to the entity that it is attached to, and counter
// updates sent to the whole world. It keeps them in order of arrival for the tests to compare.
class Listener final : public SystemOf<Listener, BaseSystem, IReactCommand<ExecuteAbilityByIDCommand>,
                                       IReactGlobalCommand<UpdateVisualRewardCounterCommand>> {
public:
    void CommandReact(const ExecuteAbilityByIDCommand& command) override { abilities.push_back(command); }
    void CommandGlobalReact(const UpdateVisualRewardCounterCommand& command) override {
        // Other counters use the same command, so only those for gold are kept.
        if (command.CounterID == Identifiers::Gold) shownGold.push_back(command.Amount);
    }

    std::vector<ExecuteAbilityByIDCommand> abilities;
    std::vector<int> shownGold;
};

class DebugPanelTest : public testing::Test {
protected:
    DebugPanelTest() {
        game.Start();
        // Members are initialised before this body, so the listener exists by now. It joins after
        // Start, so its lists hold nothing from the start itself.
        game.Tower().AddVoskSystem(heard);
    }
    void OpenSettings() {
        game.World().Command(ShowUICommand{Identifiers::SettingsWindow_UIIdentifier});
        game.Run(0.3f);
    }
    void TapHiddenTarget(int times) {
        for (int tap = 0; tap < times; ++tap) game.Tap("SettingsWindow/HiddenTarget");
    }
    // Takes the short way to the panel: the tag on the entity that holds the gold stands in for
    // the ten taps and the button, which the first test covers.
    void OpenPanel() {
        game.Single<PlayerGoldComponent>().Owner->AddComponent<DebugTagComponent>();
        game.RunFrames(1);
    }

    RunningGame game;
    Ref<Listener> heard = new Listener;
};

// The count of taps starts again with each opening of the window. Seven taps, a close and nine
// more make sixteen, yet the button stays hidden until the tenth tap of the second visit.
TEST_F(DebugPanelTest, IsSwitchedByAButtonThatTenTapsReveal) {
    OpenSettings();
    TapHiddenTarget(7);
    game.Tap("SettingsWindow/Close");
    OpenSettings();
    TapHiddenTarget(9);
    EXPECT_FALSE(game.Find("SettingsWindow/Debug"));
    TapHiddenTarget(1);
    // The taps reveal only the switch. The panel waits for the switch to be pressed.
    EXPECT_FALSE(game.Find("DebugPanel/Buttons"));
    game.Tap("SettingsWindow/Debug");
    EXPECT_TRUE(game.Find("DebugPanel/Buttons"));

    // With the panel on, a freshly opened window shows the switch without any taps. Pressing it
    // closes the panel but leaves the switch in that window.
    game.Tap("SettingsWindow/Close");
    OpenSettings();
    game.Tap("SettingsWindow/Debug");
    EXPECT_FALSE(game.Find("DebugPanel/Buttons"));
    EXPECT_TRUE(game.Find("SettingsWindow/Debug"));
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(DebugPanelTest, AddsGoldHidesTheUIAndCommandsTheTower) {
    OpenPanel();
    // The first press of HideUI takes the alpha to 0 and the second brings it back to 1. The
    // second round taps the panel while the canvases are invisible, so the panel itself must still
    // take touches then.
    for (const float alpha : {0.0f, 1.0f}) {
        game.Tap("DebugPanel/AddGold");
        game.Tap("DebugPanel/HideUI");
        EXPECT_EQ(game.Find("Canvases")->Get<CanvasGroup>()->alpha, alpha);
    }
    // Two presses of 1000 each. The counter is told the amount added, not the new total, or the
    // second entry would be 2000.
    EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 2000);
    EXPECT_THAT(heard->shownGold, ElementsAre(1000, 1000));

    game.Tap("DebugPanel/Ability");
    EXPECT_THAT(heard->abilities, ElementsAre(testing::FieldsAre(0, nullptr, nullptr, true, false)));
    game.Tap("DebugPanel/AdsDebugger");
    EXPECT_TRUE(game.log.Has(Log::Level::Info, "Ads are started."));
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(DebugPanelTest, DeletesTheSaveAndReloadsTheLocation) {
    OpenPanel();
    // Without this check, the test would also pass if the save had never been written.
    ASSERT_TRUE(std::filesystem::exists(game.Folder() / "clzttp.json"));
    game.Tap("DebugPanel/DeleteSave");
    EXPECT_FALSE(std::filesystem::exists(game.Folder() / "clzttp.json"));

    // Leaves the waiting state first, so that reaching it below proves that the reload happened.
    game.GoTo(Identifiers::BattleState);
    game.Tap("DebugPanel/Reload");
    game.RunUntilState(Identifiers::WaitForStartBattleState, 3);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(DebugPanelTest, AReloadAfterAWinClosesTheComicAndTheMap) {
    OpenPanel();
    // Each round ends in the waiting state, from which the next one goes to its own state. The two
    // windows must be gone whichever state the reload interrupts.
    for (const std::int32_t state :
         {Identifiers::WinState, Identifiers::MiniComicsState, Identifiers::GlobalMapState}) {
        game.GoTo(state);
        SCOPED_TRACE(game.StateName());
        game.Find("DebugPanel/Reload")->Get<Button>()->OnClick();   // a tap would outlast the win state
        game.RunUntilState(Identifiers::WaitForStartBattleState, 3);
        EXPECT_FALSE(game.Find("MiniComicsWindow"));
        EXPECT_FALSE(game.Find("GlobalMapWindow"));
    }
    EXPECT_EQ(game.Complaints(), "");
}

// Complaints are not compared here, as the exception is meant to be reported. Reaching the battle
// afterwards shows that the game still runs.
TEST_F(DebugPanelTest, ReportsItsExceptionAndPlaysOn) {
    OpenPanel();
    game.Tap("DebugPanel/Crash");
    EXPECT_THAT(foundation::ReadFile(game.Folder() / "crashes.log"),
                testing::HasSubstr("test exception please ignore"));
    game.GoTo(Identifiers::BattleState);
}

}   // namespace
