#pragma once

#include "framework/core/System.h"
#include "framework/engine-binding/Names.h"
#include "game/services/ads/AdsManager.h"

namespace Systems {

// Passes requests for one kind of advertisement on to the ads manager, and reports each to analytics.
class BaseAdsSystem : public BaseSystem {
public:
    void InitSystem() override;
    void Dispose() override;

protected:
    virtual bool IsRewarded() const = 0;

    // Returns whether the ad has begun. A refused request is answered at once with false, and does not disturb an ad
    // that is on the screen.
    bool Request(std::int32_t placementId, const Ostrel::AdsManager::Callback& onFinishAds);

private:
    Handle<SceneObject> instigator;   // ends with the system, so that no ad is answered afterwards
};

}   // namespace Systems
