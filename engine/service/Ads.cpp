/*
 * Plays through an ad's life in steps queued with Later, which runs each in a later frame if this
 * object still exists. Load raises a count per ad unit, Display takes one from it, and End closes
 * the screen, releases the clock and reports the ad as hidden. Either the screen asks the player
 * and its answer leads to End, or Display queues End itself. From Display to End, isShowing and
 * the hold on the clock go together; the destructor relies on that. Banners take another path:
 * they wait until they are both wanted and ready, and never hold the clock.
 */
#include "engine/service/Ads.h"

#include "foundation/Clock.h"
#include "foundation/Fields.h"
#include "foundation/Log.h"
#include "foundation/Task.h"

template <> struct foundation::EnumNames<engine::AdSettings::Outcome> {
    using enum engine::AdSettings::Outcome;
    static constexpr std::pair<std::string_view, engine::AdSettings::Outcome> names[] = {
        {"AskPlayer", AskPlayer},
        {"Finished", Finished},
        {"Closed", Closed},
        {"NoneLoaded", NoneLoaded},
        {"DisplayError", DisplayError}};
};
// CodeName searches this table too, so a code without an entry here is reported as "Unspecified".
template <> struct foundation::EnumNames<engine::AdError::Code> {
    using enum engine::AdError::Code;
    static constexpr std::pair<std::string_view, engine::AdError::Code> names[] = {
        {"Unspecified", Unspecified},
        {"NoneLoaded", NoneLoaded},
        {"AlreadyShowing", AlreadyShowing},
        {"ActivitiesNotKept", ActivitiesNotKept}};
};
template <> struct foundation::EnumNames<engine::ConsentRegion> {
    using enum engine::ConsentRegion;
    static constexpr std::pair<std::string_view, engine::ConsentRegion> names[] = {
        {"Unknown", Unknown}, {"Gdpr", Gdpr}, {"Other", Other}};
};

