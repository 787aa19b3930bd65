// Advertisements as the player meets them: behind the game's buttons.
#include "Scripts/Commands/GameFlow.h"
#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Economy/EnergyComponents.h"
#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/Services/AdComponents.h"
#include "Scripts/Components/Services/PlayTimeInfoComponent.h"
#include "Scripts/Components/Sound/SoundComponents.h"
#include "foundation/Files.h"
#include "tests/game/services/ServicesTest.h"

using namespace Components;
using Ostrel::AdsManager;
using testing::ElementsAre;

namespace {

class PlacementsTest : public ServicesTest {
protected:
    int Gold() const { return game.Single<PlayerGoldComponent>().Value(); }
    bool IsMuted() const { return !game.AllWith<SoundLockerTagComponent>().empty(); }
    void Lose() {
        game.GoTo(Identifiers::LoseState);
        game.Single<CollectedGoldComponent>().SetValue(30);
        game.Run(2);
    }
    void PlayFor(float totalSeconds, float sessionSeconds) {
        game.Single<PlayTimeInfoComponent>().SetPlayTime(totalSeconds);
        game.Single<PlayTimeInfoComponent>().CurrentSessionTime = sessionSeconds;
    }
    // Loses a battle and goes on to the lobby. Returns whether an interstitial came in between.
    bool MeetsInterstitial() {
        const int gold = Gold();
        Lose();
        game.Tap("LoseWindow/Next");
        game.RunFrames(2);
        const bool isShown = game.Find("Advertisement");
        if (isShown) FinishAd();
        game.RunUntilState(Identifiers::WaitForStartBattleState);
        EXPECT_EQ(Gold(), gold + 30);
        return isShown;
    }
};

class RewardButtonTest : public PlacementsTest {
protected:
    // Presses the button once for each way in which an ad can come to nothing, and then watches one to its end.
    void ExpectPaysOnlyForAFinishedAd(std::string_view button, const std::function<bool()>& isPaid) {
        for (const Outcome outcome : {Outcome::NoneLoaded, Outcome::DisplayError, Outcome::Closed, Outcome::Finished}) {
            Sdk().settings.outcome = outcome;
            game.Tap(button);
            game.RunFrames(10);
            EXPECT_EQ(isPaid(), outcome == Outcome::Finished) << static_cast<int>(outcome);
            EXPECT_FALSE(IsMuted());
            EXPECT_GT(foundation::Clock::DeltaTime(), 0);
        }
        EXPECT_EQ(game.Complaints(), ": [Cor Vane] Some problem with connection.\n");
    }
};

TEST_F(RewardButtonTest, DoublesTheGoldOfALostBattle) {
    game.Start();
    Lose();
    ExpectPaysOnlyForAFinishedAd("LoseWindow/Double", [&] { return Gold() > 30; });
    game.RunUntilState(Identifiers::WaitForStartBattleState);
    EXPECT_EQ(Gold(), 60);
}

TEST_F(RewardButtonTest, GivesEnergyInBattle) {
    game.Start({}, Identifiers::BattleState);
    game.RunFrames(2);
    const auto& energy = game.Single<PlayerEnergyComponent>();
    ExpectPaysOnlyForAFinishedAd("BattleWindow/EnergyReward", [&] { return energy.Value() > 0; });
    EXPECT_EQ(energy.Value(), game.Single<EnergyRewardBonusComponent>().GetBonusValue());
}

TEST_F(RewardButtonTest, GivesGoldInTheLobby) {
    game.Start();
    game.RunFrames(2);
    ExpectPaysOnlyForAFinishedAd("LobbyUI/FreeGold", [&] { return Gold() > 0; });
    game.Run(3);
    EXPECT_EQ(Gold(), 500);
}

TEST_F(PlacementsTest, ShowNoInterstitialInTheFirstTenMinutesOrTwiceWithinFive) {
    game.Start();
    PlayFor(580, 580);
    EXPECT_FALSE(MeetsInterstitial());
    PlayFor(5000, 280);
    EXPECT_FALSE(MeetsInterstitial()) << "nor at the beginning of a later session";
    PlayFor(601, 601);
    EXPECT_TRUE(MeetsInterstitial());
    EXPECT_FALSE(MeetsInterstitial());
    game.Engine().RunFrame(AdsManager::CooldownLeft() - 10);
    EXPECT_FALSE(MeetsInterstitial());
    game.Engine().RunFrame(10);
    EXPECT_TRUE(MeetsInterstitial());
    EXPECT_EQ(game.Single<InterstitialInfoComponent>().InterAdsShowed, 2);
    EXPECT_EQ(AdsManager::GetCooldownBetweenInters(), 300);
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(PlacementsTest, AnswerARefusedRequestWithoutDisturbingTheRunningAd) {
    game.Start();
    std::vector<std::string> answers;
    const auto request = [&](std::string name) {
        game.World().Command(ShowRewardedAdCommand{
            0, [&, name](bool isEarned) { answers.push_back(name + (isEarned ? " paid" : " refused")); }});
        game.RunFrames(2);
    };
    request("first");
    request("second");
    FinishAd();
    EXPECT_THAT(answers, ElementsAre("second refused", "first paid"));
}

TEST_F(PlacementsTest, KeepTheGameMutedForAnAdThatIsRequestedInsideACallback) {
    game.Start();
    std::vector<bool> answers;
    const auto showInterstitial = [&](bool isEarned) {
        answers.push_back(isEarned);
        game.World().Command(ShowInterAdCommand{0, [&](bool isClosed) { answers.push_back(isClosed); }});
    };
    game.World().Command(ShowRewardedAdCommand{0, showInterstitial});
    FinishAd();
    ASSERT_TRUE(game.Find("Advertisement"));
    EXPECT_TRUE(IsMuted());
    FinishAd();
    EXPECT_FALSE(IsMuted());
    EXPECT_THAT(answers, ElementsAre(true, true));
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(PlacementsTest, TakeAPanelThatIsMissingOrHasNoButtonForAFailedDisplay) {
    for (const std::string panel : {"Advertisment", "TowerBlockView"}) {
        SCOPED_TRACE(panel);
        foundation::WriteFile(game.Folder() / "services.json", R"({"adPanel": ")" + panel + R"("})");
        game.Start();
        PlayFor(1e6f, 1e6f);
        EXPECT_FALSE(MeetsInterstitial());
        EXPECT_TRUE(game.log.Has(Level::Error, panel));

        Lose();
        game.Tap("LoseWindow/Double");
        game.RunFrames(5);
        EXPECT_GT(foundation::Clock::DeltaTime(), 0);
        EXPECT_FALSE(IsMuted());
        EXPECT_TRUE(game.Find("LoseWindow/Next"));
    }
}

TEST_F(PlacementsTest, SurviveAWindowThatClosesWhileItsAdRuns) {
    const auto resetDuringAdOf = [&](std::string_view button) {
        game.RunFrames(2);
        game.Tap(button);
        game.RunFrames(2);
        game.World().Command(ForceGameStateTransitionGlobalCommand{Identifiers::ResetLocationState});
        game.RunFrames(10);
        FinishAd();
        game.RunUntilState(Identifiers::WaitForStartBattleState);
        game.Run(3);
        EXPECT_FALSE(IsMuted()) << button;
        EXPECT_GT(foundation::Clock::DeltaTime(), 0) << button;
    };
    game.Start({}, Identifiers::BattleState);
    resetDuringAdOf("BattleWindow/EnergyReward");
    EXPECT_EQ(game.Single<PlayerEnergyComponent>().Value(), 0);
    Lose();
    resetDuringAdOf("LoseWindow/Double");
    EXPECT_EQ(Gold(), 30);
    resetDuringAdOf("LobbyUI/FreeGold");
    EXPECT_EQ(Gold(), 530);
    EXPECT_EQ(game.Complaints(), "");
}

// An ad covers the game only a frame after its request, so a second button can still be pressed.
TEST_F(PlacementsTest, PayTheFirstOfTwoRequestsInOneFrame) {
    game.Start();
    std::vector<std::string> answers;
    for (const std::string asker : {"first", "second"})
        game.World().Command(Commands::ShowRewardedAdCommand{
            0, [&answers, asker](bool isEarned) { answers.push_back(asker + (isEarned ? " paid" : " refused")); }});
    game.RunFrames(2);
    FinishAd();
    EXPECT_THAT(answers, ElementsAre("second refused", "first paid"));
    EXPECT_FALSE(IsMuted());
    EXPECT_EQ(game.Complaints(), "");
}

TEST_F(PlacementsTest, GoOnAfterAListenerThatThrows) {
    game.Start();
    auto& ads = AdsManager::Instance();
    const auto fail = [](auto&&...) { throw std::runtime_error("a faulty listener"); };
    std::vector<foundation::Subscription> faults;
    for (auto* const event : {&ads.OnAdAvailable, &ads.OnAdStarted, &ads.OnAdShown})
        faults.push_back(event->Subscribe(fail));
    faults.push_back(ads.OnAdDisplayError.Subscribe(fail));

    std::vector<bool> answers;
    for (const Outcome outcome : {Outcome::DisplayError, Outcome::Finished}) {
        Sdk().settings.outcome = outcome;
        game.World().Command(ShowRewardedAdCommand{0, [&](bool isEarned) { answers.push_back(isEarned); }});
        game.RunFrames(10);
        EXPECT_FALSE(IsMuted());
    }
    EXPECT_THAT(answers, ElementsAre(false, true));
    EXPECT_TRUE(game.log.Has(Level::Error, "a faulty listener"));
}

TEST_F(PlacementsTest, MuteTheGameForFullScreenAdsOnly) {
    game.Start();
    const auto banner = std::make_shared<Ostrel::AdInfo>("banner", Ostrel::EAdType::BANNER);
    AdsManager::Instance().OnAdStarted.Invoke(banner);
    EXPECT_FALSE(IsMuted());
    game.World().Command(ShowRewardedAdCommand{});
    AdsManager::Instance().OnAdShown.Invoke(banner);
    EXPECT_TRUE(IsMuted());
    FinishAd();
    EXPECT_FALSE(IsMuted());
}

}   // namespace
