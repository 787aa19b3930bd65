// The ads manager and its mediation component, without the game's systems.
#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Scene.h"
#include "engine/service/Services.h"
#include "game/services/ads/AdsManager.h"
#include "game/services/ads/AppLovinComp.h"
#include "game/services/ads/MAXCustomSettings.h"
#include "game/services/ads/SampleControls.h"
#include "game/services/ads/UIUMPSettingsButton.h"
#include "game/services/analytics/AnalyticsManager.h"
#include "game/services/analytics/AppMetricaComp.h"
#include "game/services/analytics/AppsFlyerComp.h"
#include "tests/TestData.h"

#include <gmock/gmock.h>

using namespace CorvaneAnalytics;
using enum EResultCode;
using enum AdSettings::Outcome;
using enum Log::Level;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class AdsManagerTest : public testing::Test {
protected:
    template <class... Behaviours> static SceneObject& Create() {
        SceneObject& object = Scene::Current().Create("Object");
        object.SetActive(false);
        (object.Add<Behaviours>(), ...);
        object.SetActive(true);
        return object;
    }
    void Start() {
        sdk.settings.outcome = Finished;
        Create<AnalyticsManager, AppMetricaComp, AppsFlyerComp>();
        AdsManager& ads = *Create<AdsManager, AppLovinComp>().Get<AdsManager>();
        Hear(ads.OnAdAvailable, "available");
        Hear(ads.OnAdStarted, "started");
        Hear(ads.OnAdShown, "shown");
        Settle();
    }
    void Hear(Event<SharedAdInfo>& event, std::string name) {
        event
            .Subscribe(
                [this, name](SharedAdInfo ad) { heard.push_back(name + " " + ad->Placement + " " + ad->Availability); })
            .Forget();
    }
    void Settle() { engine.RunFrames(6); }
    static MAXCustomSettings& Settings() { return const_cast<MAXCustomSettings&>(MAXCustomSettings::Load()); }

    Log::Capture log;
    std::vector<std::string> heard;
    std::vector<bool> answers;
    const AdsManager::Callback answer = [this](bool value) { answers.push_back(value); };
    Engine engine{{.assets = SOURCE_FOLDER "/assets", .frameTime = 0.125f}};
    Ads& sdk = Services::Current().ads;
    Handle<SceneObject> caller = &Create();
};

TEST_F(AdsManagerTest, AnswersARewardedAdOnceByHowItEnded) {
    Start();
    for (const auto outcome : {Finished, Closed, DisplayError}) {
        answers.clear();
        heard.clear();
        sdk.settings.outcome = outcome;
        EXPECT_EQ(AdsManager::ShowRewarded(caller, answer, "p"), OK);
        Settle();
        EXPECT_THAT(answers, ElementsAre(outcome == Finished));
        EXPECT_THAT(heard, ElementsAre("available p available", "started p available",
                                       outcome == Finished ? "shown p watched" : "shown p canceled"));
        EXPECT_EQ(AdsManager::ShowInter("p"), ON_COOLDOWN);
    }
}

TEST_F(AdsManagerTest, AllowsAnInterstitialOnlyAfterTheWholeCooldown) {
    Start();
    sdk.settings.outcome = DisplayError;
    EXPECT_EQ(AdsManager::ShowInter(caller, answer), OK);
    engine.RunFrames(1);
    EXPECT_THAT(answers, ElementsAre(true)) << "a failed interstitial counts as closed";
    engine.RunFrames(30 * 8);
    EXPECT_EQ(AdsManager::CooldownLeft(), 0);
    EXPECT_EQ(AdsManager::ShowInter("p"), ON_COOLDOWN);
    EXPECT_FALSE(AdsManager::HasLoadedAd(EAdType::INTER));
    engine.RunFrames(1);
    EXPECT_TRUE(AdsManager::HasLoadedAd(EAdType::INTER));
    AdsManager::CancelAllAds();
    EXPECT_EQ(AdsManager::ShowInter("p"), ADS_FREE);
    EXPECT_EQ(AdsManager::ShowInterForced(caller, answer), OK);
}

