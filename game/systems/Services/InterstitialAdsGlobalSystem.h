#pragma once

#include "Scripts/Commands/Services.h"
#include "Scripts/Components/Services/AdComponents.h"
#include "framework/core/Injected.h"
#include "framework/core/commands/Commands.h"
#include "game/systems/Services/BaseAdsSystem.h"

namespace Systems {

// Shows and counts interstitials. It also mutes the game during every full-screen advertisement, rewarded ones too.
class InterstitialAdsGlobalSystem final
    : public SystemOf<InterstitialAdsGlobalSystem, BaseAdsSystem, IReactGlobalCommand<ShowInterAdCommand>> {
public:
    void InitSystem() override;
    void Dispose() override;
    void CommandGlobalReact(const ShowInterAdCommand& command) override;

private:
    bool IsRewarded() const override { return false; }

    Required<InterstitialInfoComponent> interstitialInfo{this};
    Ostrel::SharedAdInfo mutingAd;   // the full-screen ad that started last
    foundation::Subscription adStarted, adShown;
};

}   // namespace Systems
