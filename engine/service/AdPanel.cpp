#include "engine/service/AdPanel.h"

#include "engine/scene/Scene.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace engine {

namespace {

constexpr int aboveEverything = 1'000'000;
constexpr Colour night{0.14f, 0.08f, 0.24f, 1}, paper{0.97f, 0.92f, 0.82f, 1};

SceneObject& CreateCanvas(const std::string& name) {
    SceneObject& object = Scene::Current().Create(name);
    Scene::Current().KeepAcrossScenes(object);
    object.Add<Canvas>().order = aboveEverything;
    return object;
}

Image& AddBox(SceneObject& parent, const Colour& colour) {
    Image& box = Scene::Current().Create("Box", &parent).Add<Image>();
    box.colour = colour;
    return box;
}

void AddText(SceneObject& parent, const std::string& text, float y) {
    Text& line = Scene::Current().Create("Text", &parent).Add<Text>();
    line.SetText("<size=56>" + text + "</size>");
    line.SetAnchoredPosition({0, y});
}

}   // namespace

void AdPanel::Open(const AdRecord& ad, std::function<void(bool)> close) {
    panel = &CreateCanvas("Advertisement");
    AddBox(*panel, night).SetAnchors({0, 0}, {1, 1});
    AddText(*panel, "Advertisement", 400);
    if (ad.format == AdFormat::Rewarded) AddText(*panel, "finish it for the reward", 300);
    for (const bool isFinished : {true, false})
        AddButton(*panel, isFinished ? "finish" : "close", isFinished ? 0 : -220, [this, isFinished, close] {
            panel->Destroy();
            buttons.clear();
            close(isFinished);
        });
}

void AdPanel::AddButton(SceneObject& panel, const std::string& text, float y, std::function<void()> clicked) {
    Image& box = AddBox(panel, paper);
    box.Object().SetName(text);
    box.SetSizeDelta({560, 160});
    box.SetAnchoredPosition({0, y});
    AddText(box.Object(), text, 0);
    buttons.push_back(box.Object().Add<Button>().clicked.Subscribe(std::move(clicked)));
}

void AdPanel::ShowBanner(BannerPosition position, const Colour& background) {
    HideBanner();
    banner = &CreateCanvas("Banner");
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
