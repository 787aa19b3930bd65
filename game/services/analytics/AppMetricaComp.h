#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/service/Ads.h"
#include "game/services/Names.h"
#include "game/services/ads/AdInfo.h"
#include "game/services/analytics/EventParameters.h"

#include <vector>

namespace CorvaneAnalytics {

// Talks to the analytics service: custom events, the publisher's own ad events, load times and revenue of ads.
class AppMetricaComp final : public BehaviourOf<AppMetricaComp> {
public:
    static FieldTable Fields();
    void OnDestroyed() override { adCallbacks.clear(); }

    static void Activate();   // the engine calls this before the first scene
    static bool IsFirstLaunch() { return true; }
    void Init();

    void SendCustomEvent(std::string_view name, const EventParameters& parameters = {}, bool flush = false) const;
    void VideoAdStarted(const AdInfo& info) const { SendCustomEvent("video_ads_started", GetAdAttributes(info)); }
    void VideoAdWatched(const AdInfo& info) const { SendCustomEvent("video_ads_watch", GetAdAttributes(info)); }
    void VideoAdAvailable(const AdInfo& info) const { SendCustomEvent("video_ads_available", GetAdAttributes(info)); }
    void VideoAdError(const AdRecord* ad, const AdError* error, const std::string& placement) const;
    void RateUs(int result) const { SendCustomEvent("rate_us", {{"rate_result", result}}); }
    static void ABTestInitMetricaAttributes(const std::string& group);

    static std::string GetLatencyRange(std::int64_t milliseconds);   // in seconds, such as "5-10"

    bool bSendAdRevenue = false, bSendLatencyEvents = false;
    bool bLogEventsOnDevice = false;   // repeats each event in the log

private:
    static EventParameters GetAdAttributes(const AdInfo& info);
    static void OnAdRevenuePaidEvent(const std::string& unitId, const AdRecord& ad);
    void SendLatencyEvent(std::string_view name, const AdWaterfall& waterfall, EAdType type) const;

    std::vector<Subscription> adCallbacks;
};

}   // namespace CorvaneAnalytics
