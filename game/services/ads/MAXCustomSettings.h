#pragma once

#include "engine/assets/Asset.h"
#include "engine/render/Colour.h"
#include "game/services/Names.h"

#include <string>

namespace Ostrel {

// The ad formats in use, their ad units, and the keys of all services. It holds secrets: never log it.
class MAXCustomSettings final : public AssetOf<MAXCustomSettings> {
public:
    static constexpr std::string_view folder = "ad-settings";
    static FieldTable Fields();
    static const MAXCustomSettings& Load();   // the game's one asset of this kind
    void ReadJson(const foundation::Json& json, const foundation::Where& where) override;

    // Copies the flags, the ad units, the banner's colour and the analytics key.
    void Set(const MAXCustomSettings& other);

    bool bUseRewardeds = false, bUseInters = false, bUseBanners = false, bShowMediationDebugger = false;
    std::string BannerID, InterstitialID, RewardedID;
    std::string BannerID_IOS, InterstitialID_IOS, RewardedID_IOS;
    Colour BannerBackground;
    std::string sdkKey;   // identifies the game to the mediation service
    std::string appmetricaKey;
    std::string appsFlyerDevKey, appsFlyerID_ios;
};

}   // namespace Ostrel
