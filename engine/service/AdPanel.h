// A simulated advertisement: a plain panel over everything, with the button "close", and "finish" if it has a reward.
//
// A game may give it its own look with a prefab: a canvas with such buttons. What only rewarded ads show stands below
// "Frame/Reward", with "finish" and a "Countdown", whose text shows the seconds until the ad can be finished.
#pragma once

#include "engine/scene/Handle.h"
#include "engine/service/Ads.h"

#include <vector>

namespace engine {

class SceneObject;

class AdPanel final : public AdScreen {
public:
    explicit AdPanel(std::string prefab = {}) : prefab(std::move(prefab)) {}

    void Open(const AdRecord& ad, int seconds, std::function<void(bool isFinished)> close) override;
    void Close() override;
    void ShowBanner(BannerPosition position, const Colour& background) override;
    void HideBanner() override;

private:
    std::string prefab;
    Handle<SceneObject> panel, banner;
    std::vector<foundation::Subscription> buttons;
};

}   // namespace engine
