// What a lost or left battle pays, and when, in the real game with its real advertisements.
#include "Scripts/Commands/Combat.h"
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Movement.h"
#include "Scripts/Components/Combat/HealthComponent.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/Files.h"
#include "framework/engine-binding/components/RunhostTransformComponent.h"
#include "tests/game/StagedBattle.h"

#include <gtest/gtest.h>

using namespace Components;

namespace {

class LostBattleTest : public testing::Test {
protected:
    // The two amounts are chosen so that the outcomes cannot be confused: 90 if nothing is paid,
    // 959 if the haul is paid once and 1828 if it is doubled.
    static constexpr int owned = 90, haul = 869;

    // The haul is set after the battle has begun, so it counts as collected in this battle and not
    // as gold that the player owns.
    void Begin(std::vector<Progress::Block> blocks = {}) {
        game.Begin({.gold = owned, .blocks = std::move(blocks)});
        game.Single<CollectedGoldComponent>().SetValue(haul);
        game.RunFrames(2);
    }
    void Leave() {
        game.Tap("BattleWindow/Pause");
        game.Run(0.3f);
        game.Tap("PauseWindow/Leave");
        game.RunUntilState(Identifiers::LoseState);
        game.Run(0.3f);
    }
    void Restart() {
        game.Launch();
        game.GoTo(Identifiers::WaitForStartBattleState);
    }
    void KillAndRestart() {   // the next start finds the save of this moment
        // The save is read before Quit and put back after it, so whatever quitting writes is lost.
        // The next start sees what was on disk at the moment of the kill.
        const std::filesystem::path save = game.Folder() / "clzttp.json";
        const std::string content = foundation::ReadFile(save);
        game.Quit();
        foundation::WriteFile(save, content);
        Restart();
    }
    void Click(std::string_view button) { game.Find(button)->Get<Button>()->OnClick(); }   // takes no frame
    void OpenAd(std::string_view button) {
        Click(button);
        game.RunUntil([&] { return game.Find("Advertisement"); }, 1);
        game.RunFrames(2);
    }
    // Finishing the advertisement leads on to the lobby without another button, so the caller must
    // not press Next afterwards.
    void WatchAd() {
        OpenAd("LoseWindow/Double");
        game.Tap("Advertisement/finish");
        game.RunUntilState(Identifiers::WaitForStartBattleState);
    }
    int Gold() const { return game.Single<PlayerGoldComponent>().Value(); }
    int BestHaul() const { return game.Single<MaxCollectedGoldFromLocationComponent>().Value; }
    // The window must be open, and its text must begin with the number, otherwise std::stoi
    // throws.
    int Shown() const { return std::stoi(game.Find("LoseWindow/Amount")->Get<Text>()->GetText()); }

