#pragma once

#include <memory>
#include <string>

namespace Ostrel {

enum class EAdType { REWARDED, INTER, BANNER };

enum class EResultCode {
    OK,   // the ad is being shown
    NOT_LOADED,
    ADS_FREE,   // interstitials are switched off
    ON_COOLDOWN,
    ERROR,   // there is no ads manager
};

// One request for an ad.
struct AdInfo {
    std::string Placement;
    EAdType AdType = EAdType::REWARDED;
    bool HasInternet = true;
    std::string Availability = "available";   // or "not_available", "waited", "watched", "canceled"
};

// The manager and its listeners share one record, so a listener that keeps it sees how the ad went on.
using SharedAdInfo = std::shared_ptr<const AdInfo>;

}   // namespace Ostrel
