#include "game/systems/Services/BaseAdsSystem.h"

#include "Scripts/Commands/Services.h"
#include "Scripts/VOSKGenerated/AssetNameMaps.h"
#include "engine/scene/Scene.h"
#include "framework/core/EntityManager.h"

namespace Systems {

using Ostrel::AdsManager;

void BaseAdsSystem::InitSystem() {
    instigator = &Scene::Current().Create(IsRewarded() ? "RewardedInstigator" : "InterstitialInstigator");
}

void BaseAdsSystem::Dispose() {
    if (instigator) instigator->Destroy();
}

bool BaseAdsSystem::Request(std::int32_t placementId, const AdsManager::Callback& onFinishAds) {
    const auto name = IdentifierToStringMap::IntToString.find(placementId);
    const bool hasName = name != IdentifierToStringMap::IntToString.end();
    const std::string placement(hasName ? name->second : "");

    const auto result = IsRewarded() ? AdsManager::ShowRewarded(instigator, onFinishAds, placement)
                                     : AdsManager::ShowInter(instigator, onFinishAds, placement);
    const bool hasBegun = result == Ostrel::EResultCode::OK;
    if (!hasBegun && onFinishAds) onFinishAds(false);

    EntityManager::Command(AnalyticsEventCommand{
        .EventName = "video_ads_available",
        .Parameters = {{"ad_type", IsRewarded() ? "rewarded" : "interstitial"},
                       {"result", hasBegun ? "success" : "not_available"},
                       {"placement", hasName ? AnalyticsEventCommand::Value(placement) : nullptr}}});
    return hasBegun;
}

}   // namespace Systems