TEST_F(AdsManagerTest, RetriesAFailedDisplayWithAnotherLoadedAd) {
    Start();
    sdk.Load(AdFormat::Rewarded, Settings().RewardedID);
    Settle();
    sdk.settings.outcome = DisplayError;
    AdsManager::ShowRewarded(caller, answer, "p");
    engine.RunFrames(1);
    sdk.settings.outcome = Finished;
    Settle();
    EXPECT_THAT(answers, ElementsAre(true));
    EXPECT_THAT(heard,
                ElementsAre("available p available", "started p available", "available p waited", "shown p watched"));

    sdk.settings = {.outcome = DisplayError, .displayError = AdError::ActivitiesNotKept};
    heard.clear();
    AdsManager::ShowRewarded(caller, answer, "p");
    Settle();
    EXPECT_THAT(heard, ElementsAre("available p available", "started p available", "shown p canceled"));
}

TEST_F(AdsManagerTest, KeepsAnAdThatIsRequestedInsideACallback) {
    Start();
    AdsManager::ShowInter(caller, [&](bool) { AdsManager::ShowRewarded(caller, answer, "second"); }, "first");
    engine.RunFrames(12);
    EXPECT_THAT(answers, ElementsAre(true));
    EXPECT_THAT(heard, testing::IsSupersetOf({"shown first available", "shown second watched"}));
}

TEST_F(AdsManagerTest, EndsAnAdWithoutCallingBackADestroyedInstigator) {
    Start();
    AdsManager::ShowRewarded(caller, answer, "p");
    caller->Destroy();
    Settle();
    EXPECT_THAT(answers, IsEmpty());
    EXPECT_EQ(heard.back(), "shown p watched");
    EXPECT_TRUE(log.Has(Error, "Ads Instigator was destroyed or nulled"));
}

TEST_F(AdsManagerTest, LoadsAgainThreeSecondsAfterAFailure) {
    Start();
    AdsManager::ShowRewarded(caller, answer);
    engine.RunFrames(1);
    sdk.settings.outcome = NoneLoaded;
    Settle();
    sdk.settings.outcome = Finished;
    EXPECT_EQ(AdsManager::ShowRewarded(caller, answer), NOT_LOADED);
    engine.RunFrames(2 * 8);
    EXPECT_TRUE(log.Has(Warning, "Some problem with connection."));
    EXPECT_FALSE(AdsManager::HasLoadedAd(EAdType::REWARDED));
    engine.RunFrames(8);
    EXPECT_TRUE(AdsManager::HasLoadedAd(EAdType::REWARDED));
}

TEST_F(AdsManagerTest, SubstitutesTheOtherKindOfAd) {
    Settings().bUseRewardeds = false;
    Start();
    AdsManager::CancelAllAds();
    EXPECT_FALSE(AdsManager::ShowRewardedWithSubstitution(nullptr, answer, "p"));
    EXPECT_FALSE(AdsManager::ShowInterWithSubstitution(caller, answer, "p"));
    EXPECT_TRUE(AdsManager::ShowRewardedWithSubstitution(caller, answer, "p"));
    EXPECT_THAT(heard, testing::Contains("started p_i available"));
}

TEST_F(AdsManagerTest, ShowsABannerUntilAdsAreCancelled) {
    Settings().bUseBanners = true;
    Start();
    const std::size_t withoutBanner = Scene::Current().ObjectCount();
    AdsManager::ToggleBanner(true);
    Settle();
    EXPECT_GT(Scene::Current().ObjectCount(), withoutBanner);
    EXPECT_THAT(heard, ElementsAre("available banner available", "started banner available", "shown banner available"));
    AdsManager::CancelAllAds();
    AdsManager::ToggleBanner(true);
    Settle();
    EXPECT_EQ(Scene::Current().ObjectCount(), withoutBanner);
}

