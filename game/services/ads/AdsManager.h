#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/service/Ads.h"
#include "foundation/Task.h"
#include "game/services/Names.h"
#include "game/services/ads/AdInfo.h"

#include <functional>
#include <vector>

namespace Ostrel {

class AppLovinComp;

// The one way to show advertisements. It stands beside an AppLovinComp, on an object that outlives scenes.
//
// A request is answered at once with a code. Only after OK is the callback called, when the ad ends, and only if the
// instigator, any object of the caller's, still exists then. A rewarded ad answers whether the reward was earned. An
// interstitial always answers true, even if it could not be displayed.
class AdsManager final : public BehaviourOf<AdsManager> {
public:
    using Callback = std::function<void(bool)>;
    using Instigator = Handle<SceneObject>;
    static constexpr std::string_view Version = "1.2.9";

    static FieldTable Fields();
    void OnCreated() override;
    void OnDestroyed() override { mediationEvents.clear(); }
    void InitApplovin();   // for a manager that does not initialise itself

    static bool Exist() { return static_cast<bool>(instance); }
    static AdsManager& Instance();   // if there is none, logs an error and makes one that refuses every request
    static bool Ready();
    static void Destroy(bool isImmediate = false);

    static EResultCode ShowRewarded(Instigator instigator, Callback callback, const std::string& placement = "none");
    static EResultCode ShowInter(Instigator instigator, Callback callback, const std::string& placement = "none");
    static EResultCode ShowInter(const std::string& placement) { return ShowInter(nullptr, nullptr, placement); }
    // Ignores the switch and the cooldown.
    static EResultCode ShowInterForced(Instigator instigator, Callback callback, const std::string& placement = "none");
    // These fall back on the other kind of ad if none of the wanted kind is loaded. True if an ad is being shown.
    static bool ShowRewardedWithSubstitution(Instigator instigator, Callback callback, const std::string& placement);
    static bool ShowInterWithSubstitution(Instigator instigator, Callback callback, const std::string& placement);
    static bool HasLoadedAd(EAdType type);

    static void ToggleBanner(bool isShown, BannerPosition position = BannerPosition::BottomCentre);
    static void CancelAllAds(bool bDisableInters = true, bool bDisableBanners = true);   // for the rest of the run

    // The cooldown of interstitials runs in game time, from the end of any full-screen ad.
    static float CooldownLeft();
    static int GetCooldownBetweenInters() { return instance ? instance->CooldownBetweenInterstitials : 0; }
    static void RestartInterstitialCooldown();

    static bool IsGDPR();
    static void ShowCMPFlow();   // shows the consent form again

    AdEvent<> OnAdsManagerInitialized, OnNewRewardedLoaded;
    AdEvent<SharedAdInfo> OnAdStarted, OnAdAvailable, OnAdShown;   // banners raise these too
    AdEvent<const AdRecord*, const AdError*, SharedAdInfo> OnAdDisplayError;

    bool bInitializeOnStart = true;
    int CooldownBetweenInterstitials = 30;   // seconds
    bool bCanShowBanner = true, bIntersOn = true;

private:
    // A full-screen ad, from its request to its end.
    struct Showing {
        std::shared_ptr<AdInfo> CurrentAdInfo;
        Instigator AdsInstigatorObj;
        Callback CallbackPending;
    };

    static bool ExistOrComplain();
    bool IsLoaded(EAdType type) const;
    bool IsOnCooldown() const;
    EResultCode Show(EAdType type, Instigator instigator, Callback callback, const std::string& placement);
    void Display(EAdType type);
    void OnRewardedFinished(bool isGranted);
    void OnInterDismissed();
    void OnDisplayError(const AdRecord& ad, const AdError& error, EAdType type);
    void OnBannerLoaded(bool isLoaded);
    SharedAdInfo BannerInfo(std::string availability) const;
    static foundation::Task<> CheckConnection(Handle<AdsManager> self);

    inline static Handle<AdsManager> instance;
    Handle<AppLovinComp> AppLovin;
    Showing showing;
    float LastInterShown = 0;
    bool bHasInternet = true, bReady = false;
    std::vector<Subscription> mediationEvents;
};

}   // namespace Ostrel
