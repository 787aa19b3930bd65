/*
 * Checks whether crash reporting can run, starts it if so, and lets the game go on in either case.
 * OnStart launches the check as a task of its own. When the answer arrives, InnerInit turns on
 * exception collection and binds the revenue handler, and the ready tag is set last.
 */
#include "game/services/analytics/FirebaseComp.h"

#include "Scripts/Components/Services/FirebaseReadyTagComponent.h"
#include "engine/service/Services.h"
#include "foundation/Fields.h"
#include "framework/core/EntityManager.h"
#include "framework/core/helpers/VOSKDebug.h"

namespace CorvaneAnalytics {

using VOSKFramework::Core::EntityManager;
using VOSKFramework::Core::VOSKDebug;

void FirebaseComp::OnStart() {
    VOSKDebug::Log("Firebase Comp Start");
    // The task is not awaited, so the "Finish" line says only that the check was launched.
    CheckDependencies(this).Forget();
    VOSKDebug::Log("Firebase Comp Finish");
}

foundation::Task<> FirebaseComp::CheckDependencies(Handle<FirebaseComp> self) {
    const bool isAvailable = co_await Services::Current().crashReports.CheckAvailable();
    // The component may have been destroyed during the wait, and InnerInit needs a live one.
    if (!self) co_return;
    const std::string status = isAvailable ? "Available" : "Unavailable";
    VOSKDebug::Log("Dependency Status: " + status);
    if (isAvailable) {
        self->InnerInit();
        Log::Info("Firebase is ready to use!");
    } else {
        Log::Error("Could not resolve all Firebase dependencies: " + status);
    }

    // The game starts without crash reports, too.
    if (!EntityManager::IsAlive()) co_return;
    if (auto* const tag = EntityManager::GetSingleComponent<Components::FirebaseReadyTagComponent>())
        tag->IsReady = true;
}

void FirebaseComp::InnerInit() {
    Services::Current().crashReports.CollectExceptions();
    adCallbacks = Services::Current().ads.SubscribeToRevenue(LogAdPurchase);
}

void FirebaseComp::LogAdPurchase(const std::string& unitId, const AdRecord& ad) {
    // Zero and negative amounts are skipped: a revenue of 0 sends nothing, 0.002 sends one event.
    if (ad.revenue <= 0) return;
    Services::Current().crashReports.Report("ad_impression", {{"ad_platform", "AppLovin"},
                                                              {"ad_source", ad.network},
                                                              {"ad_unit_name", unitId},
                                                              {"ad_format", ad.FormatName()},
                                                              {"value", ad.revenue},
                                                              {"currency", "USD"}});
}

}   // namespace CorvaneAnalytics
