/*
 * Keeps one analytics object alive across scenes and passes game and ad events through it to the
 * component that sends them. Init fetches that component, and from then on the static event
 * methods find it through the shared instance handle. Ad events take the same road once
 * SubscribeToAdsManager has bound them. The handles are checked anew for each event, so a call
 * that comes too early costs a log line and nothing more.
 */
#include "game/services/analytics/AnalyticsManager.h"

#include "engine/scene/Scene.h"
#include "foundation/Fields.h"
#include "game/services/ads/AdsManager.h"
#include "game/services/analytics/AppMetricaComp.h"
#include "game/services/analytics/AppsFlyerComp.h"

namespace CorvaneAnalytics {

FieldTable AnalyticsManager::Fields() {
    return foundation::TableOf<&AnalyticsManager::bUseAutoInit, &AnalyticsManager::bSubscribeOnStart>();
}

void AnalyticsManager::OnCreated() {
    // The first object wins. A later one removes itself and returns before it can overwrite the
    // handle that the static methods use.
    if (instance) {
        Object().Destroy();
        return Log::Error("Already have Analytics on scene!");
    }
    instance = this;
    Scene::Current().KeepAcrossScenes(Object());
}

void AnalyticsManager::OnStart() {
    if (bSubscribeOnStart) SubscribeToAdsManager();
}

AnalyticsManager& AnalyticsManager::Instance() {
    if (instance) return *instance;
    Log::Error("AnalyticsManager wasn't created yet!");
    return Scene::Current().Create("AnalyticsManager").Add<AnalyticsManager>();
}

void AnalyticsManager::Destroy(bool isImmediate) {
    if (instance) isImmediate ? instance->Object().DestroyAtOnce() : instance->Object().Destroy();
}

void AnalyticsManager::Init() {
    if (bInitialized)
        return Log::Error(
            "[Corvane] Analytics is trying to initialize for the second time. Check if there is a logic error!");

    // Events are let through as soon as this handle is set, whatever bInitialized says. With no
    // AppsFlyerComp, Init ends early but events still go out.
    appMetrica = Object().Get<AppMetricaComp>();
    if (!appMetrica) return Log::Error("[Corvane] AppMetrica is NOT INITIALIZED!");
    appMetrica->Init();
    Log::Info("[Corvane] AppMetrica is INITIALIZED!");

    AppsFlyerComp* const appsFlyer = Object().Get<AppsFlyerComp>();
    if (!appsFlyer) return Log::Error("[Corvane] AppsFlyer is NOT INITIALIZED!");
    appsFlyer->Init();
    Log::Info("[Corvane] AppsFlyer is INITIALIZED!");
    // Set last, so an Init that stopped early can be called again.
    bInitialized = true;
}

void AnalyticsManager::SubscribeToAdsManager() {
    if (!AdsManager::Exist()) return;
    AdsManager& ads = AdsManager::Instance();
    // A second call replaces the four subscriptions; without this, each ad event would be reported
    // twice.
    adEvents.clear();
    adEvents.push_back(ads.OnAdAvailable.Subscribe(OnAdAvailable));
    adEvents.push_back(ads.OnAdShown.Subscribe(OnAdWatched));
    adEvents.push_back(ads.OnAdDisplayError.Subscribe(OnAdError));
    adEvents.push_back(ads.OnAdStarted.Subscribe(OnAdStarted));
}

// Returns null after logging which of the two is absent, so callers need only test the pointer.
AppMetricaComp* AnalyticsManager::AnalyticsOrComplain() {
    if (!instance) {
        Log::Error("[Cor Vane] Analytics Manager doesn't exist!");
        return nullptr;
    }
    if (!instance->appMetrica) Log::Error("[Cor Vane] AppMetrica was not initialized!");
    return instance->appMetrica.get();
}

void AnalyticsManager::CustomEvent(std::string_view name, const EventParameters& parameters, bool flush) {
    if (const auto* const analytics = AnalyticsOrComplain()) analytics->SendCustomEvent(name, parameters, flush);
}

void AnalyticsManager::OnAdStarted(const SharedAdInfo& info) {
    if (const auto* const analytics = AnalyticsOrComplain()) analytics->VideoAdStarted(*info);
}

void AnalyticsManager::OnAdWatched(const SharedAdInfo& info) {
    if (const auto* const analytics = AnalyticsOrComplain()) analytics->VideoAdWatched(*info);
}

void AnalyticsManager::OnAdAvailable(const SharedAdInfo& info) {
    if (const auto* const analytics = AnalyticsOrComplain()) analytics->VideoAdAvailable(*info);
}

// Both pointers may be null, since VideoAdError puts text in their place, but info is dereferenced
// here and must not be.
void AnalyticsManager::OnAdError(const AdRecord* ad, const AdError* error, const SharedAdInfo& info) {
    if (const auto* const analytics = AnalyticsOrComplain()) analytics->VideoAdError(ad, error, info->Placement);
}

void AnalyticsManager::RateUs(int result) {
    if (const auto* const analytics = AnalyticsOrComplain()) analytics->RateUs(result);
}

}   // namespace CorvaneAnalytics
