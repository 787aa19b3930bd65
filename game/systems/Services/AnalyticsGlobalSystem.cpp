#include "game/systems/Services/AnalyticsGlobalSystem.h"

#include "Scripts/Components/Economy/GoldComponents.h"
#include "Scripts/Components/GameFlow/PlayerProgressComponents.h"
#include "framework/core/SingleOf.h"
#include "framework/core/helpers/VOSKDebug.h"
#include "game/services/ads/AdsManager.h"
#include "game/services/analytics/AnalyticsManager.h"

#include <algorithm>

namespace Systems {

using CorvaneAnalytics::EventParameters;
using CorvaneAnalytics::TextOf;
using Ostrel::EAdType;

namespace {

EventParameters ParametersOf(const Ostrel::AdInfo& ad) {
    const char* const type = ad.AdType == EAdType::REWARDED ? "REWARDED"
                             : ad.AdType == EAdType::INTER  ? "INTER"
                                                            : "BANNER";
    return {{"ad_type", type}, {"placement", ad.Placement}, {"result", ad.Availability}};
}

std::string DebugText(const AnalyticsEventCommand& event) {
    std::string text = "Send event " + event.EventName + " with " + std::to_string(event.Parameters.size()) +
                       " parameters (useEventBuffer = " + TextOf(event.UseEventsBuffer) + "):\n";
    for (const auto& [name, value] : event.Parameters) text += std::string(name) + ": " + TextOf(value) + "\n";
    return text;
}

}   // namespace

void AnalyticsGlobalSystem::InitSystem() {
    auto& ads = Ostrel::AdsManager::Instance();
    adStarted = ads.OnAdStarted.Subscribe([this](const Ostrel::SharedAdInfo& ad) { AdStarted(*ad); });
    adShown = ads.OnAdShown.Subscribe([this](const Ostrel::SharedAdInfo& ad) { AdFinished(*ad); });
}

void AnalyticsGlobalSystem::Dispose() {
    adStarted.End();
    adShown.End();
}

void AnalyticsGlobalSystem::SendEvent(AnalyticsEventCommand event) const {
    if (!AddGlobalParameters(event)) return;
    CorvaneAnalytics::AnalyticsManager::CustomEvent(event.EventName, event.Parameters, event.UseEventsBuffer);
    VOSKDebug::Log(DebugText(event));
}

bool AnalyticsGlobalSystem::AddGlobalParameters(AnalyticsEventCommand& event) const {
    const EventParameters globals{{"payer", counters->IsPlayerPayer()},
                                  {"level_count", counters->LevelCount()},
                                  {"coins", SingleOf<PlayerGoldComponent>().Value()},
                                  {"current world", SingleOf<PlayerProgressComponent>().Value},
                                  {"world stage", counters->MaxStageCount()}};
    for (const auto& [name, value] : globals) {
        if (std::ranges::count(event.Parameters, name, &EventParameters::value_type::first) > 0) {
            VOSKDebug::LogError("Event " + event.EventName + " is dropped: \"" + std::string(name) +
                                "\" is the name of a global parameter");
            return false;
        }
        event.Parameters.emplace_back(name, value);
    }
    return true;
}

void AnalyticsGlobalSystem::UpdateLocal() {
    if (currentCooldown <= oneMinuteCooldown) {
        currentCooldown += foundation::Clock::DeltaTime();
        return;
    }
    ++oneMinuteEventCount;
    SendOneMinuteEvent();
    ClearOneMinuteData();
    currentCooldown = 0;
}

void AnalyticsGlobalSystem::SendOneMinuteEvent() const {
    SendEvent({.EventName = "1_minute_stat",
               .Parameters = {{"session_number", counters->SessionCount()},
                              {"number", oneMinuteEventCount},
                              {"game_start", counters->GameStartInLastMinute},
                              {"coin_income", counters->GoldEarned},
                              {"coin_spent", counters->GoldSpent},
                              {"interstitial", counters->InterstitialWatchedInLastMinute},
                              {"rewarded", counters->RewardedWatchedInLastMinute},
                              {"start_time", counters->SessionStartTime}}});
}

void AnalyticsGlobalSystem::ClearOneMinuteData() {
    counters->GameStartInLastMinute = 0;
    counters->GoldEarned = counters->GoldSpent = 0;
    counters->RewardedWatchedInLastMinute = counters->InterstitialWatchedInLastMinute = 0;
}

void AnalyticsGlobalSystem::AdStarted(const Ostrel::AdInfo& ad) const {
    SendEvent({.EventName = "video_ads_started", .Parameters = ParametersOf(ad)});
}

void AnalyticsGlobalSystem::AdFinished(const Ostrel::AdInfo& ad) {
    EventParameters parameters = ParametersOf(ad);
    parameters.emplace_back("total_ads", CountWatched(ad.AdType));
    SendEvent({.EventName = "video_ads_watch", .Parameters = std::move(parameters)});
}

int AnalyticsGlobalSystem::CountWatched(EAdType type) {
    if (type == EAdType::INTER) {
        ++counters->InterstitialWatchedInLastMinute;
        counters->SetInterstitialWatchedCount(counters->InterstitialWatchedCount() + 1);
        return counters->InterstitialWatchedCount();
    }
    if (type == EAdType::REWARDED) {
        ++counters->RewardedWatchedInLastMinute;
        counters->SetRewardedWatchedCount(counters->RewardedWatchedCount() + 1);
        return counters->RewardedWatchedCount();
    }
    return 0;
}

}   // namespace Systems
