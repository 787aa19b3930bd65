// Advertisements without a network: one is always there, and the player, a test or the settings choose how it ends.
//
// All callbacks come a frame after the call at the earliest, each on its own. While an ad covers the game, game time
// stands still.
#pragma once

#include "engine/render/Colour.h"
#include "foundation/Event.h"

#include <array>
#include <cstdint>
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

enum class AdFormat { Interstitial, Rewarded, Banner, MediumRectangle };
enum class BannerPosition { TopCentre, BottomCentre };
enum class ConsentRegion { Unknown, Gdpr, Other };

struct AdWaterfall {
    std::string testName = "none";
    std::int64_t loadMilliseconds = 0;
};

struct AdRecord {
    std::string unitId;
    AdFormat format = AdFormat::Interstitial;
    std::string network = "local";
    double revenue = 0;   // in US dollars
    AdWaterfall waterfall;
    std::string_view FormatName() const;
    std::string Text() const;
};

struct AdError {
    enum Code { Unspecified = -1, NoneLoaded = -2, AlreadyShowing = -23, ActivitiesNotKept = -5602 };
    Code code = Unspecified;
    std::string message;
    std::string loadFailure;
    AdWaterfall waterfall;
    std::string_view CodeName() const;
    std::string Text() const;
};

struct AdReward {
    std::string name = "reward";
    int amount = 1;
};

// What a listener throws is logged. It must not leave the game muted, or an ad without its end.
template <class... Arguments> class AdEvent : public foundation::Event<Arguments...> {
public:
    void Invoke(Arguments... arguments) const { this->InvokeGuarded("advertisement", arguments...); }
};

struct AdCallbacks {   // the first argument is always the ad unit's id
    AdEvent<const std::string&, const AdRecord&> loaded, displayed, hidden, revenuePaid;
    AdEvent<const std::string&, const AdError&> loadFailed;
    AdEvent<const std::string&, const AdError&, const AdRecord&> displayFailed;
    AdEvent<const std::string&, const AdReward&, const AdRecord&> rewardReceived;   // always before `hidden`
};

// Displays a full-screen ad.
class AdScreen {
public:
    virtual ~AdScreen() = default;
    // The player can finish the ad only after these seconds, but close it at any time. Throws if it can't be shown.
    virtual void Open(const AdRecord& ad, int seconds, std::function<void(bool isFinished)> close) = 0;
    virtual void Close() = 0;
    virtual void ShowBanner(BannerPosition position, const Colour& background) = 0;
    virtual void HideBanner() = 0;
};

struct AdSettings {
    enum class Outcome { AskPlayer, Finished, Closed, NoneLoaded, DisplayError };
    Outcome outcome = Outcome::AskPlayer;
    AdError::Code displayError = AdError::Unspecified;
    int rewardedSeconds = 15;   // how long the player watches a rewarded ad before it can be finished
    ConsentRegion region = ConsentRegion::Other;
    static foundation::FieldTable Fields();
};

class Ads {
public:
    // Without a screen, an ad whose outcome is up to the player counts as finished.
    explicit Ads(AdSettings settings = {}, std::unique_ptr<AdScreen> screen = nullptr);
    ~Ads();
    Ads(const Ads&) = delete;

    AdSettings settings;
    bool isVerbose = false;

    void Start(const std::string& key);   // does nothing without a key
    AdEvent<> started;
    ConsentRegion Region() const { return settings.region; }
    void ShowConsentForm(std::function<void(const AdError*)> closed);
    void ShowDebugger() const;

    AdCallbacks& Of(AdFormat format) { return callbacks[static_cast<std::size_t>(format)]; }
    // Listens to `revenuePaid` of all formats.
    std::vector<foundation::Subscription> SubscribeToRevenue(
        const std::function<void(const std::string&, const AdRecord&)>& listener);

    void Load(AdFormat format, const std::string& unitId);
    bool IsReady(const std::string& unitId) const;
    void Show(AdFormat format, const std::string& unitId);   // consumes one loaded ad
    bool IsShowing() const { return isShowing; }

    void CreateBanner(const std::string& unitId, BannerPosition position);   // and loads it
    void SetBannerBackground(const Colour& colour) { bannerBackground = colour; }
    void MoveBanner(BannerPosition position) { bannerPosition = position; }
    void ShowBanner();
    void HideBanner();

private:
    void Later(std::function<void()> call);
    void Display(const AdRecord& ad);
    void End(const AdRecord& ad, bool isFinished);

    std::array<AdCallbacks, 4> callbacks;
    std::map<std::string, int> loaded;   // the number of loaded ads per ad unit
    std::unique_ptr<AdScreen> screen;
    bool isStarted = false, isShowing = false;
    AdRecord banner;
    bool isBannerWanted = false;   // it may have yet to load
    BannerPosition bannerPosition = BannerPosition::BottomCentre;
    Colour bannerBackground;
    std::shared_ptr<const bool> life =
        std::make_shared<const bool>();   // pending callbacks are dropped when this expires
};

}   // namespace engine
