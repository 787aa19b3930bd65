// The game's real windows, hidden and shown again within one frame.
#include "Scripts/Components/Input/TouchComponents.h"
#include "Scripts/Components/UI/LobbyComponents.h"
#include "game/systems/UI/UISystem.h"
#include "tests/game/RunningGame.h"

#include <gtest/gtest.h>

namespace {

// Each test runs once for each of these ways, since a window can be shown by a plain command, by a
// request that returns a task, or together with its group.
enum class Reopening { ByCommands, ByRequest, AsGroup };

class ReopenedWindowTest : public testing::TestWithParam<Reopening> {
protected:
    // With AsGroup the argument is ignored and the whole HUD group is hidden. The other two ways
    // hide alike and differ only in Show.
    void Hide(std::int32_t window) {
        if (GetParam() == Reopening::AsGroup) return game.World().Command(Commands::UIGroupCommand{false, hud});
        game.World().Command(Commands::HideUICommand{window});
    }
    void Show(std::int32_t window) {
        if (GetParam() == Reopening::AsGroup) return game.World().Command(Commands::UIGroupCommand{true, hud});
        if (GetParam() == Reopening::ByCommands) return game.World().Command(Commands::ShowUICommand{window});
        // The task is dropped on purpose: the test looks at the windows in the world, not at the
        // entity that the request hands back.
        game.World().Request<foundation::Task<RunningGame::Entity*>>(Commands::ShowUICommand{window}).Forget();
    }
    // Counts entities rather than scene objects, so a window opened twice gives 2 even if one copy
    // covers the other.
    int Count(std::int32_t window) const {
        int count = 0;
        for (const auto* const entity : game.AllWith<Components::UITagComponent>())
            count += entity->GetComponent<Components::UITagComponent>()->ViewType == window;
        return count;
    }
    void TearDown() override { EXPECT_EQ(game.Complaints(), ""); }

    static constexpr std::int32_t hud = Identifiers::HUD, lobbyWindow = Identifiers::LobbyUI_UIIdentifier,
                                  battleWindow = Identifiers::BattleWindow_UIIdentifier;
    RunningGame game;
};

TEST_P(ReopenedWindowTest, TheLobbyHasItsCards) {
    game.Start({.blocks = {{.weapon = "Saw"}, {}}});
    game.RunFrames(10);
    // The number of cards from the normal start is the yardstick. It must not be 0, or the later
    // comparisons would also pass for a lobby without cards.
    const std::size_t cards = game.AllWith<Components::TargetBlockComponent>().size();
    ASSERT_GT(cards, 0u);
    const auto expectOneLobbyWithCards = [&](const char* when) {
        game.RunFrames(1);   // no frame is drawn without them
        EXPECT_EQ(Count(lobbyWindow), 1) << when;
        EXPECT_EQ(game.AllWith<Components::TargetBlockComponent>().size(), cards) << when;
    };

    // The second round hides and shows twice in one frame, where a leftover of the first pair
    // could double the window or its cards.
    for (const int times : {1, 2}) {
        for (int i = 0; i < times; ++i) {
            Hide(lobbyWindow);
            Show(lobbyWindow);
        }
        expectOneLobbyWithCards("shown at once");
    }

    Hide(lobbyWindow);
    game.World().EndFrame();   // the window has ended, but the scene has not freed its objects yet
    Show(lobbyWindow);
    expectOneLobbyWithCards("shown late in the frame");
}

TEST_P(ReopenedWindowTest, TheBattleHasItsAimArea) {
    game.Start({}, Identifiers::BattleState);
    game.RunFrames(2);
    Hide(battleWindow);
    Show(battleWindow);
    game.RunFrames(1);
    EXPECT_EQ(Count(battleWindow), 1);
    // The aim area must belong to the new window. A height above 0 shows that it has been laid out
    // within the single frame that was run.
    const auto* const area = game.World().GetSingleComponent<Components::TouchBoundsComponent>();
    ASSERT_TRUE(area);
    EXPECT_GT(area->TouchBounds.Size().y, 0);
}

TEST_P(ReopenedWindowTest, TheLastCommandOfTheFrameHolds) {
    game.Start();
    // After two pairs of hide and show the last command is a show, so one window stays. In the
    // second round one more hide follows, and none may be left.
    for (const bool endsWithShow : {true, false}) {
        for (int i = 0; i < 2; ++i) {
            Hide(lobbyWindow);
            Show(lobbyWindow);
        }
        if (!endsWithShow) Hide(lobbyWindow);
        game.RunFrames(1);
        EXPECT_EQ(Count(lobbyWindow), endsWithShow ? 1 : 0);
    }
}

INSTANTIATE_TEST_SUITE_P(Windows, ReopenedWindowTest,
                         testing::Values(Reopening::ByCommands, Reopening::ByRequest, Reopening::AsGroup));

}   // namespace
