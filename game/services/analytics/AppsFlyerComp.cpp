/*
 * Opens the attribution session and writes ad revenue and a few game events to it. Init starts the
 * session before it binds SetAdRevenue to the paid-ad events, so revenue is not reported ahead of
 * the session. The other static methods report directly and keep no state.
 */
#include "game/services/analytics/AppsFlyerComp.h"

#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "game/services/ads/MAXCustomSettings.h"

namespace CorvaneAnalytics {

namespace {

EventFile& Attribution() { return Services::Current().attribution; }

}   // namespace

FieldTable AppsFlyerComp::Fields() { return foundation::TableOf<&AppsFlyerComp::bIsDebug>(); }

void AppsFlyerComp::Init() {
    Attribution().StartSession(MAXCustomSettings::Load().appsFlyerDevKey,
                               {{"debug", bIsDebug}, {"collects_consent_data", true}});
    // Assigning replaces the earlier list, so a repeated Init does not report revenue twice.
    adCallbacks = Services::Current().ads.SubscribeToRevenue(SetAdRevenue);
}

// Passes on records of zero revenue too, since the amount is not checked.
void AppsFlyerComp::SetAdRevenue(const std::string& unitId, const AdRecord& ad) {
    Attribution().Report("ad_revenue", {{"monetization_network", ad.network},
                                        {"mediation_network", "AppLovin"},
                                        {"currency", "USD"},
                                        {"revenue", ad.revenue},
                                        {"custom_AdUnitIdentifier", unitId},
                                        {"ad_type", ad.FormatName()}});
}

void AppsFlyerComp::OnRewardedShown(const std::string& placement) {
    Attribution().Report("RV_finish", {{"Placement", placement}});
}

void AppsFlyerComp::OnInterShown() { Attribution().Report("IT_finish"); }

void AppsFlyerComp::GameStart() { Attribution().Report("CombatStart"); }

// Numbers travel as text here: place 2 with 7 kills is sent as "2" and "7".
void AppsFlyerComp::GameEnd(int place, int kills) {
    Attribution().Report("CombatEnd", {{"Place", std::to_string(place)}, {"Kills", std::to_string(kills)}});
}

}   // namespace CorvaneAnalytics