TEST_F(AdsManagerTest, RefusesRequestsWithoutAManagerOrItsMediation) {
    EXPECT_EQ(AdsManager::ShowRewarded(caller, answer), ERROR);
    AdsManager::Instance();
    Settle();
    EXPECT_FALSE(AdsManager::Ready());
    EXPECT_EQ(AdsManager::ShowRewarded(caller, answer), NOT_LOADED);
    EXPECT_EQ(AdsManager::ShowInter(caller, answer), NOT_LOADED);
    AdsManager::ToggleBanner(true);
    EXPECT_FALSE(Create<AdsManager>().IsAlive());
    EXPECT_TRUE(log.Has(Error, "Two AdsManagers at the same time!"));
    AdsManager::Destroy();
    EXPECT_FALSE(AdsManager::Exist());
    Settle();
    EXPECT_THAT(answers, IsEmpty());
}

TEST_F(AdsManagerTest, IsNeverReadyWithoutAKey) {
    Settings().sdkKey.clear();
    Start();
    EXPECT_FALSE(AdsManager::Ready());
    EXPECT_TRUE(log.Has(Error, "Cant init SDK with a null SDK key!"));
}

TEST_F(AdsManagerTest, StartsAnalyticsOnce) {
    AnalyticsManager::CustomEvent("early", {});
    EXPECT_TRUE(log.Has(Error, "Analytics Manager doesn't exist!"));
    Start();
    EXPECT_TRUE(log.Has(Info, "AppsFlyer is INITIALIZED!"));
    AnalyticsManager::Instance().Init();
    EXPECT_TRUE(log.Has(Error, "for the second time"));
}

TEST_F(AdsManagerTest, OffersTheConsentButtonOnlyInTheConsentRegion) {
    Start();
    EXPECT_FALSE((Create<Button, Dunefold::UIUMPSettingsButton>().IsActive()));
    sdk.settings.region = ConsentRegion::Gdpr;
    EXPECT_TRUE((Create<Button, Dunefold::UIUMPSettingsButton>().IsActive()));
}

TEST_F(AdsManagerTest, SampleButtonsAreLockedWhileTheirAdRuns) {
    Start();
    for (Button* const button :
         {Create<Button, InterstitialButton>().Get<Button>(), Create<Button, AdButton>().Get<Button>()}) {
        button->OnClick();
        EXPECT_FALSE(button->isInteractable);
        Settle();
        EXPECT_TRUE(button->isInteractable);
    }
    EXPECT_TRUE(log.Has(Info, "Give reward to user!"));
}

TEST(AdSettingsFile, IsNeverQuotedInAnError) {
    const std::pair<std::string, const char*> cases[] = {{R"({"sdkKey": "7e777)"
                                                          "\n}",
                                                          "line 2"},
                                                         {R"({"sdkKey": "7e777" x})", "line 1"},
                                                         {R"({"sdkKey": 7e777})", "too large"},
                                                         {R"({"sdkKey": "", "7e777": ""})", "MAXCustomSettings[1]"},
                                                         {R"({"type": "7e777"})", "type"},
                                                         {R"({"BannerBackground": "7e777"})", "BannerBackground"}};
    for (const auto& [settings, place] : cases) {
        const TemporaryFolder folder;
        folder.Write("ad-settings.json", R"({"MAXCustomSettings": )" + settings + "}");
        using namespace testing;
        EXPECT_THAT([&] { engine::Assets(folder.path).Load<MAXCustomSettings>("MAXCustomSettings"); },
                    ThrowsMessage<foundation::DataError>(
                        AllOf(HasSubstr("ad-settings.json"), HasSubstr(place), Not(HasSubstr("7e777")))));
    }
}

TEST(LatencyRange, HasExclusiveUpperBounds) {
    const std::pair<int, const char*> cases[] = {{-5, "<1"},     {1000, "1-5"},        {5999, "1-5"},
                                                 {6000, "5-10"}, {179'999, "120-180"}, {180'000, ">180"}};
    for (const auto& [milliseconds, range] : cases) EXPECT_EQ(AppMetricaComp::GetLatencyRange(milliseconds), range);
}

}   // namespace
