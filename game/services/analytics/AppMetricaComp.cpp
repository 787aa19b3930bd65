/*
 * Opens the analytics session before the first scene and later turns game events, ad events, load
 * times and ad revenue into named reports. Activate starts the session from the settings; Init
 * then attaches the ad callbacks that the two send flags ask for. Ad revenue and the test group
 * are reported directly, while the other events pass through SendCustomEvent, which also flushes
 * and logs on request.
 */
#include "game/services/analytics/AppMetricaComp.h"

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "game/services/ads/MAXCustomSettings.h"

namespace CorvaneAnalytics {

namespace {

const BeforeFirstScene activation(&AppMetricaComp::Activate);

// Formats absent from this table get neither revenue nor latency reports from Init.
constexpr std::pair<AdFormat, EAdType> reportedFormats[] = {{AdFormat::Interstitial, EAdType::INTER},
                                                            {AdFormat::Rewarded, EAdType::REWARDED},
                                                            {AdFormat::Banner, EAdType::BANNER}};

EventFile& Analytics() { return Services::Current().analytics; }

std::string NameOf(EAdType type) {
    return type == EAdType::REWARDED ? "rewarded" : type == EAdType::BANNER ? "banner" : "interstitial";
}

// Returns a copy, so the result stays valid after the temporary string behind the view is gone.
std::string OrNull(std::string_view text) { return std::string(text.empty() ? "NULL" : text); }

}   // namespace

FieldTable AppMetricaComp::Fields() {
    return foundation::TableOf<&AppMetricaComp::bSendAdRevenue, &AppMetricaComp::bSendLatencyEvents,
                               &AppMetricaComp::bLogEventsOnDevice>();
}

void AppMetricaComp::Activate() {
    if (Assets::Current().Names(MAXCustomSettings::folder).empty()) return;   // a program without services
    Analytics().StartSession(MAXCustomSettings::Load().appmetricaKey, {{"crash_reporting", true},
                                                                       {"session_timeout", 300},
                                                                       {"location_tracking", false},
                                                                       {"logs", false},
                                                                       {"first_activation_as_update", !IsFirstLaunch()},
                                                                       {"data_sending", true}});
}

void AppMetricaComp::Init() {
    // Makes Init repeatable: old subscriptions go first, so no ad is reported twice.
    adCallbacks.clear();
    for (const auto [format, type] : reportedFormats) {
        AdCallbacks& ads = Services::Current().ads.Of(format);
        // The flags are read now, so changing one later has no effect until Init runs again.
        if (bSendAdRevenue) adCallbacks.push_back(ads.revenuePaid.Subscribe(OnAdRevenuePaidEvent));
        if (!bSendLatencyEvents) continue;
        // The handler uses this, so it must not outlive the component; OnDestroyed clears the list
        // for that reason. The type is copied because the loop variable ends with each pass.
        adCallbacks.push_back(ads.loaded.Subscribe([this, type](const std::string&, const AdRecord& ad) {
            SendLatencyEvent("on_ad_loaded", ad.waterfall, type);
        }));
        adCallbacks.push_back(ads.loadFailed.Subscribe([this, type](const std::string&, const AdError& error) {
            SendLatencyEvent("on_ad_load_fail", error.waterfall, type);
        }));
    }
}

void AppMetricaComp::SendCustomEvent(std::string_view name, const EventParameters& parameters, bool flush) const {
    Analytics().Report(name, ToJson(parameters));
    if (flush) Analytics().Flush();
    // Returning here spares building the text when the device log is off. For a rate_us event with
    // 5 it reads "Event: rate_us and params: ", then "rate_result: 5" on the next line.
    if (!bLogEventsOnDevice) return;
    std::string line = "Event: " + std::string(name) + " and params: ";
    for (const auto& [key, value] : parameters) line += "\n" + std::string(key) + ": " + TextOf(value);
    Log::Info(line);
}

EventParameters AppMetricaComp::GetAdAttributes(const AdInfo& info) {
    return {{"ad_type", NameOf(info.AdType)},
            {"placement", info.Placement},
            {"connection", info.HasInternet ? 1 : 0},
            {"result", info.Availability}};
}

// Either pointer may be null. A missing network becomes "unknown" and missing error texts become
// "NULL", so the event keeps the same five parameters.
void AppMetricaComp::VideoAdError(const AdRecord* ad, const AdError* error, const std::string& placement) const {
    SendCustomEvent("ad_display_error", {{"network", ad && !ad->network.empty() ? ad->network : "unknown"},
                                         {"error_message", OrNull(error ? error->message : "")},
                                         {"error_code", OrNull(error ? error->CodeName() : "")},
                                         {"ad_load_failure_info", OrNull(error ? error->loadFailure : "")},
                                         {"placement", placement}});
}

void AppMetricaComp::SendLatencyEvent(std::string_view name, const AdWaterfall& waterfall, EAdType type) const {
    SendCustomEvent(name, {{"latency", GetLatencyRange(waterfall.loadMilliseconds)},
                           {"waterfall_name", waterfall.testName},
                           {"ad_type", NameOf(type)}});
}

// The first end above the time wins, so the table must stay in rising order. 5999 ms gives "1-5",
// 6000 ms gives "5-10", and 180000 ms is below none of the ends and gives ">180".
std::string AppMetricaComp::GetLatencyRange(std::int64_t milliseconds) {
    // Each range with the time at which it ends. "1-5" includes the whole fifth second.
    static constexpr std::pair<int, const char*> ranges[] = {
        {1'000, "<1"},     {6'000, "1-5"},      {10'000, "5-10"},    {15'000, "10-15"}, {20'000, "15-20"},
        {25'000, "20-25"}, {30'000, "25-30"},   {40'000, "30-40"},   {50'000, "40-50"}, {60'000, "50-60"},
        {90'000, "60-90"}, {120'000, "90-120"}, {180'000, "120-180"}};
    for (const auto& [end, range] : ranges)
        if (milliseconds < end) return range;
    return ">180";
}

// Does not go through SendCustomEvent, so revenue does not appear in the device log even when
// bLogEventsOnDevice is set.
void AppMetricaComp::OnAdRevenuePaidEvent(const std::string&, const AdRecord& ad) {
    Analytics().Report("ad_revenue", {{"revenue", ad.revenue}, {"currency", "USD"}});
}

void AppMetricaComp::ABTestInitMetricaAttributes(const std::string& group) {
    Analytics().Report("user_profile", {{"ab_test_group", group}});
    Analytics().Flush();
}

}   // namespace CorvaneAnalytics
