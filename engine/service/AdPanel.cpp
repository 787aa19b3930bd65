#include "engine/service/AdPanel.h"

#include "engine/scene/Prefab.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "foundation/Clock.h"
#include "foundation/Task.h"

#include <cmath>
#include <stdexcept>

namespace engine {

namespace {

constexpr int aboveEverything = 1'000'000;
constexpr Colour night{0.14f, 0.08f, 0.24f, 1}, paper{0.97f, 0.92f, 0.82f, 1};

SceneObject& CreateCanvas(const std::string& name) {
    SceneObject& object = Scene::Current().Create(name);
    object.Add<Canvas>().order = aboveEverything;
    return object;
}

Image& AddBox(SceneObject& parent, const Colour& colour) {
    Image& box = Scene::Current().Create("Box", &parent).Add<Image>();
    box.colour = colour;
    return box;
}

SceneObject& AddText(SceneObject& parent, const std::string& text, float y) {
    Text& line = Scene::Current().Create("Text", &parent).Add<Text>();
    line.SetText("<size=56>" + text + "</size>");
    line.SetAnchoredPosition({0, y});
    return line.Object();
}

SceneObject& CreatePlainPanel() {
    SceneObject& panel = CreateCanvas("Advertisement");
    AddBox(panel, night).SetAnchors({0, 0}, {1, 1});
    AddText(panel, "Advertisement", 400);
    AddText(panel, "finish it for the reward", 300).SetName("RewardHint");
    AddText(panel, "", 0).SetName("Countdown");
    for (const auto& [name, y] : {std::pair("finish", 0.0f), std::pair("close", -220.0f)}) {
        Image& box = AddBox(panel, paper);
        box.SetSizeDelta({560, 160});
        box.SetAnchoredPosition({0, y});
        box.Object().SetName(name);
        box.Object().Add<Button>();
        AddText(box.Object(), name, 0);
    }
    return panel;
}

// The countdown holds the place of the button until the time is over. Game time stands still meanwhile.
foundation::Task<> OfferAfter(Handle<SceneObject> finish, Handle<SceneObject> countdown, int seconds) {
    const double end = foundation::Clock::UnscaledTime() + seconds;
    finish->SetActive(false);
    while (foundation::Clock::UnscaledTime() < end) {
        if (Text* const text = countdown ? countdown->GetBelow<Text>() : nullptr)
            text->SetText(std::to_string(std::lround(std::ceil(end - foundation::Clock::UnscaledTime()))));
        co_await foundation::NextFrame();
        if (!finish) co_return;
    }
    if (countdown) countdown->SetActive(false);
    finish->SetActive(true);
}

}   // namespace

void AdPanel::Open(const AdRecord& ad, int seconds, std::function<void(bool)> close) {
    panel =
        prefab.empty() ? &CreatePlainPanel() : &Scene::Current().Instantiate(Assets::Current().Load<Prefab>(prefab));
    if (panel->GetAllBelow<Button>().empty()) {
        panel->Destroy();
        throw std::runtime_error("prefabs/" + prefab + ".json has no button that would end an advertisement");
    }
    Scene::Current().KeepAcrossScenes(*panel);
    if (SceneObject* const hint = panel->FindChild("RewardHint")) hint->SetActive(ad.format == AdFormat::Rewarded);
    for (Button* const button : panel->GetAllBelow<Button>()) {
        const bool finishes = button->Object().Name() == "finish";
        if (finishes) OfferAfter(&button->Object(), panel->FindChild("Countdown"), seconds).Forget();
        buttons.push_back(button->clicked.Subscribe([this, finishes, close] {
            buttons.clear();
            close(finishes);
        }));
    }
}

void AdPanel::Close() {
    if (panel) panel->Destroy();
}

void AdPanel::ShowBanner(BannerPosition position, const Colour& background) {
    HideBanner();
    banner = &CreateCanvas("Banner");
    Scene::Current().KeepAcrossScenes(*banner);
    const float edge = position == BannerPosition::TopCentre ? 1 : 0;
    Image& box = AddBox(*banner, background);
    box.SetAnchors({0.5f, edge}, {0.5f, edge});
    box.SetPivot({0.5f, edge});
    box.SetSizeDelta({640, 100});
    AddText(box.Object(), "Advertisement", 0);
}

void AdPanel::HideBanner() {
    if (banner) banner->Destroy();
}

}   // namespace engine
