#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/service/Ads.h"
#include "foundation/Task.h"
#include "game/services/Names.h"
#include "game/services/ads/AdInfo.h"

#include <optional>
#include <vector>

namespace Ostrel {

class MAXCustomSettings;

// Stands between the ads manager and the mediation service. It starts the service, keeps one rewarded ad and one
// interstitial loading at all times, and turns the service's callbacks into the few events below.
class AppLovinComp final : public BehaviourOf<AppLovinComp> {
public:
    static FieldTable Fields();
    void OnDestroyed() override;

    void Init(const MAXCustomSettings& settings);
    bool IsInitialized() const { return bInitialized; }   // until then nothing is ready and nothing is shown

    bool IsReady(bool isRewarded) const;
    void ShowRewarded();
    bool ShowInterstitial();
    void CancelRewardedAd();
    void CancelInterAd() { onInterDismissedEvent.Invoke(); }
    void ShowBanner(bool isShown, BannerPosition position = BannerPosition::BottomCentre);

    void InitializeBannerAds();
    void InitializeRewardedAds();
    void InitializeInterstitialAds();
    void UnsubscribeAll() { fullScreenCallbacks.clear(); }   // the banner's callbacks stay

    AdEvent<bool> onFinishAdsEvent;   // true if the reward was granted
    AdEvent<const AdRecord&, const AdError&, EAdType> onErrorEvent;
    AdEvent<> onInterDismissedEvent, OnBannerInitialized;
    AdEvent<bool> onAdLoadedEvent;                                                      // true for a rewarded ad
    AdEvent<const std::string&, const AdRecord*, const AdError*> onBannerLoadedEvent;   // one of the two is null
    AdEvent<const std::string&, const AdRecord&> onBannerRevenueEvent;

    bool bShowDebug = false;

private:
    void OnSdkInitialized();
    void LoadInterstitial();
    void LoadRewardedAd();
    static foundation::Task<> RetryLoad(Handle<AppLovinComp> self, void (AppLovinComp::*load)());
    void FinishRewardedAd(bool isGranted);
    void LogDebug(const std::string& line) const;

    const MAXCustomSettings* Settings = nullptr;
    std::optional<AdRecord> ShowedInfo;   // the rewarded ad that is loaded or on screen, until it has finished
    std::string RewardedID = "empty", BannerID = "empty", InterstitialID = "empty";
    bool bInitialized = false;
    bool isFirstLoad_inter = true, isFirstLoad_rew = true;
    Subscription sdkStarted;
    std::vector<Subscription> bannerCallbacks, fullScreenCallbacks;
};

}   // namespace Ostrel
