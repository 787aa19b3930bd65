#include "game/systems/Services/InterstitialAdsGlobalSystem.h"

#include "Scripts/Components/Sound/SoundComponents.h"
#include "framework/core/Entity.h"

namespace Systems {

void InterstitialAdsGlobalSystem::InitSystem() {
    BaseAdsSystem::InitSystem();
    auto& ads = Ostrel::AdsManager::Instance();
    adStarted = ads.OnAdStarted.Subscribe([this](const Ostrel::SharedAdInfo& ad) {
        if (ad->AdType == Ostrel::EAdType::BANNER) return;
        mutingAd = ad;
        Owner->GetOrAddComponent<SoundLockerTagComponent>();
    });
    // An ad that is requested inside a callback starts before the end of the previous one is announced.
    adShown = ads.OnAdShown.Subscribe([this](const Ostrel::SharedAdInfo& ad) {
        if (ad == mutingAd) Owner->RemoveComponent<SoundLockerTagComponent>();
    });
}

void InterstitialAdsGlobalSystem::Dispose() {
    BaseAdsSystem::Dispose();
    adStarted.End();
    adShown.End();
}

void InterstitialAdsGlobalSystem::CommandGlobalReact(const ShowInterAdCommand& command) {
    if (Request(command.PlacementId, command.OnAdClosed)) ++interstitialInfo->InterAdsShowed;
}

}   // namespace Systems
