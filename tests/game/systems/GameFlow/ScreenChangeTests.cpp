// What the player sees, frame by frame, while the real game goes from one screen to the next.
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Locations/CurrentLocationComponents.h"
#include "Scripts/Components/Tower/TowerComponents.h"
#include "engine/input/Input.h"
#include "foundation/Files.h"
#include "tests/game/RunningGame.h"

#include <gtest/gtest.h>

using namespace Components;
using namespace Commands;
using Identifiers::BattleState, Identifiers::LoadLobbyState, Identifiers::LoseState,
    Identifiers::WaitForStartBattleState;

namespace {

// The tests judge rendered pictures as well as the state, so a state that changes on time but
// shows an unfinished screen still fails.
class ScreenChangeTest : public testing::Test {
protected:
    void TearDown() override { EXPECT_EQ(game.Complaints(), ""); }

    // Pictures are compared as the bytes of the saved file, so a single differing pixel makes two
    // frames unequal.
    std::string Picture() {
        game.SavePicture(game.Folder() / "frame.png");
        return foundation::ReadFile(game.Folder() / "frame.png");
    }

    // The release takes effect in the next frame.
    void PressAndRelease(std::string_view button) {
        // The pixel is looked up before the press, so the release lands on the same spot even if
        // the button has moved or gone in between.
        const glm::vec2 pixel = game.PixelOf(button);
        engine::Input::Current().Down(engine::Input::mouse, pixel);
        game.RunFrames(1);
        engine::Input::Current().Up(engine::Input::mouse, pixel);
    }

    bool HasField() {
        return game.Single<LocationBackgroundViewProviderComponent>().View && !game.AllWith<HeroTagComponent>().empty();
    }
    bool IsLobbyWhole() {
        return game.State() == WaitForStartBattleState && HasField() && game.Find("LobbyUI") &&
               !game.Find("LoadingScreen");
    }
    bool IsBattleWhole() { return HasField() && game.Find("BattleWindow"); }

    // Each frame must show the present picture until the next screen is whole, which it must be within 0.3 s.
    void ExpectCleanCut(const std::function<bool()>& isWhole) {
        const std::string before = Picture();
        // The loop allows 17 frames, just under 0.3 s at 60 frames a second. A picture equal to
        // the old one is a held frame and passes; the first one that differs decides the test.
        for (int frame = 1; frame < 18; ++frame) {
            game.RunFrames(1);
            if (Picture() == before) continue;
            EXPECT_TRUE(isWhole()) << "frame " << frame << " shows a half-built screen, in " << game.StateName();
            return;
        }
        // This is also reached when the next screen looks exactly like the old one, so use the
        // method just for changes that can be seen.
        ADD_FAILURE() << "the picture stands still, in " << game.StateName();
    }

    RunningGame game{{.size = {90, 160}}};
};

TEST_F(ScreenChangeTest, NoFrameBetweenLoseWindowAndLobbyIsBlackOrHalfBuilt) {
    const std::vector<std::string> ways[] = {{"LoseWindow/Next"},
                                             {"BattleWindow/Pause", "PauseWindow/Leave", "LoseWindow/Next"},
                                             {"LoseWindow/Double", "Advertisement/finish"}};
    game.Start({.blocks = {{.weapon = "Saw"}}});
    for (const std::vector<std::string>& buttons : ways) {
        SCOPED_TRACE(buttons.front());
        // The first button tells where its way begins: one in the lose window needs LoseState,
        // while the way through the pause window starts in the battle.
        game.GoTo(buttons.front().starts_with("LoseWindow") ? LoseState : BattleState);
        for (const std::string& button : buttons) {
            game.Run(0.5f);
            PressAndRelease(button);
        }
        // The extra frame lets the advertisement take the release. It must still be on screen
        // then, because the picture it leaves is the one that ExpectCleanCut holds the next frames
        // against.
        if (game.Find("Advertisement")) {   // it answers a frame after the release
            game.RunFrames(1);
            EXPECT_TRUE(game.Find("Advertisement"));
        }
        ExpectCleanCut([&] { return IsLobbyWhole() && game.Find("UpgradeWeaponButton"); });
    }
}

TEST_F(ScreenChangeTest, ComicsBattleAndMapFollowEachOtherWithoutAGap) {
    game.Launch();
    game.RunUntilState(Identifiers::IntroComicsState);
    // The release is still pending when ExpectCleanCut takes its first picture, so the comparison
    // starts from the comic itself.
    PressAndRelease("SkipButton");
    ExpectCleanCut([&] { return IsBattleWhole(); });

    game.GoTo(Identifiers::MiniComicsState);
    game.World().Command(MiniComicsPassedCommand{});
    ExpectCleanCut([&] { return game.Find("GlobalMapWindow"); });

    // The command stands in for the end of the map's animation, so the cut to the lobby can be
    // tested without waiting for it.
    game.World().Command(GlobalMapAnimationCompleteCommand{});
    ExpectCleanCut([&] { return IsLobbyWhole(); });

    PressAndRelease("LobbyUI/Start");
    ExpectCleanCut([&] { return IsBattleWhole(); });
}

TEST_F(ScreenChangeTest, TouchesOnTheHeldPictureReachNothing) {
    game.Start({}, LoseState);
    game.Run(0.5f);
    game.Single<CollectedGoldComponent>().SetValue(40);
    // The spot is remembered while the window exists, since the touches below go on after it may
    // have closed.
    const glm::vec2 next = game.PixelOf("LoseWindow/Next");
    // The condition presses and releases Next each time it is asked, until the lobby loads.
    // However many touches arrive, the 40 gold must be paid once.
    game.RunUntil([&] {
        engine::Input::Current().Down(engine::Input::mouse, next);
        engine::Input::Current().Up(engine::Input::mouse, next);
        return game.State() == LoadLobbyState;
    });
    game.Tap("LobbyUI/Map");   // the lobby is there, but not yet seen
    EXPECT_FALSE(game.Find("GlobalMapWindow"));
    EXPECT_EQ(game.Single<PlayerGoldComponent>().Value(), 40);

    // The same tap works once the lobby has been shown. This proves that the earlier one failed
    // because of the held picture and not because it missed the button.
    game.Tap("LobbyUI/Map");
    EXPECT_TRUE(game.Find("GlobalMapWindow"));
}

}   // namespace
