/*
 * Starts the mediation service and turns its callbacks into this component's events. Init waits
 * for the service to start, and then each format that is switched on subscribes its handlers
 * before it asks for its first ad. From there the full-screen formats keep themselves supplied: a
 * failed load is repeated after a pause, and an ad that was hidden or could not be displayed is
 * followed by the next load. ShowedInfo ties the rewarded callbacks together, as it marks an ad
 * whose result has not been reported.
 */
#include "game/services/ads/AppLovinComp.h"

#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "game/services/ads/MAXCustomSettings.h"
#include "game/services/analytics/AnalyticsManager.h"

namespace Ostrel {

namespace {

constexpr float secondsBeforeRetry = 3;

Ads& Sdk() { return Services::Current().ads; }

// An empty setting is logged and leaves id as it was.
void TakeUnitId(std::string& id, const std::string& setting, const std::string& format) {
    if (setting.empty())
        Log::Error("[Corvane] " + format + " ID in Settings is Empty!");
    else
        id = setting;
}

void InitAnalytics() {
    using CorvaneAnalytics::AnalyticsManager;
    if (!AnalyticsManager::Exist())
        Log::Error("[Corvane] Error in initializing Analytics! It doesn't exist on Scene!");
    else if (AnalyticsManager::Instance().bUseAutoInit)
        AnalyticsManager::Instance().Init();
}

}   // namespace

FieldTable AppLovinComp::Fields() { return foundation::TableOf<&AppLovinComp::bShowDebug>(); }

// The handlers hold a bare this, so all three groups of subscriptions must end with the component.
void AppLovinComp::OnDestroyed() {
    UnsubscribeAll();
    bannerCallbacks.clear();
    sdkStarted.End();
}

void AppLovinComp::Init(const MAXCustomSettings& settings) {
    // Only the address is kept, and the format setup and first loads read through it later, so the
    // settings must still exist then.
    Settings = &settings;
    if (settings.sdkKey.empty()) return Log::Error("[Corvane] Cant init SDK with a null SDK key!");
    // Subscribed before Start, so that the start cannot be missed however soon it is reported.
    sdkStarted = Sdk().started.Subscribe([this] { OnSdkInitialized(); });
    Sdk().Start(settings.sdkKey);
    Sdk().isVerbose = bShowDebug;
}

void AppLovinComp::OnSdkInitialized() {
    if (Settings->bShowMediationDebugger) Sdk().ShowDebugger();
    if (Settings->bUseBanners) InitializeBannerAds();
    if (Settings->bUseRewardeds) InitializeRewardedAds();
    if (Settings->bUseInters) InitializeInterstitialAds();
    Log::Info("[Corvane] The mediation SDK is initialized");
    InitAnalytics();
    // Set last: until here IsReady answers false and ShowBanner does nothing, though the first
    // loads have already been asked for.
    bInitialized = true;
}

bool AppLovinComp::IsReady(bool isRewarded) const {
    return bInitialized && Sdk().IsReady(isRewarded ? RewardedID : InterstitialID);
}

void AppLovinComp::ShowRewarded() {
    if (IsReady(true)) Sdk().Show(AdFormat::Rewarded, RewardedID);
}

bool AppLovinComp::ShowInterstitial() {
    if (!IsReady(false)) return false;
    Sdk().Show(AdFormat::Interstitial, InterstitialID);
    return true;
}

// Takes the same way as a real end, so the manager's handler for finished ads also clears a
// request whose display failed.
void AppLovinComp::CancelRewardedAd() { FinishRewardedAd(false); }

void AppLovinComp::FinishRewardedAd(bool isGranted) {
    onFinishAdsEvent.Invoke(isGranted);
    ShowedInfo.reset();
}

void AppLovinComp::ShowBanner(bool isShown, BannerPosition position) {
    if (!bInitialized) return;
    if (!isShown) return Sdk().HideBanner();
    Sdk().MoveBanner(position);
    Sdk().ShowBanner();
}

void AppLovinComp::InitializeBannerAds() {
    AdCallbacks& banner = Sdk().Of(AdFormat::Banner);
    bannerCallbacks.push_back(banner.loaded.Subscribe([this](const std::string& id, const AdRecord& ad) {
        LogDebug("OnBannerAdLoadedEvent invoked. " + id + ", " + ad.Text());
        onBannerLoadedEvent.Invoke(id, &ad, nullptr);
    }));
    // A failed banner is only reported; unlike for the full-screen formats, no retry is started
    // here.
    bannerCallbacks.push_back(banner.loadFailed.Subscribe([this](const std::string& id, const AdError& error) {
        LogDebug("OnBannerAdLoadFailedEvent invoked. " + id + ", " + error.Text());
        onBannerLoadedEvent.Invoke(id, nullptr, &error);
    }));
    bannerCallbacks.push_back(banner.revenuePaid.Subscribe([this](const std::string& id, const AdRecord& ad) {
        LogDebug("OnBannerAdRevenuePaidEvent invoked. " + id + ", " + ad.Text());
        onBannerRevenueEvent.Invoke(id, ad);
    }));
    TakeUnitId(BannerID, Settings->BannerID, "Banner");
    Sdk().CreateBanner(BannerID, BannerPosition::BottomCentre);
    Sdk().SetBannerBackground(Settings->BannerBackground);
    OnBannerInitialized.Invoke();
}

void AppLovinComp::InitializeRewardedAds() {
    AdCallbacks& rewarded = Sdk().Of(AdFormat::Rewarded);
    const auto on = [this](auto& event, auto handler) { fullScreenCallbacks.push_back(event.Subscribe(handler)); };
    on(rewarded.loaded, [this](const std::string&, const AdRecord& ad) {
        onAdLoadedEvent.Invoke(true);
        ShowedInfo = ad;
        LogDebug("OnRewardedAdLoadedEvent invoked");
    });
    on(rewarded.loadFailed, [this](const std::string&, const AdError&) {
        RetryLoad(this, &AppLovinComp::LoadRewardedAd).Forget();
        LogDebug("OnRewardedAdLoadFailedEvent invoked");
    });
    on(rewarded.displayed, [this](const std::string&, const AdRecord& ad) {
        LogDebug("OnRewardedAdDisplayedEvent invoked");
        // Set again, so that the ad on screen has a record even if the field was cleared since
        // loading.
        ShowedInfo = ad;
    });
    // The service reports the reward before it reports the ad hidden, so a watched ad has already finished here.
    on(rewarded.hidden, [this](const std::string&, const AdRecord&) {
        LogDebug("OnRewardedAdDismissedEvent invoked");
        // A record that is still there means that no result was reported. For an ad closed early
        // this reports false; after a reward, FinishRewardedAd(true) has emptied the field, and
        // the ad is not reported twice.
        if (ShowedInfo) FinishRewardedAd(false);
        // Comes after the test above, because the loaded handler writes the next ad into
        // ShowedInfo.
        LoadRewardedAd();
    });
    on(rewarded.displayFailed, [this](const std::string&, const AdError& error, const AdRecord& ad) {
        LogDebug("OnRewardedAdFailedToDisplayEvent invoked");
        onErrorEvent.Invoke(ad, error, EAdType::REWARDED);
        ShowedInfo.reset();
        LoadRewardedAd();
    });
    on(rewarded.rewardReceived, [this](const std::string&, const AdReward&, const AdRecord&) {
        LogDebug("OnRewardedAdReceivedRewardEvent invoked");
        // A reward counts only while a record is held, so a repeated one is not granted after the
        // first has emptied the field.
        FinishRewardedAd(ShowedInfo.has_value());
    });
    LoadRewardedAd();
}

void AppLovinComp::InitializeInterstitialAds() {
    AdCallbacks& interstitial = Sdk().Of(AdFormat::Interstitial);
    const auto on = [this](auto& event, auto handler) { fullScreenCallbacks.push_back(event.Subscribe(handler)); };
    on(interstitial.loaded, [this](const std::string&, const AdRecord&) { onAdLoadedEvent.Invoke(false); });
    on(interstitial.loadFailed, [this](const std::string&, const AdError&) {
        RetryLoad(this, &AppLovinComp::LoadInterstitial).Forget();
        Log::Warning("OnInterstitialFailedEvent");
    });
    on(interstitial.hidden, [this](const std::string&, const AdRecord&) {
        LogDebug("OnInterstitialDismissedEvent invoked");
        // Interstitials keep no record that a new load could overwrite, so the next one can be
        // asked for before the end is reported.
        LoadInterstitial();
        onInterDismissedEvent.Invoke();
    });
    on(interstitial.displayFailed, [this](const std::string&, const AdError& error, const AdRecord& ad) {
        LogDebug("OnInterstitialFailedToDisplayEvent invoked");
        LoadInterstitial();
        onErrorEvent.Invoke(ad, error, EAdType::INTER);
        Log::Warning("InterstitialFailedToDisplayEvent");
    });
    LoadInterstitial();
}

void AppLovinComp::LoadInterstitial() {
    // The flag is true only for the first call, so the unit is taken, and an empty setting logged,
    // just once; reloads and retries reuse InterstitialID.
    if (std::exchange(isFirstLoad_inter, false)) TakeUnitId(InterstitialID, Settings->InterstitialID, "Interstitial");
    Sdk().Load(AdFormat::Interstitial, InterstitialID);
}

void AppLovinComp::LoadRewardedAd() {
    if (std::exchange(isFirstLoad_rew, false)) TakeUnitId(RewardedID, Settings->RewardedID, "Rewarded");
    Sdk().Load(AdFormat::Rewarded, RewardedID);
}

// The component may be gone after the 3 seconds, so the coroutine is static and tests a handle
// before the call. A load that fails again comes back here through the loadFailed handler, with
// the same pause and no limit on the attempts.
foundation::Task<> AppLovinComp::RetryLoad(Handle<AppLovinComp> self, void (AppLovinComp::*load)()) {
    co_await foundation::Delay(secondsBeforeRetry);
    if (self) (self.get()->*load)();
}

void AppLovinComp::LogDebug(const std::string& line) const {
    if (bShowDebug) Log::Info(line);
}

}   // namespace Ostrel
