// What a played game leaves in the analytics file.
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Services/AnalyticsGlobalParametersComponent.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "foundation/Fields.h"
#include "framework/core/counters/CounterCommands.h"
#include "game/services/analytics/AppsFlyerComp.h"
#include "tests/game/services/ServicesTest.h"

using namespace Components;
using foundation::Json;
using testing::ElementsAre;

namespace {

std::string NamesIn(const Json& parameters) {
    std::string names;
    for (const auto& [name, value] : parameters.items()) names += (names.empty() ? "" : ",") + name;
    return names;
}

class AnalyticsTest : public ServicesTest {
protected:
    // The file's only event of this name. It must carry the named parameters in this order, and then the globals.
    Json OnlyEvent(std::string_view name, const std::string& parameters) const {
        const Json events = Events(name);
        EXPECT_EQ(events.size(), 1u) << name;
        EXPECT_EQ(NamesIn(events.at(0)), parameters + (parameters.empty() ? "" : ",") + globals) << name;
        return events.at(0);
    }
    void Press(std::string_view button) {
        game.Tap(button);
        game.Run(0.5f);
    }

    const std::string globals = "payer,level_count,coins,current world,world stage";
};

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
    OnlyEvent("level_start", "try_number,tower_hp,energy_level");
    const Json finish =
        OnlyEvent("level_finish", "time,result,try_number,current_stage,coins_collected,tower_hp,energy_level");
    EXPECT_EQ(finish["result"], "lose");
    EXPECT_EQ(finish["coins"], 70);
    EXPECT_EQ(finish["level_count"], 1);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(AnalyticsTest, ReportsEachPurchaseAndSaleWithTheStateBeforeIt) {
    game.Start({.gold = 100000, .location = 1, .blocks = {{.weapon = "Saw", .weaponStage = 3}}});
    game.RunFrames(3);
    const auto& gold = game.Single<PlayerGoldComponent>();
    const auto buy = [&](std::string_view button, std::string_view name, const std::string& parameters) {
        const int before = gold.Value();
        Press(button);
        const Json event = OnlyEvent(name, "tab_name," + parameters);
        if (event.contains("price")) EXPECT_EQ(event["price"], before - gold.Value()) << name;
        return event;
    };
    const std::string tower = "tower_hp,energy_level";
    const std::string weaponStep = "box_number,weapon_name,price,weapon_level,weapon_stage," + tower;
    EXPECT_EQ(buy("UpgradeBlockButton/Face", "upgrade_box", "box_number,price,box_level," + tower)["box_level"], 1);
    EXPECT_EQ(buy("UpgradeWeaponButton/Face", "upgrade_weapon", weaponStep)["weapon_stage"], 3);
    const Json evolution = buy("UpgradeWeaponButton/Face", "evolution_weapon", weaponStep);
    EXPECT_EQ(evolution["weapon_name"], "Saw");
    EXPECT_EQ(evolution["weapon_level"], 1);
    EXPECT_EQ(buy("LobbyUI/BuyBlock", "add_box", "box_number," + tower)["box_number"], 2) << "with the hero";
    EXPECT_EQ(buy("BuyWeaponButton/Face", "add_weapon", "box_number,weapon_name,price," + tower)["box_number"], 1);
    EXPECT_EQ(buy("LobbyUI/Energy", "upgrade_energy", "price,energy_level,tower_hp")["energy_level"], 0);

    game.Drag(game.PixelOfBlock(game.Block(0)), game.PixelOf("LobbyUI/Sell"));
    EXPECT_EQ(OnlyEvent("delete_box", "tab_name,box_number,box_hp," + tower)["box_number"], 0);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(AnalyticsTest, ReportsAbilitiesPausesAndLeaving) {
    game.Start({.blocks = {{.weapon = "LaserGun"}}}, Identifiers::BattleState);
    auto& energy = game.Single<PlayerEnergyComponent>();
    energy.SetValue(50);
    game.RunFrames(2);
    game.Tap("Panel/Laser/Button");
    const Json ultimate =
        OnlyEvent("use_ability", "try_number,current_stage,energy_balance,weapon_name,price,tower_hp,energy_level");
    EXPECT_EQ(ultimate["weapon_name"], "LaserGun");
    EXPECT_EQ(ultimate["energy_balance"], 50);
    EXPECT_EQ(ultimate["price"], 50 - energy.Value());
    Press("Grenade/Button");
    EXPECT_EQ(OnlyEvent("use_granade", "try_number,current_stage,energy_balance,tower_hp,energy_level")["try_number"],
              1);

    Press("BattleWindow/Pause");
    game.Run(1.5f);
    Press("PauseWindow/Close");
    const Json pause = OnlyEvent("app_pause", "session_time,time");
    EXPECT_EQ(pause["time"], pause["session_time"]);
    EXPECT_NEAR(OnlyEvent("app_resume", "session_time,time")["time"].get<double>(), 2, 0.3);

    Press("BattleWindow/Pause");
    Press("PauseWindow/Leave");
    ASSERT_EQ(Events("level_finish").size(), 1u);
    EXPECT_EQ(Events("level_finish")[0]["result"], "leave");
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(AnalyticsTest, ReportsTheLobbysWindows) {
    game.Start();
    game.RunFrames(2);
    for (const char* const button : {"LobbyUI/Settings", "SettingsWindow/Close", "LobbyUI/Map"}) Press(button);
    EXPECT_TRUE(OnlyEvent("Settings", "screen")["screen"].is_string());
    OnlyEvent("World_map", "");
}

TEST_F(AnalyticsTest, ReportsAFinishedTutorialStep) {
    game.Start({.gold = 1000, .tutorialStep = 1});
    game.RunUntil([&] { return game.Find("TutorialCanvas/Face/Hand"); }, 5);
    game.RunFrames(2);
    Press("TutorialCanvas/Face");
    EXPECT_THAT(OnlyEvent("tutorial", "step_name")["step_name"].get<std::string>(),
                testing::MatchesRegex("1_[A-Za-z]+Tutorial"));
}

TEST_F(AnalyticsTest, ReportsRevenueToAllThreeServicesAndAnImpressionOnlyIfItPaid) {
    game.Start();
    for (const double revenue : {0.0, 0.25})
        Sdk()
            .Of(engine::AdFormat::Rewarded)
            .revenuePaid.Invoke("unit", {"unit", engine::AdFormat::Rewarded, "local", revenue});
    EXPECT_EQ(Events("ad_revenue").at(1), Json::parse(R"({"revenue": 0.25, "currency": "USD"})"));
    EXPECT_EQ(Events("ad_revenue", "attribution.log").at(1), Json::parse(R"(
        {"monetization_network": "local", "mediation_network": "AppLovin", "currency": "USD", "revenue": 0.25,
         "custom_AdUnitIdentifier": "unit", "ad_type": "REWARDED"})"));
    EXPECT_EQ(Events("ad_impression", "crashes.log"), Json::parse(R"([
        {"ad_platform": "AppLovin", "ad_source": "local", "ad_unit_name": "unit", "ad_format": "REWARDED",
         "value": 0.25, "currency": "USD"}])"));
}

TEST_F(AnalyticsTest, GivesAttributionEventsTextValues) {
    game.Start();
    CorvaneAnalytics::AppsFlyerComp::OnRewardedShown("lobby");
    CorvaneAnalytics::AppsFlyerComp::GameEnd(2, 17);
    EXPECT_EQ(Events("RV_finish", "attribution.log"), Json::parse(R"([{"Placement": "lobby"}])"));
    EXPECT_EQ(Events("CombatEnd", "attribution.log"), Json::parse(R"([{"Place": "2", "Kills": "17"}])"));
}

TEST_F(AnalyticsTest, NumbersTheStepsOfEachStartAndCallsItTheFirstUntilALobbyWasReached) {
    const auto stepsOfAStart = [&] {
        std::filesystem::remove(game.Folder() / "analytics.log");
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