    StagedBattle game;
};

TEST_F(LostBattleTest, AQuitOrAKillInTheLoseStatePaysTheShownGoldOnce) {
    const auto meetInterstitial = [&] {
        // Both play times are raised far beyond ordinary values, so that Next brings up an
        // advertisement and does not go straight to the lobby.
        game.Single<PlayTimeInfoComponent>().SetPlayTime(1e6f);
        game.Single<PlayTimeInfoComponent>().CurrentSessionTime = 1e6f;
        OpenAd("LoseWindow/Next");
    };
    const auto closeEarly = [&] {
        OpenAd("LoseWindow/Double");
        game.Tap("Advertisement/close");
        game.RunFrames(5);
    };
    const auto reset = [&] {   // as the debug panel does
        game.World().Command(Commands::ForceGameStateTransitionGlobalCommand{Identifiers::ResetLocationState});
        game.RunUntilState(Identifiers::WaitForStartBattleState);
    };
    enum End { quit, kill };
    // The last field is the gold expected on top of the 90 owned. It is the plain haul in every
    // case but the advertisement watched to its end, so closing early or being killed halfway
    // costs nothing and earns nothing.
    const std::tuple<const char*, std::function<void()>, End, int> cases[] = {
        {"quit in the state's first frame", [] {}, quit, haul},
        {"killed in the state's first frame", [] {}, kill, haul},
        {"killed during the rewarded advertisement", [&] { OpenAd("LoseWindow/Double"); }, kill, haul},
        {"killed after one that was closed early", closeEarly, kill, haul},
        {"quit during the interstitial", meetInterstitial, quit, haul},
        {"killed in the frame of Next", [&] { Click("LoseWindow/Next"); }, kill, haul},
        {"killed after the rewarded advertisement", [&] { WatchAd(); }, kill, 2 * haul},
        {"killed after a reset", reset, kill, haul},
    };
    for (const auto& [moment, reachIt, end, paid] : cases) {
        SCOPED_TRACE(moment);
        Begin();
        game.GoTo(Identifiers::LoseState);
        reachIt();
        // A quit needs no step of its own, since launching again ends the running game in the
        // ordinary way. A kill also discards what that ending would save.
        end == kill ? KillAndRestart() : Restart();
        EXPECT_EQ(Gold(), owned + paid);
        // Doubling raises the gold but not the record: even where 1738 is paid, the best haul
        // stays 869.
        EXPECT_EQ(BestHaul(), haul);
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(LostBattleTest, AQuitBeforeTheLoseStateForfeitsTheBattle) {
    Begin();
    game.World().Command(Commands::PlayerDeadCommand{});
    // Two frames are too few for the death to reach LoseState, so the 869 collected have not been
    // paid when the game restarts.
    game.RunFrames(2);
    Restart();
    EXPECT_EQ(Gold(), owned);
}

TEST_F(LostBattleTest, LeavingStopsTheTowerItsWeaponsAndTheEnemies) {
    Begin({{.weapon = "Saw"}, {.weapon = "LaserGun"}, {.weapon = "PlasmaGun"}});
    // The near enemy has enough health to outlive the shooting, which makes its health a measure
    // of whether the weapons still fire. The far one is set walking to show whether movement
    // stops.
    const auto& enemyHealth = *game.Spawn("SatyrContainer", {1, 0}, 1, 1e5f).GetComponent<HealthComponent>();
    Entity& walker = game.Spawn("SatyrContainer", {40, 0});
    walker.Command(Commands::SetMoveCommand{true});
    game.RunUntil([&] { return enemyHealth.Value() < 1e5f; });
    Leave();
    game.Run(3);   // the last shots land

    // The values are taken after the last shots have landed. From here on nothing may change for
    // five seconds.
    const float towerX = GetPosition(game.Tower()).x, walkerX = GetPosition(walker).x, health = enemyHealth.Value();
    game.Run(5);
    EXPECT_NEAR(GetPosition(game.Tower()).x, towerX, 0.01f);
    EXPECT_NEAR(GetPosition(walker).x, walkerX, 0.01f);
    EXPECT_EQ(enemyHealth.Value(), health);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(LostBattleTest, LeavingEndsTheAttacksOnTheTower) {
    for (const char* const attacker : {"SatyrContainer", "EyeContainer", "MeduzaContainer"}) {
        Begin();
        auto& hero = *game.Block(0).GetComponent<HealthComponent>();
        // The hero gets enough health to survive the attack. If he died, the battle would end by
        // itself and not by leaving.
        hero.SetupBaseValue(1e4f);
        game.Spawn(attacker, {2, 0}).Command(Commands::SetMoveCommand{true});
        // The first hit proves that this attacker does reach the hero, so the unchanged health
        // further down means that it stopped.
        game.RunUntil([&] { return hero.Value() < 1e4f; });
        Leave();
        game.Run(3);   // the last shot lands

        const float health = hero.Value();
        game.Run(8);
        EXPECT_EQ(hero.Value(), health) << attacker;
    }
}

TEST_F(LostBattleTest, TheGoldOfALateShotIsShownPaidAndPartOfTheBestHaul) {
    for (const int factor : {1, 2}) {
        Begin();
        Entity& enemy = game.Spawn("SatyrContainer", {30, 0}, 1, 1);
        Leave();
        // The enemy was spawned with a health of 1, so this damage kills it while the lose window
        // is already open.
        enemy.Command(Commands::DamageCommand<float>{.DamageValue = 1});
        game.RunFrames(1);
        const int shown = Shown();
        EXPECT_GT(shown, haul);

        // The gold is in the account before any button is pressed, including the part that came
        // late.
        EXPECT_EQ(Gold(), owned + shown);

        factor == 1 ? Click("LoseWindow/Next") : WatchAd();
        Restart();
        // The shown amount has been paid already, so doubling adds it once more. An enemy worth 5
        // gives 874 shown, hence 964 after Next and 1838 after the advertisement.
        EXPECT_EQ(Gold(), owned + factor * shown);
        EXPECT_EQ(BestHaul(), shown);
    }
}

}   // namespace
