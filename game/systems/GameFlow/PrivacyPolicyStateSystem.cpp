/*
 * Brings up two services in order before the state may end: it waits for advertisements, then
 * initialises analytics, then waits for the Firebase flag.
 */
#include "game/systems/GameFlow/PrivacyPolicyStateSystem.h"

#include "Scripts/Components/Services/FirebaseReadyTagComponent.h"
#include "framework/core/EntityManager.h"
#include "game/services/ads/AdsManager.h"
#include "game/services/analytics/AnalyticsManager.h"

namespace Systems {

namespace {

bool IsAnalyticsReady() {
    const auto* const crashReports = EntityManager::GetSingleComponent<FirebaseReadyTagComponent>();
    return crashReports && crashReports->IsReady;
}

}   // namespace

foundation::Task<> PrivacyPolicyStateSystem::StartServices(Ref<PrivacyPolicyStateSystem> self) {
    // Disposal also ends the wait, so the coroutine does not keep polling for a disposed system;
    // the next check tells the two outcomes apart.
    co_await foundation::Until([self] { return self->IsDisposed || Ostrel::AdsManager::Ready(); });
    if (self->IsDisposed) co_return;
    CorvaneAnalytics::AnalyticsManager::Instance().Init();

    co_await foundation::Until([self] { return self->IsDisposed || IsAnalyticsReady(); });
    if (self->IsDisposed) co_return;
    EntityManager::Command(AddLoadingProgressCommand{1});
    self->EndState();
}

}   // namespace Systems
