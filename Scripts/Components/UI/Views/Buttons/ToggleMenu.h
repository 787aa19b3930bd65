// The lobby's row of section tabs.
#pragma once

#include "engine/scene/Prefab.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/engine-binding/Names.h"
#include "framework/engine-binding/containers/Identifiers.h"

#include <cstdint>
#include <vector>

namespace Components {

enum class MenuButtonState { Active, NotActive, Locked };

struct ToggleMenuButtonStyle {
    static FieldTable Fields();
    VisualStyleIdentifier StyleId;
    AssetRef<Sprite> Background;
    glm::vec2 ButtonSize{0};
    bool NotActiveIconActive = false, ActiveIconActive = false, LockIconActive = false;
};

// One tab. It listens to the button on its own object.
class ToggleMenuButtonMonoComponent final : public BehaviourOf<ToggleMenuButtonMonoComponent> {
public:
    static FieldTable Fields();
    void OnEnabled() override;
    void OnDisabled() override { click.End(); }
    std::int32_t Id() const { return id; }
    void SetVisualStyle(std::int32_t styleId);   // a style that the tab lacks changes nothing

    foundation::Event<std::int32_t> Clicked;   // with its section; not while it is locked
    MenuButtonState State = MenuButtonState::Active;

private:
    MenuSectionIdentifier id;
    foundation::Needed<Link<RectTransform>> mainRect;
    foundation::Needed<Link<Image>> background;
    foundation::Needed<Link<SceneObject>> activeIcon, notActiveIcon, lockedIcon;
    foundation::Needed<Link<Text>> label;
    std::vector<ToggleMenuButtonStyle> styles;
    foundation::Subscription click;
};

class ToggleMenuMonoComponent final : public BehaviourOf<ToggleMenuMonoComponent> {
public:
    static FieldTable Fields();
    void OnEnabled() override;
    void OnDisabled() override { clicks.clear(); }
    void LockSection(std::int32_t sectionId);
    void SelectSection(std::int32_t sectionId);

    foundation::Event<std::int32_t> SectionSelected;   // a tab was clicked; the listener decides whether to select it
    std::int32_t SelectedSectionId = 0;

private:
    std::vector<Link<ToggleMenuButtonMonoComponent>> toggleMenuButtons;
    std::vector<foundation::Subscription> clicks;
};

}   // namespace Components
