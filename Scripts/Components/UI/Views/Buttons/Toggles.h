// Images with two states, alone, on a button, or in a row.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/engine-binding/Names.h"

#include <vector>

namespace Components {

class TogglePointMonoComponent : public BehaviourOf<TogglePointMonoComponent> {
public:
    static FieldTable Fields();
    void SetActive(bool isActive) { icon->SetSprite((isActive ? activeSprite : inactiveSprite).get()); }

private:
    foundation::Needed<Link<Image>> icon;
    AssetRef<Sprite> activeSprite, inactiveSprite;
};

class ToggleButtonMonoComponent final : public BehaviourOf<ToggleButtonMonoComponent, TogglePointMonoComponent> {
public:
    static FieldTable Fields();
    engine::Button& Button() const { return *button; }

private:
    foundation::Needed<Link<engine::Button>> button;
};

// The stages of a weapon's level, as a row of points.
class UpgradeProgressBarMonoComponent final : public BehaviourOf<UpgradeProgressBarMonoComponent> {
public:
    static FieldTable Fields();
    int PointsCount() const { return static_cast<int>(points.size()); }
    void SetProgress(int activeCount);

private:
    std::vector<Link<TogglePointMonoComponent>> points;
};

}   // namespace Components
