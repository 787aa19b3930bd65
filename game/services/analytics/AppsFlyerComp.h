/*
 * Ties the attribution session to a scene object: Init needs the component and its debug flag,
 * while the reports are static and can be sent from code that holds no component. The answers of
 * the service are only logged.
 */
#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/service/Ads.h"
#include "game/services/Names.h"

#include <vector>

namespace CorvaneAnalytics {

// Starts the attribution service, and reports the revenue of ads to it.
class AppsFlyerComp final : public BehaviourOf<AppsFlyerComp> {
public:
    static FieldTable Fields();
    void OnDestroyed() override { adCallbacks.clear(); }
    void Init();

    static void SetAdRevenue(const std::string& unitId, const AdRecord& ad);
    static void OnRewardedShown(const std::string& placement);
    static void OnInterShown();
    static void GameStart();
    static void GameEnd(int place, int kills);

    // The service's answers on where the player came from.
    void onConversionDataSuccess(const std::string& data) const { SdkLog("onConversionDataSuccess", data); }
    void onConversionDataFail(const std::string& error) const { SdkLog("onConversionDataFail", error); }
    void onAppOpenAttribution(const std::string& data) const { SdkLog("onAppOpenAttribution", data); }
    void onAppOpenAttributionFailure(const std::string& error) const { SdkLog("onAppOpenAttributionFailure", error); }

    // Read when Init starts the session; a later change does not reach that session.
    bool bIsDebug = false;

private:
    static void SdkLog(std::string_view callback, const std::string& text) { Log::Info(text, callback); }

    // Holds the revenue subscriptions from Init until the component is destroyed.
    std::vector<Subscription> adCallbacks;
};

}   // namespace CorvaneAnalytics
