#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/service/Ads.h"
#include "game/services/Names.h"
#include "game/services/ads/AdInfo.h"
#include "game/services/analytics/EventParameters.h"

#include <vector>

namespace CorvaneAnalytics {

class AppMetricaComp;

// The one way to the analytics service, for the game's events and for those of the ads manager. It stands beside an
// AppMetricaComp and an AppsFlyerComp, on an object that outlives scenes. An event before Init is logged and dropped.
class AnalyticsManager final : public BehaviourOf<AnalyticsManager> {
public:
    static FieldTable Fields();
    void OnCreated() override;
    void OnStart() override;
    void OnDestroyed() override { adEvents.clear(); }

    static bool Exist() { return static_cast<bool>(instance); }
    static AnalyticsManager& Instance();   // if there is none, logs an error and makes one
    static void Destroy(bool isImmediate = false);

    void Init();
    void SubscribeToAdsManager();

    static void CustomEvent(std::string_view name, const EventParameters& parameters, bool flush = false);
    static void OnAdStarted(const SharedAdInfo& info);
    static void OnAdWatched(const SharedAdInfo& info);
    static void OnAdAvailable(const SharedAdInfo& info);
    static void OnAdError(const AdRecord* ad, const AdError* error, const SharedAdInfo& info);
    static void RateUs(int result);

    bool bUseAutoInit = true;   // the mediation component calls Init once its service has started
    bool bSubscribeOnStart = true;

private:
    static AppMetricaComp* AnalyticsOrComplain();

    inline static Handle<AnalyticsManager> instance;
    Handle<AppMetricaComp> appMetrica;
    bool bInitialized = false;
    std::vector<Subscription> adEvents;
};

}   // namespace CorvaneAnalytics
