#pragma once

#include "engine/scene/Behaviour.h"
#include "engine/service/Ads.h"
#include "foundation/Task.h"
#include "game/services/Names.h"

#include <vector>

namespace CorvaneAnalytics {

// Starts the crash-report service and reports paid ad impressions to it. When the start has succeeded or failed, it
// sets FirebaseReadyTagComponent, for which the first game state waits.
class FirebaseComp final : public BehaviourOf<FirebaseComp> {
public:
    void OnStart() override;
    void OnDestroyed() override { adCallbacks.clear(); }

private:
    static foundation::Task<> CheckDependencies(Handle<FirebaseComp> self);
    void InnerInit();
    static void LogAdPurchase(const std::string& unitId, const AdRecord& ad);

    std::vector<Subscription> adCallbacks;
};

}   // namespace CorvaneAnalytics
