#include "game/services/analytics/AppsFlyerComp.h"

#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "game/services/ads/MAXCustomSettings.h"

namespace CorvaneAnalytics {

namespace {

EventFile& Sdk() { return Services::Current().attribution; }

}   // namespace

FieldTable AppsFlyerComp::Fields() { return foundation::TableOf<&AppsFlyerComp::bIsDebug>(); }

void AppsFlyerComp::Init() {
    Sdk().StartSession(MAXCustomSettings::Load().appsFlyerDevKey,
                       {{"debug", bIsDebug}, {"collects_consent_data", true}});
    adCallbacks = Services::Current().ads.SubscribeToRevenue(SetAdRevenue);
}

void AppsFlyerComp::SetAdRevenue(const std::string& unitId, const AdRecord& ad) {
    Sdk().Report("ad_revenue", {{"monetization_network", ad.network},
                                {"mediation_network", "AppLovin"},
                                {"currency", "USD"},
                                {"revenue", ad.revenue},
                                {"custom_AdUnitIdentifier", unitId},
                                {"ad_type", ad.FormatName()}});
}

void AppsFlyerComp::OnRewardedShown(const std::string& placement) {
    Sdk().Report("RV_finish", {{"Placement", placement}});
}

void AppsFlyerComp::OnInterShown() { Sdk().Report("IT_finish"); }

void AppsFlyerComp::GameStart() { Sdk().Report("CombatStart"); }

void AppsFlyerComp::GameEnd(int place, int kills) {
    Sdk().Report("CombatEnd", {{"Place", std::to_string(place)}, {"Kills", std::to_string(kills)}});
}

}   // namespace CorvaneAnalytics