namespace engine {

using foundation::Clock;
using foundation::Log;

namespace {

// The parameters are taken by value because the coroutine outlives the call. The weak pointer lets
// it notice that its owner is gone without keeping anything alive.
foundation::Task<> NextFrame(std::weak_ptr<const bool> life, std::function<void()> call) {
    co_await foundation::NextFrame();
    if (!life.expired()) call();
}

}   // namespace

foundation::FieldTable AdSettings::Fields() {
    return foundation::TableOf<&AdSettings::outcome, &AdSettings::displayError,
                               foundation::Within<&AdSettings::rewardedSeconds, 0, 600>, &AdSettings::region>();
}

std::string_view AdRecord::FormatName() const {
    // Indexed by the value of AdFormat, so the order must be that of the enum: Rewarded is 1 and
    // gives "REWARDED".
    static constexpr std::string_view names[] = {"INTER", "REWARDED", "BANNER", "MREC"};
    return names[static_cast<std::size_t>(format)];
}

std::string AdRecord::Text() const { return std::string(FormatName()) + " " + unitId + " from " + network; }

std::string_view AdError::CodeName() const {
    for (const auto& [name, known] : foundation::EnumNames<Code>::names)
        if (known == code) return name;
    return "Unspecified";
}

std::string AdError::Text() const { return std::string(CodeName()) + ": " + message; }

Ads::Ads(AdSettings settings, std::unique_ptr<AdScreen> screen) : settings(settings), screen(std::move(screen)) {}

Ads::~Ads() {
    // An ad that is still open can't reach End any more, since its pending calls are dropped, so
    // the hold is released here.
    if (isShowing) Clock::Hold(false);
}

void Ads::Later(std::function<void()> call) { NextFrame(life, std::move(call)).Forget(); }

void Ads::Start(const std::string& key) {
    // Without a key isStarted stays false. Ads can still be loaded and counted, but IsReady denies
    // them and Show fails with NoneLoaded.
    if (key.empty()) return;
    Later([this] {
        isStarted = true;
        started.Invoke();
    });
}

void Ads::ShowConsentForm(std::function<void(const AdError*)> closed) {
    // The null pointer tells the listener that there was no error.
    Later([closed = std::move(closed)] { closed(nullptr); });
}

void Ads::ShowDebugger() const {
    Log::Info(isStarted ? "Ads are started." : "Ads are not started.");
    for (const auto& [unitId, count] : loaded) Log::Info(unitId + ": " + std::to_string(count) + " loaded");
}

std::vector<foundation::Subscription> Ads::SubscribeToRevenue(
    const std::function<void(const std::string&, const AdRecord&)>& listener) {
    std::vector<foundation::Subscription> subscriptions;
    for (AdCallbacks& format : callbacks) subscriptions.push_back(format.revenuePaid.Subscribe(listener));
    return subscriptions;
}

void Ads::Load(AdFormat format, const std::string& unitId) {
    Later([this, ad = AdRecord{unitId, format}] {
        if (isVerbose) Log::Info("Ads: load " + ad.Text());
        // The outcome is read when the queued call runs, so a change of the settings right after
        // Load still counts.
        if (settings.outcome == AdSettings::Outcome::NoneLoaded)
            return Of(ad.format).loadFailed.Invoke(ad.unitId, {AdError::NoneLoaded, "there is none"});
        // Counted before the event, so that a listener which asks IsReady already finds this ad.
        ++loaded[ad.unitId];
        Of(ad.format).loaded.Invoke(ad.unitId, ad);
        // Makes up for a ShowBanner that came before the banner was loaded.
        if (ad.format == AdFormat::Banner && isBannerWanted) ShowBanner();
    });
}

bool Ads::IsReady(const std::string& unitId) const {
    const auto count = loaded.find(unitId);
    return isStarted && settings.outcome != AdSettings::Outcome::NoneLoaded && count != loaded.end() &&
           count->second > 0;
}

void Ads::Show(AdFormat format, const std::string& unitId) {
    Later([this, ad = AdRecord{unitId, format}] { Display(ad); });
}

void Ads::Display(const AdRecord& ad) {
    using enum AdSettings::Outcome;
    if (isVerbose) Log::Info("Ads: show " + ad.Text());
    const auto fail = [&](AdError::Code code, std::string why) {
        Of(ad.format).displayFailed.Invoke(ad.unitId, {code, std::move(why)}, ad);
    };
    // Checked before the count is lowered: an ad refused because another one is open stays loaded.
    // A display error, chosen or from the panel, does use it up.
    if (isShowing) return fail(AdError::AlreadyShowing, "another one covers the game");
    if (!IsReady(ad.unitId)) return fail(AdError::NoneLoaded, "none is loaded");
    --loaded[ad.unitId];
    if (settings.outcome == DisplayError) return fail(settings.displayError, "chosen by the settings");

    // Without a screen AskPlayer takes the automatic path below, where any outcome but Closed
    // counts as finished.
    const bool asksPlayer = settings.outcome == AskPlayer && screen;
    const int seconds = ad.format == AdFormat::Rewarded ? settings.rewardedSeconds : 0;
    // The outer lambda runs within this call and may refer to locals. The inner one is kept until
    // the player answers, so it copies the ad.
    const auto open = [&] { screen->Open(ad, seconds, [this, ad](bool isFinished) { End(ad, isFinished); }); };
    if (asksPlayer && !Log::Guard("the advertisement's panel", open))
        return fail(AdError::Unspecified, "its panel can't be opened");

    // Set only once the panel is open, so a failure above leaves the game running and the next ad
    // possible.
    isShowing = true;
    Clock::Hold(true);
    Later([this, ad] { Of(ad.format).revenuePaid.Invoke(ad.unitId, ad); });
    if (!asksPlayer) Later([this, ad] { End(ad, settings.outcome != Closed); });
    // Invoked directly, while revenue and end are queued, so listeners hear of the display first
    // although it is written last.
    Of(ad.format).displayed.Invoke(ad.unitId, ad);
}

void Ads::End(const AdRecord& ad, bool isFinished) {
    // Queued ahead of the call that reports `hidden`, because listeners rely on getting the reward
    // before it.
    if (isFinished && ad.format == AdFormat::Rewarded)
        Later([this, ad] { Of(ad.format).rewardReceived.Invoke(ad.unitId, {}, ad); });
    Later([this, ad] {
        if (screen) screen->Close();   // in the frame of the answer, or the game would show as it was before it
        isShowing = false;
        Clock::Hold(false);
        Of(ad.format).hidden.Invoke(ad.unitId, ad);
    });
}

void Ads::CreateBanner(const std::string& unitId, BannerPosition position) {
    banner = {unitId, AdFormat::Banner};
    bannerPosition = position;
    Load(AdFormat::Banner, unitId);
}

void Ads::ShowBanner() {
    // Remembered even if nothing is loaded yet; Load then calls this again. Showing doesn't lower
    // the count, so a banner can be hidden and shown repeatedly from one load, and each showing
    // reports revenue.
    isBannerWanted = true;
    if (!IsReady(banner.unitId)) return;
    if (screen) screen->ShowBanner(bannerPosition, bannerBackground);
    Later([this] { Of(AdFormat::Banner).revenuePaid.Invoke(banner.unitId, banner); });
}

void Ads::HideBanner() {
    // Also keeps a banner that is still loading from appearing later.
    isBannerWanted = false;
    if (screen) screen->HideBanner();
}

}   // namespace engine
