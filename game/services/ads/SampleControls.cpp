/*
 * Buttons that turn a click into a request to AdsManager. The two for full-screen ads switch
 * themselves off before the request, and their callbacks switch them on again when the ad ends.
 */
#include "game/services/ads/SampleControls.h"

#include "foundation/Fields.h"
#include "game/services/ads/AdsManager.h"

namespace Ostrel {

void SampleControl::OnCreated() {
    button = Object().Get<Button>();
    // Without a Button no click is subscribed, which is why the OnClick methods use button without
    // a test.
    if (!button) return Log::Error("[Cor Vane] Please add a Button component!", Object().NameInLog());
    click = button->clicked.Subscribe([this] { OnClick(); });
}

FieldTable AdButton::Fields() { return foundation::TableOf<&AdButton::placement>(); }

void AdButton::OnClick() {
    button->isInteractable = false;
    const auto finished = [this](bool isEarned) {
        Log::Info(isEarned ? "[Cor Vane] Give reward to user!"
                           : "[Cor Vane] User closed rewarded ad before it was finished");
        button->isInteractable = true;
    };
    // The control's own object is the instigator, so the callback, which holds a bare this, is not
    // called once that object is gone.
    const EResultCode result = AdsManager::ShowRewarded(&Object(), finished, placement);
    if (result == EResultCode::NOT_LOADED) Log::Info("[Cor Vane] Ad has not been loaded yet");
    // Only OK promises a callback; after any other code the button must come back at once.
    button->isInteractable = result != EResultCode::OK;
}

void InterstitialButton::OnClick() {
    button->isInteractable = false;
    const auto dismissed = [this](bool) {
        Log::Info("[Cor Vane] User dismissed the interstitial ad");
        button->isInteractable = true;
    };
    switch (AdsManager::ShowInter(&Object(), dismissed, "inter_placement")) {
        case EResultCode::OK:
            return Log::Info("[Cor Vane] Inter was shown");
        case EResultCode::ERROR:
            return;
        case EResultCode::NOT_LOADED:
            Log::Info("[Cor Vane] Ad has not been loaded yet");
            break;
        case EResultCode::ON_COOLDOWN:
            Log::Info("[Cor Vane] Cooldown for ad has not finished! Can show inter in " +
                      std::to_string(AdsManager::CooldownLeft()) + " seconds");
            break;
        case EResultCode::ADS_FREE:
            break;
    }
    button->isInteractable = true;
}

void ShowBannerExample::OnClick() {
    if (!AdsManager::Exist()) return Log::Error("AdsManager does not exist!");
    // Turned over only when a manager exists, so a refused click does not count. It holds what was
    // asked for, not whether a banner is visible.
    isShown = !isShown;
    AdsManager::ToggleBanner(isShown);
}

}   // namespace Ostrel
