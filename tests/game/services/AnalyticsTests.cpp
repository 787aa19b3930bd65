// What a played game leaves in the analytics file.
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "foundation/Fields.h"
#include "framework/core/counters/CounterCommands.h"
#include "tests/game/services/ServicesTest.h"

using namespace Components;
using foundation::Json;
using testing::ElementsAre;

namespace {

using AnalyticsTest = ServicesTest;

std::string NamesIn(const Json& parameters) {
    std::string names;
    for (const auto& [name, value] : parameters.items()) names += (names.empty() ? "" : ",") + name;
    return names;
}

TEST_F(AnalyticsTest, ReportsOneCycleInOrder) {
    game.Start({.gold = 70});
    game.GoTo(Identifiers::LoseState);
    game.GoTo(Identifiers::WaitForStartBattleState);

    std::vector<std::string> names = EventNames();
    std::erase(names, "on_ad_loaded");
    names.erase(std::unique(names.begin(), names.end()), names.end());
    EXPECT_THAT(names, ElementsAre("session_start", "technical", "level_start", "level_finish", "technical"));
    EXPECT_EQ(Events("technical")[0], Json::parse(R"({"step_name": "0_PrivacyPolicyState", "first_start": true,
        "payer": false, "level_count": 0, "coins": 0, "current world": 0, "world stage": 0})"));
    const std::string globals = "payer,level_count,coins,current world,world stage";
    EXPECT_EQ(NamesIn(Events("level_start")[0]), "try_number,tower_hp,energy_level," + globals);
    const Json finish = Events("level_finish")[0];
    EXPECT_EQ(NamesIn(finish), "time,result,try_number,current_stage,coins_collected,tower_hp,energy_level," + globals);
    EXPECT_EQ(finish["result"], "lose");
    EXPECT_EQ(finish["coins"], 70);
    EXPECT_EQ(finish["level_count"], 1);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(AnalyticsTest, NumbersTheStepsOfEachStartAndCallsItTheFirstUntilALobbyWasReached) {
    const auto stepsOfAStart = [&] {
        game.Launch();
        game.GoTo(Identifiers::WaitForStartBattleState);
        std::string steps;   // a star marks first_start
        for (const Json& event : Events("technical"))
            steps += event["step_name"].get<std::string>() + (event["first_start"] == true ? "* " : " ");
        return steps;
    };
    EXPECT_EQ(stepsOfAStart(),
              "0_PrivacyPolicyState* 1_PlayerLoadState* 2_LoadDataFromGoogleState* 3_IntroComicsState* "
              "4_LoadLocationState* 5_LoadTowerState* 6_LoadLocationState* 7_LoadTowerState* 8_LoadLobbyState* ");
    // The first step is reported before the flag is loaded.
    EXPECT_EQ(stepsOfAStart(),
              "0_PrivacyPolicyState* 1_PlayerLoadState 2_LoadDataFromGoogleState 3_IntroComicsState "
              "4_LoadLocationState 5_LoadTowerState 6_LoadLobbyState ");
}

TEST_F(AnalyticsTest, ReportsAnAdForTheGameAndForThePublisher) {
    game.Start();
    game.World().Command(ShowRewardedAdCommand{Identifiers::GetGoldLobbyRewardButton});
    FinishAd();
    EXPECT_EQ(Events("video_ads_watch"), Json::parse(R"([
        {"ad_type": "REWARDED", "placement": "GetGoldLobbyRewardButton", "result": "watched", "total_ads": 1,
         "payer": false, "level_count": 0, "coins": 0, "current world": 0, "world stage": 0},
        {"ad_type": "rewarded", "placement": "GetGoldLobbyRewardButton", "connection": 1, "result": "watched"}])"));
    EXPECT_EQ(Events("video_ads_started").size(), 2u);
    EXPECT_EQ(Events("video_ads_available").back()["result"], "success");
    EXPECT_EQ(Events("ad_revenue").size(), 1u);

    game.World().Command(ShowInterAdCommand{12345});
    EXPECT_EQ(Events("video_ads_available").back(), Json::parse(R"(
        {"ad_type": "interstitial", "result": "not_available", "placement": null,
         "payer": false, "level_count": 0, "coins": 0, "current world": 0, "world stage": 0})"));

    Sdk().settings.outcome = Outcome::DisplayError;
    game.World().Command(ShowRewardedAdCommand{Identifiers::GetGoldLobbyRewardButton});
    game.RunFrames(2);
    EXPECT_EQ(Events("ad_display_error"),
              Json::parse(R"([{"network": "local", "error_message": "chosen by the settings",
        "error_code": "Unspecified", "ad_load_failure_info": "NULL", "placement": "GetGoldLobbyRewardButton"}])"));
}

TEST_F(AnalyticsTest, SumsUpEachMinuteOfGameTime) {
    game.Start();
    game.Single<PlayerGoldComponent>().ChangeValue(400);
    game.Single<PlayerGoldComponent>().ChangeValue(-150);
    game.Single<CollectedGoldComponent>().ChangeValue(30);
    game.Single<PlayerGoldComponent>().Owner->Command(DiffCounterCommand<int>{.Id = Identifiers::GoldCost, .Value = 5});
    for (const float timeScale : {0.0f, 1.0f, 1.0f}) {
        foundation::Clock::SetScale(timeScale);
        game.Engine().RunFrame(61);
        game.RunFrames(1);
    }
    const Json minutes = Events("1_minute_stat");
    ASSERT_EQ(minutes.size(), 2u);
    EXPECT_THAT(NamesIn(minutes[0]),
                testing::StartsWith(
                    "session_number,number,game_start,coin_income,coin_spent,interstitial,rewarded,start_time,payer"));
    EXPECT_EQ(minutes[0]["coin_income"], 430);
    EXPECT_EQ(minutes[0]["coin_spent"], -150);
    EXPECT_EQ(minutes[1]["number"], 2);
    EXPECT_EQ(minutes[1]["coin_income"], 0);
}

TEST_F(AnalyticsTest, WritesShortFloatsAndDropsAnEventThatUsesAGlobalName) {
    game.Start();
    game.World().Command(AnalyticsEventCommand{"good", {{"share", 0.1f}}});
    game.World().Command(AnalyticsEventCommand{"bad", {{"coins", 1}}});
    EXPECT_EQ(Events("good")[0]["share"].dump(), "0.1");
    EXPECT_TRUE(game.log.Has(Level::Info, "Send event good with 6 parameters (useEventBuffer = False):\nshare: 0.1\n"));
    EXPECT_TRUE(Events("bad").empty());
    EXPECT_TRUE(game.log.Has(Level::Error, "coins"));
}

TEST_F(AnalyticsTest, CountsPlayTimeAlwaysAndTryTimeOnlyInARunningBattle) {
    game.Start();
    auto& clocks = game.Single<PlayTimeInfoComponent>();
    clocks.SetPlayTime(600'000);   // where a frame's time no longer changes a float
    game.Run(1);
    EXPECT_NEAR(clocks.PlayTime(), 600'001, 0.1);
    EXPECT_EQ(clocks.LevelTryTime, 0);

    game.GoTo(Identifiers::BattleState);
    game.Run(1);
    foundation::Clock::SetScale(0);
    const float session = clocks.CurrentSessionTime;
    game.Run(1);
    EXPECT_NEAR(clocks.LevelTryTime, 1, 0.05);
    EXPECT_NEAR(clocks.CurrentSessionTime, session + 1, 0.01);
    foundation::Clock::SetScale(1);
    game.GoTo(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(clocks.LevelTryTime, 0);
}

TEST_F(AnalyticsTest, LetsTheGameQuitInAPauseOrDuringAnAd) {
    for (const char* const button : {"BattleWindow/Pause", "BattleWindow/EnergyReward"}) {
        game.Start({}, Identifiers::BattleState);
        game.RunFrames(2);
        game.Tap(button);
        game.RunFrames(5);
        game.Quit();
    }
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(AnalyticsTest, LetsTheGameStartWithoutCrashReports) {
    game.Launch();
    engine::Services::Current().crashReports.isAvailable = false;
    game.RunUntilState(Identifiers::PlayerLoadState);
    EXPECT_EQ(game.Complaints(), ": Could not resolve all Firebase dependencies: Unavailable\n");
}

}   // namespace
