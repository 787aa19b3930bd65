#pragma once

#include "Scripts/Components/GlobalMap/Views/PathMonoComponent.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"

#include <cstdint>
#include <string_view>

namespace Components {

// One location on the global map. It is grey until it is revealed, and lies under clouds while it is far ahead.
class MapIslandMonoComponent final : public BehaviourOf<MapIslandMonoComponent> {
public:
    static FieldTable Fields();

    void Init(Sprite* bwIcon, Sprite* colorIcon, std::string_view label, Sprite* particle);
    void SetVisualState(std::int32_t style);   // Complete, Active, Unlocked or Locked; any other changes nothing

    void SetRevealProgress(float progress);   // 0 is grey, 1 is coloured
    void SetPathRevealProgress(float progress) { path->SetRevealProgress(progress); }
    void SetCheckMark(bool isChecked) { centerIcon->SetSprite((isChecked ? checkMarkIcon : heroIcon).get()); }
    void ShowCheckMark(bool isShown) { centerIcon->Object().SetActive(isShown); }
    void ShowGlow(bool isShown) { glow->Object().SetActive(isShown); }
    void ShowClouds(bool isShown) { clouds->Object().SetActive(isShown); }
    void SetCloudAlpha(float alpha) { clouds->colour.a = alpha; }

    void AnimateParticle();
    void StopParticle() { particleSequence.Kill(); }

    glm::vec2 CenterPoint() const { return CenterIconTransform().Position(); }
    Transform& CenterIconTransform() const { return centerIcon->GetTransform(); }
    float Height() const { return islandRect->Rect().Size().y; }
    std::vector<glm::vec3> PathPoints() const { return path->GetPath(); }

private:
    foundation::Needed<Link<Image>> islandIcon, centerIcon, glow, clouds, particleIcon;
    foundation::Needed<Link<Text>> labelText;
    foundation::Needed<Link<RectTransform>> islandRect;
    foundation::Needed<AssetRef<Sprite>> checkMarkIcon, heroIcon;
    foundation::Needed<Link<PathMonoComponent>> path;
    foundation::Needed<Link<SceneObject>> particleHolderTransform;
    Tween particleSequence;
};

}   // namespace Components
