/*
 * Loads the settings asset and fills it from JSON one entry at a time, so that an error can point
 * at an entry without quoting what it holds. The table from Fields decides which names are
 * accepted.
 */
#include "game/services/ads/MAXCustomSettings.h"

#include "engine/assets/Assets.h"
#include "foundation/Fields.h"

namespace Ostrel {

FieldTable MAXCustomSettings::Fields() {
    using Self = MAXCustomSettings;
    return foundation::TableOf<
        &Self::bUseRewardeds, &Self::bUseInters, &Self::bUseBanners, &Self::bShowMediationDebugger, &Self::BannerID,
        &Self::InterstitialID, &Self::RewardedID, &Self::BannerID_IOS, &Self::InterstitialID_IOS, &Self::RewardedID_IOS,
        &Self::BannerBackground, &Self::sdkKey, &Self::appmetricaKey, &Self::appsFlyerDevKey, &Self::appsFlyerID_ios>();
}

const MAXCustomSettings& MAXCustomSettings::Load() {
    return Assets::Current().Load<MAXCustomSettings>("MAXCustomSettings");
}

// The usual errors quote a wrong name or value, and here either may be a key that was pasted into the wrong place.
void MAXCustomSettings::ReadJson(const foundation::Json& json, const foundation::Where& where) {
    if (!json.is_object()) where.Fail("must be an object");
    for (std::size_t place = 0; const auto& [name, value] : json.items()) {
        // An unknown name is reported by its place, counted from 0: the third entry is place 2.
        if (std::ranges::count(Fields(), name, &foundation::FieldRow::name) == 0)
            foundation::Where(where, place).Fail("has a name that is no field of the settings");
        // Each entry is read alone, so that a failure can be pinned to its name, which the test
        // above has shown to be a field's and so fit to quote.
        try {
            Asset::ReadJson({{name, value}}, where);
        } catch (const foundation::DataError&) {
            foundation::Where(where, name).Fail("has a wrong value");
        }
        ++place;
    }
}

// The fields sdkKey, appsFlyerDevKey and appsFlyerID_ios keep their own values.
void MAXCustomSettings::Set(const MAXCustomSettings& other) {
    bUseRewardeds = other.bUseRewardeds;
    bUseInters = other.bUseInters;
    bUseBanners = other.bUseBanners;
    bShowMediationDebugger = other.bShowMediationDebugger;
    BannerID = other.BannerID;
    InterstitialID = other.InterstitialID;
    RewardedID = other.RewardedID;
    BannerID_IOS = other.BannerID_IOS;
    InterstitialID_IOS = other.InterstitialID_IOS;
    RewardedID_IOS = other.RewardedID_IOS;
    BannerBackground = other.BannerBackground;
    appmetricaKey = other.appmetricaKey;
}

}   // namespace Ostrel
