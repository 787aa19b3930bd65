/*
 * Builds the ad's screen from scene objects or from a prefab, and passes the player's answer to
 * the callback given to Open. Open hides what the format doesn't need, checks that a button is
 * left and then subscribes to the buttons; the name "finish" tells a finished ad from a closed
 * one. OfferAfter runs beside it as a task. An answer doesn't remove the panel: it stays until
 * Close is called. The banner is a canvas of its own with its own handle, and has no buttons.
 */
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

void AddButton(SceneObject& parent, const std::string& name, float y) {
    Image& box = AddBox(parent, paper);
    box.SetSizeDelta({560, 160});
    box.SetAnchoredPosition({0, y});
    box.Object().SetName(name);
    box.Object().Add<Button>();
    AddText(box.Object(), name, 0);
}

SceneObject& CreatePlainPanel() {
    SceneObject& panel = CreateCanvas("Advertisement");
    SceneObject& frame = AddBox(panel, night).Object();
    frame.Get<Image>()->SetAnchors({0, 0}, {1, 1});
    frame.SetName("Frame");
    AddText(frame, "Advertisement", 400);
    AddButton(frame, "close", -220);
    SceneObject& reward = Scene::Current().Create("Reward", &frame).Add<RectTransform>().Object();
    AddText(reward, "finish it for the reward", 300);
    // Stands at the same height as the "finish" button below, because OfferAfter shows one in the
    // place of the other.
    AddText(reward, "", 0).SetName("Countdown");
    AddButton(reward, "finish", 0);
    return panel;
}

// The countdown holds the place of the button until the time is over. Game time stands still meanwhile.
foundation::Task<> OfferAfter(Handle<SceneObject> finish, Handle<SceneObject> countdown, int seconds) {
    const double end = foundation::Clock::UnscaledTime() + seconds;
    finish->SetActive(false);
    while (foundation::Clock::UnscaledTime() < end) {
        // A prefab may lack the countdown; the wait is the same without it. The time is rounded
        // up: with 2.3 seconds left the text is 3, with 0.4 it is 1.
        if (Text* const text = countdown ? countdown->GetBelow<Text>() : nullptr)
            text->SetText(std::to_string(std::lround(std::ceil(end - foundation::Clock::UnscaledTime()))));
        co_await foundation::NextFrame();
        // The panel may have been destroyed during the frame, for example because the player chose
        // "close".
        if (!finish) co_return;
    }
    if (countdown) countdown->SetActive(false);
    finish->SetActive(true);
}

}   // namespace

void AdPanel::Open(const AdRecord& ad, int seconds, std::function<void(bool)> close) {
    panel =
        prefab.empty() ? &CreatePlainPanel() : &Scene::Current().Instantiate(Assets::Current().Load<Prefab>(prefab));
    if (SceneObject* const reward = panel->FindChild("Frame/Reward"))
        reward->SetActive(ad.format == AdFormat::Rewarded);
    // This comes after the reward part was hidden, so a prefab whose only button is below
    // "Frame/Reward" is refused for an ad without a reward. The plain panel has "close" outside
    // that part and passes for each format.
    if (panel->GetAllBelow<Button>(Search::ActiveOnly).empty()) {
        panel->Destroy();
        throw std::runtime_error("prefabs/" + prefab + ".json has no button that would end an advertisement");
    }
    Scene::Current().KeepAcrossScenes(*panel);
    for (Button* const button : panel->GetAllBelow<Button>()) {
        const bool finishes = button->Object().Name() == "finish";
        if (finishes) OfferAfter(&button->Object(), panel->FindChild("Frame/Reward/Countdown"), seconds).Forget();
        buttons.push_back(button->clicked.Subscribe([this, finishes, close] {
            // The first answer drops the subscriptions of all buttons, so a second click can't end
            // the same ad again.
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
    // Anchors and pivot share this value: with 1 the banner's upper edge lies on the top of the
    // canvas, with 0 its lower edge on the bottom.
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
