/*
 * Static calls go to a single instance, which records a full-screen request in showing, tells its
 * listeners and passes the display to AppLovinComp. The end comes back as an event of that
 * component. A finished rewarded ad or a dismissed interstitial empties showing, which frees the
 * manager for the next request; a display error either displays again or cancels, and so ends in
 * one of those two. Both ends can restart the interstitial cooldown, so a rewarded ad delays the
 * next interstitial too.
 */
#include "game/services/ads/AdsManager.h"

#include "engine/scene/Scene.h"
#include "engine/service/Services.h"
#include "engine/service/Web.h"
#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "game/services/ads/AppLovinComp.h"
#include "game/services/ads/MAXCustomSettings.h"

namespace Ostrel {

using enum EAdType;
using enum EResultCode;

namespace {

float Now() { return static_cast<float>(foundation::Clock::Time()); }

}   // namespace

FieldTable AdsManager::Fields() {
    return foundation::TableOf<&AdsManager::bInitializeOnStart, &AdsManager::CooldownBetweenInterstitials,
                               &AdsManager::bCanShowBanner, &AdsManager::bIntersOn>();
}

// ---- life ----

void AdsManager::OnCreated() {
    // The first manager stays in charge. A second one removes its object and returns before it
    // takes over instance or subscribes to anything.
    if (instance) {
        Object().Destroy();
        return Log::Error("[Cor Vane] Two AdsManagers at the same time!");
    }
    instance = this;
    Scene::Current().KeepAcrossScenes(Object());
    AppLovin = Object().Get<AppLovinComp>();
    if (bInitializeOnStart) InitApplovin();
}

void AdsManager::InitApplovin() {
    if (bReady) return;
    // Puts the last interstitial one whole cooldown into the past. With 30 seconds this is -30: at
    // time 1 the difference is 31, more than 30, so the first interstitial need not wait.
    LastInterShown = -static_cast<float>(CooldownBetweenInterstitials);
    if (!AppLovin) return;
    AppLovin->Init(MAXCustomSettings::Load());

    const auto on = [this](auto& event, auto handler) { mediationEvents.push_back(event.Subscribe(handler)); };
    on(AppLovin->onFinishAdsEvent, std::bind_front(&AdsManager::OnRewardedFinished, this));
    on(AppLovin->onAdLoadedEvent, [this](bool isRewarded) {
        if (isRewarded) OnNewRewardedLoaded.Invoke();
    });
    on(AppLovin->onInterDismissedEvent, [this] { OnInterDismissed(); });
    on(AppLovin->onErrorEvent, std::bind_front(&AdsManager::OnDisplayError, this));
    on(AppLovin->onBannerRevenueEvent,
       [this](const std::string&, const AdRecord&) { OnAdShown.Invoke(BannerInfo("available")); });
    on(AppLovin->onBannerLoadedEvent,
       [this](const std::string&, const AdRecord*, const AdError* error) { OnBannerLoaded(!error); });
    // Says only that the events are connected, and keeps a second call from connecting them twice.
    // Ready also asks whether the service has started.
    bReady = true;
    OnAdsManagerInitialized.Invoke();
}

AdsManager& AdsManager::Instance() {
    if (instance) return *instance;
    Log::Error("[Cor Vane] AdsManager wasn't created yet!");
    return Scene::Current().Create("AdsManager").Add<AdsManager>();
}

bool AdsManager::ExistOrComplain() {
    if (!instance) Log::Error("[Cor Vane] Ads Manager doesn't exist!");
    return Exist();
}

bool AdsManager::Ready() {
    return instance && instance->bReady && instance->AppLovin && instance->AppLovin->IsInitialized();
}

void AdsManager::Destroy(bool isImmediate) {
    if (instance) isImmediate ? instance->Object().DestroyAtOnce() : instance->Object().Destroy();
}

// ---- requests ----

EResultCode AdsManager::ShowRewarded(Instigator instigator, Callback callback, const std::string& placement) {
    if (!ExistOrComplain()) return ERROR;
    const EResultCode result = instance->Show(REWARDED, instigator, std::move(callback), placement);
    if (result == NOT_LOADED) CheckConnection(instance).Forget();
    return result;
}

EResultCode AdsManager::ShowInter(Instigator instigator, Callback callback, const std::string& placement) {
    if (!ExistOrComplain()) return ERROR;
    // The order decides the code: a switched-off or cooling interstitial is reported as such even
    // when none is loaded, and then ShowInterWithSubstitution does not fall back.
    if (!instance->bIntersOn) return ADS_FREE;
    if (instance->IsOnCooldown()) return ON_COOLDOWN;
    return instance->Show(INTER, instigator, std::move(callback), placement);
}

EResultCode AdsManager::ShowInterForced(Instigator instigator, Callback callback, const std::string& placement) {
    return instance ? instance->Show(INTER, instigator, std::move(callback), placement) : ERROR;
}

bool AdsManager::ShowRewardedWithSubstitution(Instigator instigator, Callback callback, const std::string& placement) {
    if (!instigator) return false;
    const EResultCode result = ShowRewarded(instigator, callback, placement);
    // Only NOT_LOADED leads to the fallback. The first call got a copy of the callback, so it is
    // still there for the second. The forced call skips the switch and the cooldown, and a
    // placement "shop" becomes "shop_i".
    return (result == NOT_LOADED ? ShowInterForced(instigator, callback, placement + "_i") : result) == OK;
}

bool AdsManager::ShowInterWithSubstitution(Instigator instigator, Callback callback, const std::string& placement) {
    if (!instigator) return false;
    const EResultCode result = ShowInter(instigator, callback, placement);
    return (result == NOT_LOADED ? ShowRewarded(instigator, callback, placement + "_r") : result) == OK;
}

bool AdsManager::HasLoadedAd(EAdType type) {
    if (!instance) return false;
    if (type == BANNER) {
        Log::Error("[Cor Vane] Can't use this for banners!");
        return false;
    }
    // Interstitials must also pass the switch and the cooldown, as in ShowInter. An ad that is
    // still showing is not considered here, though Show would answer ERROR.
    return instance->IsLoaded(type) && (type == REWARDED || (instance->bIntersOn && !instance->IsOnCooldown()));
}

bool AdsManager::IsLoaded(EAdType type) const { return AppLovin && AppLovin->IsReady(type == REWARDED); }

EResultCode AdsManager::Show(EAdType type, Instigator instigator, Callback callback, const std::string& placement) {
    if (!IsLoaded(type)) return NOT_LOADED;
    if (showing.CurrentAdInfo) return ERROR;   // it would take the place of the request that waits for its answer
    const auto info = std::make_shared<AdInfo>(placement, type);
    // Recorded before the listeners and the display run, because the handlers for an error or an
    // end look for the request here.
    showing = {info, instigator, std::move(callback)};
    OnAdAvailable.Invoke(info);
    OnAdStarted.Invoke(info);
    Display(type);
    return OK;
}

void AdsManager::Display(EAdType type) {
    if (type == REWARDED)
        AppLovin->ShowRewarded();
    else
        AppLovin->ShowInterstitial();
}

foundation::Task<> AdsManager::CheckConnection(Handle<AdsManager> self) {
    const bool isOnline = co_await IsOnline(Services::Current().settings.pageAlwaysThere);
    // The manager may have been destroyed during the wait, so the handle is tested before any
    // member is touched.
    if (!self) co_return;
    if (!isOnline) Log::Warning("[Cor Vane] Some problem with connection.");
    self->bHasInternet = isOnline;
    if (const auto info = self->showing.CurrentAdInfo) {
        info->Availability = "not_available";
        info->HasInternet = isOnline;
        self->OnAdAvailable.Invoke(info);
    }
}

// ---- the end of an ad: its state is moved out first, because the callback may ask for the next ad ----

void AdsManager::OnRewardedFinished(bool isGranted) {
    const auto [info, instigator, callback] = std::exchange(showing, {});
    if (!instigator)
        Log::Error("[Cor Vane] Ads Instigator was destroyed or nulled");
    else if (callback)
        Log::Guard("rewarded ad's callback", [&] { callback(isGranted); });
    if (!info) return;
    info->Availability = isGranted ? "watched" : "canceled";
    OnAdShown.Invoke(info);
    RestartInterstitialCooldown();
}

// Runs after a normal dismissal and also through CancelInterAd, when a failed display is given up.
// Nothing here tells the two apart, so both restart the cooldown.
void AdsManager::OnInterDismissed() {
    const auto [info, instigator, callback] = std::exchange(showing, {});
    if (instigator && callback) Log::Guard("interstitial's callback", [&] { callback(true); });
    RestartInterstitialCooldown();
    if (info) OnAdShown.Invoke(info);
}

// Leaves showing in place, because a second attempt belongs to the same request. If none is made,
// the cancel call raises the end event, whose handler empties it: a rewarded ad that fails with
// AlreadyShowing goes through CancelRewardedAd to OnRewardedFinished(false) and ends as
// "canceled".
void AdsManager::OnDisplayError(const AdRecord& ad, const AdError& error, EAdType type) {
    const auto info = showing.CurrentAdInfo;
    OnAdDisplayError.Invoke(&ad, &error, info ? info : std::make_shared<AdInfo>("unknown", type));

    const bool wouldFailAgain = error.code == AdError::AlreadyShowing || error.code == AdError::ActivitiesNotKept;
    // A rewarded ad without a callback has nobody waiting for its answer, so it is not tried
    // again; an interstitial needs only its record.
    const bool isAwaited = info && (type != REWARDED || showing.CallbackPending);
    if (!wouldFailAgain && isAwaited && IsLoaded(type)) {
        info->Availability = "waited";
        OnAdAvailable.Invoke(info);
        Display(type);
    } else if (type == REWARDED) {
        AppLovin->CancelRewardedAd();
    } else {
        AppLovin->CancelInterAd();
    }
}

// ---- banners ----

void AdsManager::ToggleBanner(bool isShown, BannerPosition position) {
    // With bCanShowBanner off, a request to show becomes a request to hide.
    if (ExistOrComplain() && instance->AppLovin)
        instance->AppLovin->ShowBanner(isShown && instance->bCanShowBanner, position);
}

void AdsManager::CancelAllAds(bool bDisableInters, bool bDisableBanners) {
    if (!ExistOrComplain()) return;
    if (bDisableBanners) {
        instance->bCanShowBanner = false;
        ToggleBanner(false);
    }
    if (bDisableInters) instance->bIntersOn = false;
}

void AdsManager::OnBannerLoaded(bool isLoaded) {
    const SharedAdInfo info = BannerInfo(isLoaded ? "available" : "not_available");
    OnAdAvailable.Invoke(info);
    if (isLoaded && bCanShowBanner) OnAdStarted.Invoke(info);
}

SharedAdInfo AdsManager::BannerInfo(std::string availability) const {
    return std::make_shared<AdInfo>("banner", BANNER, bHasInternet, std::move(availability));
}

// ---- cooldown ----

bool AdsManager::IsOnCooldown() const {
    // The limit itself still counts: after an end at 100 with a cooldown of 30, time 130 is on
    // cooldown and 131 is not.
    return Now() - LastInterShown <= static_cast<float>(CooldownBetweenInterstitials);
}

float AdsManager::CooldownLeft() {
    // Goes below zero once the time is up: an end at 100, a cooldown of 30 and time 140 give -10.
    // So -1 alone does not prove that there is no manager.
    return instance ? instance->LastInterShown + static_cast<float>(GetCooldownBetweenInters()) - Now() : -1;
}

void AdsManager::RestartInterstitialCooldown() {
    // Without a manager the cooldown reads 0, so this test also keeps an empty instance from being
    // used.
    if (GetCooldownBetweenInters() >= 1) instance->LastInterShown = Now();
}

// ---- consent ----

bool AdsManager::IsGDPR() { return Ready() && Services::Current().ads.Region() == ConsentRegion::Gdpr; }

void AdsManager::ShowCMPFlow() {
    if (!Ready()) return;
    Services::Current().ads.ShowConsentForm([](const AdError* error) {
        if (error) Log::Error(error->Text());
    });
}

}   // namespace Ostrel
