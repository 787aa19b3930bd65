// A simulated advertisement: a plain panel over everything, with "finish" and "close".
#pragma once

#include "engine/scene/Handle.h"
#include "engine/service/Ads.h"

#include <vector>

namespace engine {

class SceneObject;

class AdPanel final : public AdScreen {
public:
    void Open(const AdRecord& ad, std::function<void(bool isFinished)> close) override;
    void ShowBanner(BannerPosition position, const Colour& background) override;
    void HideBanner() override;

private:
    void AddButton(SceneObject& panel, const std::string& text, float y, std::function<void()> clicked);

    Handle<SceneObject> panel, banner;
    std::vector<foundation::Subscription> buttons;
};

}   // namespace engine
